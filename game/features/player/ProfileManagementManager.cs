namespace Game.Features.Player;

/// <summary>
/// Pictures, frames and name styles for the profile: which there are, which the player has, and which he shows. Screens draw anybody's frame
/// and name with it, by the items that come with him.
/// </summary>
public sealed class ProfileManagementManager : NormalSingleton<ProfileManagementManager>
{
    /// <summary>Keeps which ones were new once, for each player.</summary>
    const string AnnouncedKey = "ProfileMamagement";

    /// <summary>Of all kinds, in the order of their tables.</summary>
    readonly List<ProfileManagementDataBase> _totalDatas = [];
    readonly List<ProfileManagementDataBase> _profileDatas = [], _frameDatas = [], _nickNameDatas = [];

    public List<ProfileManagementDataBase> ProfileDataList => _profileDatas;
    public List<ProfileManagementDataBase> FrameDataList => _frameDatas;
    public List<ProfileManagementDataBase> NickNameDatas => _nickNameDatas;

    // What the player shows of each kind; 0 for none.
    public int EQUIPED_PROFILE_ITEM_INDEX { get; private set; }
    public int EQUIPED_FRAME_ITEM_INDEX { get; private set; }
    public int EQUIPED_NICKNAME_ITEM_INDEX { get; private set; }

    public void Init(Intent it)
    {
        OnReset();
        AddProfileData();
        AddFrameData();
        AddNickNameData();
        UpdateInfos();
        UpdateNotification();
        QuorinsInventory.Instance.Added -= OnItemAdded;
        QuorinsInventory.Instance.Added += OnItemAdded;
    }

    public void OnReset()
    {
        _totalDatas.Clear();
        foreach (var kind in new[] { _profileDatas, _frameDatas, _nickNameDatas })
            kind.Clear();
    }

    /// <summary>The player has got something, or shows something else.</summary>
    public void UpdateInfos()
    {
        foreach (var item in _totalDatas)
        {
            item.UpdateOwnState();
            item.UpdateEquipState();
        }
        EQUIPED_PROFILE_ITEM_INDEX = ShownOf(_profileDatas);
        EQUIPED_FRAME_ITEM_INDEX = ShownOf(_frameDatas);
        EQUIPED_NICKNAME_ITEM_INDEX = ShownOf(_nickNameDatas);
    }

    /// <summary>Lights the badge of each thing that the player has for the first time.</summary>
    public void UpdateNotification()
    {
        var announced = NotificationUtils.LoadIntListValue(AnnouncedKey);
        var fresh = _totalDatas.FindAll(item => item.IsOwn && !announced.Contains(item.ItemID));
        if (fresh.Count == 0)
            return;

        foreach (var item in fresh)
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

    /// <summary>Hidden pictures are listed for those who have them.</summary>
    void AddProfileData() => Add(_profileDatas, ProfileItemTable.Items.Values
        .Where(row => row.GiveDefault || row.IsVisible || QuorinsInventory.IsOwnItem(row.itemID)).Select(row => new ProfileManagementDataProfile(row)));

    /// <summary>Hidden frames and styles are listed for nobody.</summary>
    void AddFrameData() => Add(_frameDatas, ProfileFrameItemTable.Items.Values.Where(row => row.Show).Select(row => new ProfileManagementDataFrame(row)));

    void AddNickNameData() => Add(_nickNameDatas, ProfileNicknameItemTable.Items.Values.Where(row => row.Show).Select(row => new ProfileManagementDataNickName(row)));

    void Add(List<ProfileManagementDataBase> kind, IEnumerable<ProfileManagementDataBase> items)
    {
        kind.AddRange(items);
        _totalDatas.AddRange(kind);
        kind.Sort(SortByOrder);
    }

    /// <summary>Levels, passes and the champions of the arcade hand them over without a letter.</summary>
    void OnItemAdded(GameItem item, bool isNew)
    {
        if (!isNew || !_totalDatas.Exists(data => data.ItemID == item.id))
            return;
        UpdateInfos();
        UpdateNotification();
    }

    static int SortByOrder(ProfileManagementDataBase x, ProfileManagementDataBase y) => x.Order.CompareTo(y.Order);

    static int ShownOf(List<ProfileManagementDataBase> items) => items.Find(item => item.IsEquiped)?.ItemID ?? 0;
}
