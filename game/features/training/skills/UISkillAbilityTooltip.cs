namespace Game.Features.Training.Skills;

/// <summary>What somebody's skill does at its level, above its picture. There is one at a time.</summary>
public sealed class UISkillAbilityTooltip : SceneComponent
{
    static readonly SingleTooltip<UISkillAbilityTooltip> _one = new("Prefabs/UI/UIItems/UISkillAbilityToolTip");

    public UILabel skillName = null!;

    /// <summary>One for each ability.</summary>
    public UISkillTooltipAttribute[] options = [];
    public TooltipBox box = null!;

    public static void OnTooltipStart(SceneObject? target, BaseSkillItem? item, SkillItemData? itemData)
    {
        if (target == null || item == null || itemData == null)
            return;
        if (_one.Open() is not { } tooltip)
            return;

        tooltip.SetUIData(item, itemData);
        foreach (var option in tooltip.options)
            option.SetAttribute(item, itemData);
        tooltip.box.Place(target.transform.position, above: 32);
    }

    public static void OnTooltipEnd() => _one.Close();

    void SetUIData(BaseSkillItem item, SkillItemData row)
    {
        var name = StringTable.Instance.GetItem(row.Name);
        if (item is not MegaPunchSkillItem && item.GetSkillTotalLevel() == row.MaxLevel)
            skillName.SetTextWithId("Scene_MatchReady_ToolTip_Skill_MaxLv", name);
        else
            skillName.SetTextWithId("Scene_MatchReady_ToolTip_Skill_Lv", item is MegaPunchSkillItem mega ? mega.Level : SkillExtension.GetDisplaySkillLevel(item), name);
    }
}
