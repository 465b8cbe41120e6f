namespace Game.Features.Gear.Rack;

/// <summary>A chip over whatever screen asks about it, whether the player has it or not.</summary>
public sealed class UIBioGearInfoPopup : UIPopupActivity
{
    public const string NAME = "BioGearInfoPopup";

    static readonly IntentKey<int> INTENT_GEAR_REWARD_DATA = new();

    BioGearItemData? _bioGear;

    public UILabel _titleLabel = null!;
    public UIBioGearManageListItem _bioGearManage = null!;
    public UIBioGearSkillInfo _skillInfo = null!;
    public UIBioGearOption _options = null!;
    public UILabelHelper _bioLevelDetailLabel = null!;
    public SceneObject _buttonOK = null!;

    public static void Show(int bioGearID) => UIPopupUtil.ShowPopup(NAME, new() { { INTENT_GEAR_REWARD_DATA, bioGearID } });

    public override void OnCreate(Intent it)
    {
        _bioGear = BioGearTable.Instance.GetBioGear(it.Get(INTENT_GEAR_REWARD_DATA));
        if (_bioGear is not { } row)
        {
            OnCancel();
            return;
        }

        SetBioGearUI(row);
        _buttonOK.active = BioGearManager.instance.GetBioGearInfo(row.BioGearItemID) != null;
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
