namespace Game.Features.Gear.Gloves;

/// <summary>What an option of a piece does, while one points at it. A mega punch tells all that it can do.</summary>
public sealed class UIGloveOptionTooltip : SceneComponent
{
    static readonly SingleTooltip<UIGloveOptionTooltip> _one = new("Prefabs/UI/UIItems/UIGloveOptionTooltip");

    public UILabel _optionNameLabel = null!, _optionDescLabel = null!;
    public UISprite _SpriteIcon = null!;
    public TooltipBox _tooltip = null!;

    /// <param name="level">Of the option.</param>
    public static void OnTooltipStart(SceneObject target, GearOption? gloveOption, int level)
    {
        OnTooltipEnd();
        if (gloveOption is { Type: GearOptionType.MEGAPUNCH_SKILL, paramInt: { } skillId } && SkillTable.Instance.Get(skillId) is { } row)
        {
            var skill = new MegaPunchSkillItem();
            skill.Set(skillId, Math.Max(1, gloveOption.GetOptionValue(level)), gloveOption.GetOptionValueMaxLevel());
            UISkillAbilityTooltip.OnTooltipStart(target, skill, row);
        }
        else if (gloveOption != null)
            _one.Open()?.Set(gloveOption, level, target.transform.position);
    }

    public static void OnTooltipEnd()
    {
        UISkillAbilityTooltip.OnTooltipEnd();
        _one.Close();
    }

    void Set(GearOption gloveOption, int level, Vector3 position)
    {
        _optionNameLabel.text = $"{GearOptionTexts.GetOptionName(gloveOption)} {GearOptionTexts.GetOptionValueString(gloveOption, gloveOption.GetOptionValue(level))}";
        _optionDescLabel.text = GearOptionTexts.GetToolTipDesc(gloveOption, level);
        _SpriteIcon.spriteName = GearOptionTexts.GetRarityIconName(Math.Clamp(gloveOption.Rarity, 1, (int)Rarity.Legendary));
        _SpriteIcon.sceneObject.active = gloveOption.GroupType == GearOptionGroupType.SUB;
        _tooltip.Place(position, above: 20);
    }
}
