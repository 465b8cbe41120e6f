namespace Game.Features.Boxers.Masteries;

/// <summary>One mastery in the tree.</summary>
public sealed class UICharacterMasteryItem : SceneComponent
{
    CharacterMasteryData? _mastery;
    Action<CharacterMasteryData>? _onClick;

    public UISprite _icon = null!;
    public UILabel _title = null!;
    public SceneObject _lock = null!, _used = null!, _chosen = null!;
    public UINotificationIcon _new = null!;

    public static eMasteryState StateOf(CharacterMasteryData mastery)
    {
        var manager = CharacterMasteryManager.instance;
        return AccountDataManager.UserData?.GetCharacterData(mastery.CharacterID) == null || !manager.IsThisSlotOpened(mastery.CharacterMasteryId)
            || !manager.IsOwnedMastery(mastery.CharacterMasteryId)
            ? eMasteryState.Closed
            : manager.IsEquipped(mastery.CharacterMasteryId) ? eMasteryState.Equipped : eMasteryState.Equipable;
    }

    public void SetMasteryItem(CharacterMasteryData mastery, bool isChosen, Action<CharacterMasteryData> onClick)
    {
        (_mastery, _onClick) = (mastery, onClick);
        var state = StateOf(mastery);
        _icon.SetSprite(mastery.MasteryIcon);
        _icon.color = Color.Hex(GameCustomTable.Instance.GetMasteryIconColor(mastery.MasteryLevel) ?? "FFFFFF");
        _icon.alpha = state == eMasteryState.Closed ? 0.5f : 1;
        _title.text = StringTable.Instance.GetItem(mastery.MasteryName);
        (_lock.active, _used.active, _chosen.active) = (state == eMasteryState.Closed, state == eMasteryState.Equipped, isChosen);
        _new.Format(CharacterMasteryManager.GetNoticeKey(mastery));
        _new.Refresh();
    }

    public void OnClickItem() => _onClick?.Invoke(_mastery!);
}
