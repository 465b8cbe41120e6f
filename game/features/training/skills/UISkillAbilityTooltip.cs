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
