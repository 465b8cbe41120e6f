namespace Game.Features.Gear.Work;

/// <summary>A place for one piece of the set. The chosen one may hand its options on.</summary>
public sealed class GearOverFusionItem : SceneComponent
{
    GearItem? _gear;
    Action<GearItem>? _onToggle;

    public UIGearListItem _gearIcon = null!;

    /// <summary>Lies over a place that is still empty.</summary>
    public SceneObject disabledObject = null!;
    public SceneObject toggleObj = null!, toggleSprite = null!;

    /// <summary>The result has no room for its options.</summary>
    public SceneObject toggleBlockObj = null!;

    public void Show(int gearId, GearItem? gear, bool isInheritable, long heir, Action<GearItem> onToggle)
    {
        (_gear, _onToggle) = (gear, onToggle);
        if (gear != null)
            _gearIcon.Init(gear, GearBoxer.Id, 1, showWearer: false, null);
        else
            _gearIcon.Init(GearItemTable.Instance.Get(gearId), GearBoxer.Id);
        disabledObject.active = gear == null;
        (toggleObj.active, toggleSprite.active, toggleBlockObj.active) = (gear != null, gear != null && gear.sn == heir, gear != null && !isInheritable);
    }

    public void OnClickToggle() => _onToggle?.Invoke(_gear!);
}
