namespace Game.Features.Gear.Pieces;

/// <summary>A place for gear on a boxer: what he wears there, or from which level on he may.</summary>
public sealed class GearPlace : SceneComponent
{
    Action<GearPlace>? _onClick;

    public GearSlotType place;
    public UIGearListItem _gear = null!;

    /// <summary>Seen while the place can take what the player chose.</summary>
    public SceneObject _outline = null!;
    public SceneObject _locked = null!, _new = null!;
    public UILabelHelper _opensAt = null!;

    [Runtime] public GearItem? Worn { get; private set; }

    [Runtime] public bool IsOpen => GameItemManager.IsOpen(place);

    [Runtime]
    public bool isLit
    {
        get => _outline.active;
        set => _outline.active = value && IsOpen;
    }

    /// <param name="news">Gear that the player has not looked at yet.</param>
    public void Show(int charId, IReadOnlyCollection<GearItem> news, Action<GearPlace> onClick)
    {
        _onClick = onClick;
        Worn = AccountDataManager.UserData?.GetCharacterData(charId)?.GetEquippedGearItem(place);
        _gear.sceneObject.active = Worn != null;
        if (Worn != null)
            _gear.Init(Worn, charId, 1, showWearer: false, _ => OnClickPlace());
        (_locked.active, isLit) = (!IsOpen, false);
        _opensAt.DoRefresh([GearPlaces.OpensAt(place)]);
        _new.active = IsOpen && news.Any(gear => GearPlaces.IsFor(place, gear.GearItemData));
    }

    public void OnClickPlace()
    {
        if (IsOpen)
            _onClick?.Invoke(this);
        else
            "FeedbackToast_GearPlaceOpens".ShowToast(GearPlaces.OpensAt(place));
    }
}
