namespace Game.Features.Gear.Pieces;

/// <summary>One option of a piece: its grade, what it does and how much of it. It may show a second value beside the first, and be chosen.</summary>
public sealed class UIGearOption : SceneComponent
{
    /// <summary>Two of them would not fit side by side.</summary>
    const int LongValue = 8;
    const float TooltipFade = 0.1f;

    Action<UIGearOption>? _onClick;

    public UISprite? _spriteRarity;

    /// <summary>In place of the grade of an option that every piece of the design has.</summary>
    public UISprite? _iconOption;
    public UILabel? _rarity;
    public UILabel? _name, _value;

    /// <summary>Both values where they differ.</summary>
    public UILabel? _before, _after;

    /// <summary>Seen while it is chosen, or keeps its place.</summary>
    public SceneObject? _mark;

    /// <summary>Seen while luck has not decided yet.</summary>
    public UIOptionAppearInfo? _appearInfo;

    /// <summary>Tells what the option does.</summary>
    public UICommonToolTipHelper? _more;

    int _level;

    [Runtime] public GearOption? option { get; private set; }

    [Runtime]
    public bool isMarked
    {
        get;
        set
        {
            field = value;
            _mark?.active = value;
        }
    }

    /// <summary>Hidden for none.</summary>
    public void Set(GearOption? shown, int level, Action<UIGearOption>? onClick = null)
    {
        (option, _level, _onClick) = (shown, level, onClick);
        sceneObject.active = shown != null;
        isMarked = false;
        _appearInfo?.sceneObject.active = false;
        _spriteRarity?.sceneObject.active = shown?.GroupType == GearOptionGroupType.SUB;
        _iconOption?.sceneObject.active = shown != null && shown.GroupType != GearOptionGroupType.SUB;
        if (shown == null)
            return;

        _more?.onOpen = OnPress;
        _more?.onClose = OnRelease;
        _iconOption?.spriteName = shown.Type == GearOptionType.MEGAPUNCH_SKILL ? "megapunch" : shown.GroupType == GearOptionGroupType.MAIN ? "glove" : "star";
        _spriteRarity?.spriteName = GearOptionTexts.GetRarityIconName(Math.Clamp(shown.Rarity, 1, (int)Rarity.Legendary));
        _rarity?.text = $"{shown.Rarity}";
        _name?.text = GearOptionTexts.GetOptionName(shown);
        ShowValues(ValueAt(level), ValueAt(level));
    }

    /// <summary>Places that luck fills, with this option or others of its kind.</summary>
    public void SetUnknown(GearOption one, int count)
    {
        (option, _onClick, sceneObject.active) = (null, null, true);
        _spriteRarity?.sceneObject.active = false;
        _iconOption?.sceneObject.active = false;
        _more?.onOpen = null;
        _name?.SetTextWithId("Popup_SubGearView_GearOption_Default", count);
        ShowValues("", "");
        _appearInfo?.sceneObject.active = true;
        _appearInfo?.Init(one);
    }

    /// <summary>What it is and what it will be. The same value shows once.</summary>
    public void Set(int level, int after) => ShowValues(ValueAt(level), ValueAt(after));

    /// <summary>What this option was before; none where it is new.</summary>
    public void ShowBefore(GearOption? before, int level)
    {
        var now = _value is { text.Length: > 0 } ? _value.text : _after?.text ?? "";
        if (now.Length is > 0 and < LongValue)
            ShowValues(before == null ? "–" : GearOptionTexts.GetOptionValueString(before, before.GetOptionValue(level)), now);
    }

    public void OnClickOption()
    {
        if (option != null)
            _onClick?.Invoke(this);
    }

    /// <summary>A mega punch tells all that it can do at this level.</summary>
    void OnPress()
    {
        if (option is { Type: GearOptionType.MEGAPUNCH_SKILL, paramInt: { } skillId } && SkillTable.Instance.Get(skillId) is { } row)
        {
            var skill = new MegaPunchSkillItem();
            skill.Set(skillId, Math.Max(1, option.GetOptionValue(_level)), option.GetOptionValueMaxLevel());
            UISkillAbilityTooltip.OnTooltipStart(sceneObject, skill, row);
        }
        else if (option != null)
            UICommonToolTip.OnTooltipStart(sceneObject, $"{GearOptionTexts.GetOptionName(option)} {ValueAt(_level)}", GearOptionTexts.GetToolTipDesc(option, _level), TooltipFade);
    }

    static void OnRelease()
    {
        UISkillAbilityTooltip.OnTooltipEnd();
        UICommonToolTip.OnToolTipEnd();
    }

    void ShowValues(string before, string after)
    {
        var isSame = before == after;
        _value?.text = isSame ? before : "";
        _before?.text = isSame ? "" : before;
        _after?.text = isSame ? "" : after;
    }

    string ValueAt(int level) => option == null ? "" : GearOptionTexts.GetOptionValueString(option, option.GetOptionValue(level));
}
