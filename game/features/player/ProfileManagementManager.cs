namespace Game.Features.Player;

/// <summary>Pictures, frames and name styles for the profile: which there are, which the player has, and which he shows.</summary>
public sealed class ProfileManagementManager : NormalSingleton<ProfileManagementManager>
{
    /// <summary>Keeps which ones were new once, for each player.</summary>
    const string AnnouncedKey = "ProfileMamagement";

    readonly Dictionary<int, ProfileManagementDataBase> _totalDic = [];

    public List<ProfileManagementDataBase> ProfileDataList { get; private set; } = [];
    public List<ProfileManagementDataBase> FrameDataList { get; private set; } = [];
    public List<ProfileManagementDataBase> NickNameDatas { get; private set; } = [];

    // What the player shows of each kind; 0 for none.
    public int EQUIPED_PROFILE_ITEM_INDEX => ShownOf(ProfileDataList);
    public int EQUIPED_FRAME_ITEM_INDEX => ShownOf(FrameDataList);
    public int EQUIPED_NICKNAME_ITEM_INDEX => ShownOf(NickNameDatas);

    public void Init(Intent it)
    {
        // Hidden pictures are listed for those who have them, other hidden things for nobody.
        ProfileDataList = Sorted(ProfileItemTable.Items.Values
            .Where(row => row.GiveDefault || row.IsVisible || QuorinsInventory.IsOwnItem(row.itemID)).Select(row => new ProfileManagementDataProfile(row)));
        FrameDataList = Sorted(ProfileFrameItemTable.Items.Values.Where(row => row.Show).Select(row => new ProfileManagementDataFrame(row)));
        NickNameDatas = Sorted(ProfileNicknameItemTable.Items.Values.Where(row => row.Show).Select(row => new ProfileManagementDataNickName(row)));
        _totalDic.Clear();
        foreach (var item in (IEnumerable<ProfileManagementDataBase>)[.. ProfileDataList, .. FrameDataList, .. NickNameDatas])
            _totalDic.Add(item.ItemID, item);
        UpdateNotification();
    }

    public ProfileManagementDataBase? Find(int itemID) => _totalDic.GetValueOrDefault(itemID);

    /// <summary>Lights the badge of each thing that the player has for the first time.</summary>
    public void UpdateNotification()
    {
        var announced = NotificationUtils.LoadIntListValue(AnnouncedKey);
        var fresh = _totalDic.Values.Where(item => item.IsOwn && !announced.Contains(item.ItemID)).ToList();
        if (fresh.Count == 0)
            return;

        // What everybody has from the start is no news.
        foreach (var item in fresh.Where(item => item is not ProfileManagementDataProfile { IsDefault: true }))
            NotificationManager.ProfileManagement.Set(item.Category, item.ItemID);
        NotificationUtils.SaveIntListValue(AnnouncedKey, [.. announced, .. fresh.Select(item => item.ItemID)]);
    }

    public void SendEquipProfile(string URL, Action? onSuccess)
    {
        if (URL.Length > 0)
            ProfilePictureService.RequestUpdateProfile(URL, onSuccess);
    }

    /// <param name="itemID">0 for no frame.</param>
    public void SendEquipFrame(int itemID, Action? onSuccess) => ProfilePictureService.RequestUpdateProfileFrame(itemID, onSuccess);

    /// <param name="itemID">0 for the plain colour.</param>
    public void SendEquipNickName(int itemID, Action? onSuccess) => ProfilePictureService.RequestUpdateProfileNickName(itemID, onSuccess);

    static int ShownOf(List<ProfileManagementDataBase> items) => items.Find(item => item.IsEquiped)?.ItemID ?? 0;

    static List<ProfileManagementDataBase> Sorted(IEnumerable<ProfileManagementDataBase> items) => [.. items.OrderBy(item => item.Order)];
}
