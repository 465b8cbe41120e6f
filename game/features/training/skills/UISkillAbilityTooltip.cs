namespace Game.Features.Training.Skills;

/// <summary>What somebody's skill does at its level, above its picture. There is one at a time.</summary>
public sealed class UISkillAbilityTooltip : SceneComponent
{
    const string Template = "Prefabs/UI/UIItems/UISkillAbilityToolTip";

    static UISkillAbilityTooltip? _instance;

    public UILabel skillName = null!;

    /// <summary>One for each ability.</summary>
    public UISkillTooltipAttribute[] options = [];
    public TooltipBox box = null!;

    public static void OnTooltipStart(SceneObject? target, BaseSkillItem? item, SkillItemData? itemData)
    {
        if (target == null || item == null || itemData == null)
            return;
        if (_instance == null)
            _instance = UITooltipDepthPanel.Attach<UISkillAbilityTooltip>(Template);
        if (_instance == null)
            return;

        _instance.SetUIData(item, itemData);
        foreach (var option in _instance.options)
            option.SetAttribute(item, itemData);
        _instance.box.Place(target.transform.position, above: 32);
    }

    public static void OnTooltipEnd() => _instance.OrNull()?.sceneObject.Destroy();

    protected override void Destroyed() => _instance = _instance == this ? null : _instance;

    void SetUIData(BaseSkillItem item, SkillItemData row)
    {
        var name = StringTable.Instance.GetItem(row.Name);
        if (item is not MegaPunchSkillItem && item.GetSkillTotalLevel() == row.MaxLevel)
            skillName.SetTextWithId("Scene_MatchReady_ToolTip_Skill_MaxLv", name);
        else
            skillName.SetTextWithId("Scene_MatchReady_ToolTip_Skill_Lv", item is MegaPunchSkillItem mega ? mega.Level : SkillExtension.GetDisplaySkillLevel(item), name);
    }
}

/// <summary>Mega punches come with gloves: sends the player to where he gets or improves some.</summary>
public sealed class UISkillInfoPopup : UIPopupActivity
{
    public const string NAME = "SkillInfoPopup", GLOVE_SKILL_PURCHASE = "GLOVE_SKILL_PURCHASE", GLOVE_SKILL_UPGRADE = "GLOVE_SKILL_UPGRADE";

    public static readonly IntentKey<string> SKILL_POPUP_TYPE = new();

    string skillPopupType = "";

    public UILabel _title = null!, _desc = null!, _buttonName = null!;

    public override void OnCreate(Intent it)
    {
        skillPopupType = it.Get(SKILL_POPUP_TYPE) ?? GLOVE_SKILL_PURCHASE;
        var (title, desc, button) = skillPopupType == GLOVE_SKILL_PURCHASE
            ? ("Popup_MoveGlovesPurchaseGuide_Title", "Popup_MoveGlovesPurchaseGuide_Desc", "Popup_MoveGlovesPurchaseGuide_Button_GlovesPurchaseNow")
            : ("Popup_GlovesSkillUpgradeGuide_Title", "Popup_GlovesSkillUpgradeGuide_Desc", "Popup_GlovesSkillUpgradeGuide_Button_GlovesUpgrade");
        _title.SetTextWithId(title);
        _desc.SetTextWithId(desc);
        _buttonName.SetTextWithId(button);
    }

    public override void OnClose()
    {
    }

    public void OnButtonClick()
    {
        OnCancel();
        GameManager.Goto(skillPopupType == GLOVE_SKILL_PURCHASE ? GameSceneType.InAppMode : GameSceneType.GearEnterMode);
    }
}
