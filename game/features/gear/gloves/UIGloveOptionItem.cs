namespace Game.Features.Gear.Gloves;

/// <summary>One of the looks that a place for an option has: see <see cref="UIGloveOptionContainer"/>.</summary>
public class UIGloveOptionItem : SceneComponent
{
    const string Undecided = "Common_GlovesStatsValue_ExpressWay_Unknown";

    GearOption? GearOptionForTooltip;
    int _level;

    public UILabel _LabelName = null!;

    /// <summary>None where there is nothing to say of a value.</summary>
    public UILabel? _LabelValue;

    /// <summary>The grade, with its number on it.</summary>
    public UISprite? _spriteGrade;
    public UILabel? _grade;

    /// <summary>In place of the grade of an option that every piece of the design has.</summary>
    public UISprite? _SpriteIcon;

    /// <summary>Between which grades it comes.</summary>
    public UIOptionAppearInfo? _appearInfo;
    public UICommonToolTipHelper? _more;

    public void Show(bool isShown) => sceneObject.active = isShown;

    /// <summary>A place that opens once the piece is past a level.</summary>
    public void SetLockLevel(int level) => _LabelName.text = GearTexts.NotOpen(level);

    /// <summary>Luck decides, with this option or others of its kind.</summary>
    public void Set(GearOption option)
    {
        _LabelName.SetTextWithId(Undecided);
        _appearInfo?.Init(option);
    }

    public void Set(GearOption option, int level)
    {
        (GearOptionForTooltip, _level) = (option, level);
        _SpriteIcon?.SetSprite(GearOptionTexts.GetIconName(option));
        _LabelName.text = GearOptionTexts.GetOptionName(option, level);
        SetNormal(option);
        _LabelValue?.text = ValueAt(option, level);
    }

    /// <param name="prev">The level that it had before.</param>
    public virtual void Set(GearOption option, int level, int prev) => Set(option, level);

    protected static string ValueAt(GearOption option, int level) => GearOptionTexts.GetOptionValueString(option, option.GetOptionValue(level));

    protected override void Created()
    {
        _more?.onOpen = OnTooltipPress;
        _more?.onClose = UIGloveOptionTooltip.OnTooltipEnd;
    }

    void SetNormal(GearOption option)
    {
        var isSub = option.GroupType == GearOptionGroupType.SUB;
        _spriteGrade?.sceneObject.active = isSub;
        _SpriteIcon?.sceneObject.active = !isSub;
        _spriteGrade?.spriteName = GearOptionTexts.GetRarityIconName(Math.Clamp(option.Rarity, 1, (int)Rarity.Legendary));
        _grade?.text = $"{option.Rarity}";
    }

    void OnTooltipPress() => UIGloveOptionTooltip.OnTooltipStart(sceneObject, GearOptionForTooltip, _level);
}
