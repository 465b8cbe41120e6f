namespace Game.Features.Gear.Gloves;

/// <summary>Shows what the option was, too, beside what it has become.</summary>
public sealed class UIGloveOptionUpgradeItem : UIGloveOptionItem
{
    public UILabel _labelOffsetValue = null!;

    public override void Set(GearOption option, int level, int prev)
    {
        Set(option, level);
        var (prevValue, now) = (ValueAt(option, prev), ValueAt(option, level));
        _labelOffsetValue.text = prevValue == now ? "" : prevValue;
        _LabelValue?.SetTextWithId(prevValue == now ? "Common_OptionValue_WhiteColor" : "Popup_OptionSelect_OptionList_ChangeValue_Color", now);
    }
}
