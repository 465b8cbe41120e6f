namespace Game.Features.Gear.Manage;

/// <summary>Chooses all gear of a grade, or none of it.</summary>
public sealed class UIGearRaritySelectButton : SceneComponent
{
    Action<UIGearRaritySelectButton>? _onClick;

    public Rarity rarity;
    public UILabel _name = null!;
    public UILabelHelper _count = null!;

    /// <summary>Seen while all of it is chosen.</summary>
    public SceneObject toggle = null!;

    public void Bind(Action<UIGearRaritySelectButton> onClick) => _onClick = onClick;

    /// <summary>On while every piece of its grade is chosen.</summary>
    public void UpdateRaritySelectButton(List<GearItem> gears, List<GearItem> chosen)
    {
        var all = gears.FindAll(gear => gear.Rarity == (int)rarity);
        SetToggle(all.Count > 0 && all.TrueForAll(chosen.Contains), all.Count);
    }

    /// <param name="count">Of such pieces in the list.</param>
    public void SetToggle(bool value, int count)
    {
        toggle.active = value;
        _name.text = GearTexts.Grade((int)rarity);
        _count.DoRefresh([count]);
    }

    public bool GetToggle() => toggle.active;

    public void OnClickToggle() => _onClick?.Invoke(this);
}
