namespace Game.Features.Bosses.Screens;

/// <summary>A place in the player's team.</summary>
public sealed class UIEntryCharacterInfo : SceneComponent
{
    Action<int>? _onClick;
    int _place;

    public SceneObject _active = null!, _deActive = null!;
    public UISprite _icon = null!;
    public UILabel _name = null!, _statPoint = null!, _order = null!;

    /// <summary>Of the member who lends the boxer.</summary>
    public UIProfileIcon _profileIcon = null!;

    public static void ShowAll(UIEntryCharacterInfo[] places, Func<int, BaseCharacterData?> find, Action<int> onClick)
    {
        for (var place = 0; place < places.Length; place++)
            places[place].Init(place, find(place), onClick);
    }

    void Init(int place, BaseCharacterData? boxer, Action<int> onClick)
    {
        (_place, _onClick) = (place, onClick);
        (_active.active, _deActive.active) = (boxer != null, boxer == null);
        _order.text = (place + 1).ToString(CultureInfo.InvariantCulture);
        if (boxer == null)
            return;

        var isLent = BossBattleManager.IsLent(boxer);
        _icon.SetPortrait(boxer.ID);
        _name.text = StringTable.Instance.GetItem($"Common_FACE_Name_{boxer.ID}");
        _statPoint.text = $"{(boxer.Owner is { } owner ? UIStatsPopup.GetUITotalValue(owner.StatSystem, boxer.ID) : 0):N0}";
        _profileIcon.sceneObject.active = isLent;
        if (isLent)
            _profileIcon.Set(boxer.Owner?.Thumnail_URL, -1);
    }

    public void OnClick() => _onClick?.Invoke(_place);
}
