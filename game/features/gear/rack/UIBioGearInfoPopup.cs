namespace Game.Features.Gear.Rack;

/// <summary>A chip over whatever screen asks about it, whether the player has it or not.</summary>
public sealed class UIBioGearInfoPopup : UIPopupActivity
{
    public const string NAME = "BioGearInfoPopup";

    /// <summary>A reward that is a chip.</summary>
    static readonly IntentKey<RewardItem> INTENT_GEAR_REWARD_DATA = new();
    static readonly IntentKey<bool> FROM_DISPLAY_MAIN_PANEL = new();

    BioGearItemData? _bioGear;

    public UILabel _titleLabel = null!;
    public UIBioGearManageListItem _bioGearManage = null!;
    public UIBioGearSkillInfo _skillInfo = null!;
    public UIBioGearOption _options = null!;
    public UILabelHelper _bioLevelDetailLabel = null!;
    public SceneObject _buttonOK = null!;

    /// <param name="fromDisplayPanel">Offers the way to the player's own.</param>
    public static void Show(RewardItem reward, bool fromDisplayPanel) =>
        UIPopupUtil.ShowPopup(NAME, new() { { INTENT_GEAR_REWARD_DATA, reward }, { FROM_DISPLAY_MAIN_PANEL, fromDisplayPanel } });

    public override void OnCreate(Intent it)
    {
        _bioGear = BioGearTable.Instance.GetBioGear(it.Get(INTENT_GEAR_REWARD_DATA)?.ID ?? 0);
        if (_bioGear is not { } row)
        {
            OnCancel();
            return;
        }

        SetBioGearUI(row);
        _buttonOK.active = it.Get(FROM_DISPLAY_MAIN_PANEL) && BioGearManager.instance.GetBioGearInfo(row.BioGearItemID) != null;
    }

    public override void OnClose()
    {
    }

    public void GotoUpgrade()
    {
        OnCancel();
        GameManager.Goto("GearManagementMode", new() { { BioGearManager.BIOGEAR_DATA_STRING, _bioGear } });
    }

    void SetBioGearUI(BioGearItemData row)
    {
        _titleLabel.SetTextWithId(row.BioGearName);
        _bioGearManage.InitBioGear(row, AccountDataManager.UserData?.MainCharacterID ?? 0, null);
        var level = _bioGearManage.BioInfoData?.item_level ?? 0;
        _skillInfo.RefreshSkillInfo(row, level, isColorChange: false, isMaxCheck: false);
        _options.RefreshOptions(row, level, isColorChange: false, null, isMaxLevel: false);
        _bioLevelDetailLabel.DoRefresh([level, BioGearManager.GetBioGearMaxLevel(row.BioGearItemID)]);
    }
}
