namespace Game.Features.Gear.Pieces;

/// <summary>
/// One option of a piece: its grade, what it does and how much of it. It may show a second value beside the first, and be chosen. A place
/// that the piece has not come far enough for says when it opens.
/// </summary>
public sealed class UIGearOption : SceneComponent
{
    /// <summary>Two of them would not fit side by side.</summary>
    const int LongValue = 8;
    const string DEFAULT_COLOR = "Common_OptionValue_WhiteColor", CHECK_OFF_COLOR = "Popup_OptionSelect_OptionList_CheckOff_Color",
        CHECK_ON_COLOR = "Popup_OptionSelect_OptionList_CheckOn_Color",
        CHANGE_VALUE_COLOR = "Popup_OptionSelect_OptionList_ChangeValue_Color", STRINGID_RANDOMOPTION_DESC = "Popup_SubGearView_GearOption_Default";

    int _optionLevel;
    string _optionName = "", _optionDesc = "";
    Action<UIGearOption>? _onClick;

    public UISprite? spriteRarity;

    /// <summary>In place of the grade of an option that every piece of the design has.</summary>
    public UISprite? iconOption;
    public UILabel? _rarity;
    public UILabel? labelName, labelValue;

    /// <summary>What it was, beside what it is.</summary>
    public UILabel? labelBeforeValue;

    /// <summary>What it does, where there is room for it.</summary>
    public UILabel? labelDesc;

    /// <summary>Seen while it is chosen, or keeps its place.</summary>
    public SceneObject? lockMark;

    /// <summary>Lies behind an option that has just come by choice.</summary>
    public SceneObject? gearOptionSelectFX;

    /// <summary>Seen while luck has not decided yet.</summary>
    public UIOptionAppearInfo? _appearInfo;

    /// <summary>Tells what the option does.</summary>
    public UICommonToolTipHelper? _more;

    [Runtime] public GearOption? option { get; private set; }

    bool _canChecked => _onClick != null && option?.GroupType == GearOptionGroupType.SUB;

    /// <summary>Hidden for none.</summary>
    public void Set(GearOption? shown, int optionLevel, Action<UIGearOption>? onClick = null)
    {
        (option, _optionLevel, _onClick) = (shown, optionLevel, onClick);
        sceneObject.active = shown != null;
        lockMark?.active = false;
        gearOptionSelectFX?.active = false;
        _appearInfo?.sceneObject.active = false;
        spriteRarity?.sceneObject.active = shown?.GroupType == GearOptionGroupType.SUB;
        iconOption?.sceneObject.active = shown != null && shown.GroupType != GearOptionGroupType.SUB;
        if (shown == null)
            return;

        _more?.onOpen = OnPress;
        _more?.onClose = UIGloveOptionTooltip.OnTooltipEnd;
        iconOption?.SetSprite(GearOptionTexts.GetIconName(shown));
        UpdateOptionRarity(shown.Rarity);
        (_optionName, _optionDesc) = (GearOptionTexts.GetOptionName(shown, optionLevel), GearOptionTexts.GetToolTipDesc(shown, optionLevel));
        SetTextColors(isOn: false);
        SetOptionValue(ValueAt(optionLevel), ValueAt(optionLevel));
    }

    /// <summary>Places that luck fills, with this option or others of its kind.</summary>
    public void SetRandomOption(GearOption one, int count)
    {
        SetEmpty(StringTable.Instance.Format(STRINGID_RANDOMOPTION_DESC, count));
        _appearInfo?.sceneObject.active = true;
        _appearInfo?.Init(one);
    }

    /// <summary>A place that opens once the piece is past a level.</summary>
    public void SetLockLevel(int unlockLevel)
    {
        SetEmpty(GearTexts.NotOpen(unlockLevel));
        iconOption?.sceneObject.active = true;
        iconOption?.spriteName = "lock";
    }

    /// <summary>What it is and what it will be. The same value shows once.</summary>
    public void SetOptionValue(int optionLevel, int after) => SetOptionValue(ValueAt(optionLevel), ValueAt(after));

    /// <summary>What this option was before; none where it is new.</summary>
    public void ShowBefore(GearOption? before, int level)
    {
        if (option != null && ValueAt(_optionLevel) is { Length: > 0 and < LongValue } now)
            SetOptionValue(before == null ? "–" : GearOptionTexts.GetOptionValueString(before, before.GetOptionValue(level)), now);
    }

    /// <summary>The better grade that it would get.</summary>
    public void SetPreview(GearOption maxOption)
    {
        UpdateOptionRarity(maxOption.Rarity);
        SetOptionValue(ValueAt(_optionLevel), GearOptionTexts.GetOptionValueString(maxOption, maxOption.GetOptionValue(_optionLevel)));
    }

    /// <summary>It is chosen, or keeps its place.</summary>
    public void SetLockMark(bool visible)
    {
        lockMark?.active = visible;
        SetTextColors(visible);
    }

    public void SetHighlightSelectedBG(bool visible) => gearOptionSelectFX?.active = visible;

    public void OnClickOption()
    {
        if (option != null)
            _onClick?.Invoke(this);
    }

    void OnPress() => UIGloveOptionTooltip.OnTooltipStart(sceneObject, option, _optionLevel);

    void SetEmpty(string? text)
    {
        (option, _onClick, sceneObject.active) = (null, null, true);
        new[] { spriteRarity?.sceneObject, iconOption?.sceneObject, lockMark, gearOptionSelectFX, _appearInfo?.sceneObject }.SafeSetActives(false);
        _more?.onOpen = null;
        labelName?.text = text;
        labelDesc?.text = "";
        SetOptionValue("", "");
    }

    void UpdateOptionRarity(int rarity)
    {
        spriteRarity?.spriteName = GearOptionTexts.GetRarityIconName(Math.Clamp(rarity, 1, (int)Rarity.Legendary));
        _rarity?.text = $"{rarity}";
    }

    /// <summary>What can be chosen is a little paler until it is.</summary>
    void SetTextColors(bool isOn)
    {
        var color = isOn ? CHECK_ON_COLOR : _canChecked ? CHECK_OFF_COLOR : DEFAULT_COLOR;
        labelName?.SetTextWithId(color, _optionName);
        labelDesc?.SetTextWithId(color, _optionDesc);
    }

    void SetOptionValue(string before, string after)
    {
        labelBeforeValue?.text = before == after ? "" : before;
        labelValue?.SetTextWithId(before == after ? DEFAULT_COLOR : CHANGE_VALUE_COLOR, after);
    }

    string ValueAt(int level) => option == null ? "" : GearOptionTexts.GetOptionValueString(option, option.GetOptionValue(level));
}
