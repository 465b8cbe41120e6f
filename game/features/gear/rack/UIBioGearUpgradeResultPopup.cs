namespace Game.Features.Gear.Rack;

/// <summary>What a chip has become, and the way to the archive when that has something new.</summary>
public sealed class UIBioGearUpgradeResultPopup : UIPopupActivity
{
    public const string NAME = "BioGearUpgradeResultPopup";

    const string POPUP_RESULT_TITLE_UPGRADE = "Popup_BioGearUpgradeResult_Title", POPUP_RESULT_TITLE_UNLOCK = "Popup_BioGearUpgrade_Unlcok_Complete";
    const string SKILL_INFO_STRING_COLOR = "BioGearUpgradeResult_ResultValue_Color";

    static readonly IntentKey<BioGearItemData> BioGearItemData = new();
    static readonly IntentKey<int> CurrentBioGearLevel = new();
    static readonly IntentKey<bool> isUnlockLevel = new();

    int _resultBioGearLevel, _bioGearID;
    bool _staysBelow;

    public UILabel _titleLabel = null!;
    public UIBioGearItem _bioGearItem = null!;
    public UILabelHelper _nameAndLevelLabel = null!;
    public UIBioGearSkillInfo _superComboSkillInfo = null!;
    public UIBioGearOption _optionInfo = null!;
    public SceneObject _buttonCollection = null!;
    public UILabelHelper _labelChipBoardLevel = null!, _labelChipBoardMaxLevel = null!;

    /// <param name="isUnlock">It was the first level.</param>
    public static void Show(BioGearItemData row, int level, bool isUnlock) =>
        UIPopupUtil.ShowPopup(NAME, new() { { BioGearItemData, row }, { CurrentBioGearLevel, level }, { isUnlockLevel, isUnlock } });

    public override void OnCreate(Intent it)
    {
        if (it.Get(BioGearItemData) is not { } row)
        {
            OnCancel();
            return;
        }

        (_resultBioGearLevel, _bioGearID) = (it.Get(CurrentBioGearLevel), row.BioGearItemID);
        _titleLabel.SetTextWithId(it.Get(isUnlockLevel) ? POPUP_RESULT_TITLE_UNLOCK : POPUP_RESULT_TITLE_UPGRADE);
        _bioGearItem.InitBioGear(row, null);
        _nameAndLevelLabel.DoRefresh([StringTable.Instance.GetItem(row.BioGearName), _resultBioGearLevel]);
        _superComboSkillInfo.RefreshUpgradeResultSkillInfo(row, _resultBioGearLevel, SKILL_INFO_STRING_COLOR);
        _optionInfo.RefreshUpgradeResultOptions(row, _resultBioGearLevel, SKILL_INFO_STRING_COLOR);

        var archive = BioGearCollectionManager.instance;
        _buttonCollection.active = archive.HasNewAbility;
        _labelChipBoardLevel.DoRefresh([archive.BioChipTotalLevel]);
        _labelChipBoardMaxLevel.DoRefresh([archive.BioChipMaxLevel]);
    }

    public void OnClickGotoBioCollection()
    {
        // A step back would be under way, and the one to the archive ignored.
        _staysBelow = true;
        OnCancel();
        GameManager.Goto(GameSceneType.BioCollectionMode);
    }

    /// <summary>A chip at its top level has nothing more to do on the screen below.</summary>
    public override void OnClose()
    {
        var isTop = _resultBioGearLevel > 0 && _resultBioGearLevel >= BioGearManager.GetBioGearMaxLevel(_bioGearID);
        if (isTop && !_staysBelow && GameManager.curGameMode?.ModeId == GameType.BioGearUpgradeMode)
            GameManager.OnBackButton();
    }
}
