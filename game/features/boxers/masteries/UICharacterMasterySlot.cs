namespace Game.Features.Boxers.Masteries;

/// <summary>What a boxer uses of one level: a mastery, an empty place, or a lock.</summary>
public sealed class UICharacterMasterySlot : SceneComponent
{
    Action? _onClick;

    /// <summary>1 to 4.</summary>
    public int level = 1;
    public UISprite _icon = null!;
    public SceneObject _blank = null!, _lock = null!;
    public UINotificationIcon _new = null!;

    /// <summary>Where the masteries stand beside it, these bear the marks.</summary>
    public bool marksNews = true;

    /// <summary>Says what the mastery does, or how one gets there.</summary>
    public UICommonToolTipHelper more = null!;

    /// <param name="onClick">Takes the mastery that is used there, or the first of the level.</param>
    public void SetMasterySlot(int characterID, Action<CharacterMasteryData>? onClick)
    {
        var (manager, masteries) = (CharacterMasteryManager.instance, CharacterMasteryManager.instance.GetMasteries(characterID, level));
        var isOpen = manager.IsMasteryLevelOpen(characterID, level);
        var used = isOpen ? masteries.Find(mastery => manager.IsEquipped(mastery.CharacterMasteryId)) : null;
        (_icon.sceneObject.active, _blank.active, _lock.active) = (used != null, isOpen && used == null, !isOpen);
        if (used != null)
            _icon.SetSprite(used.MasteryIcon);
        var (title, text) = used != null ? (used.MasteryName, used.MasteryDesc)
            : ("Tooltip_CharacterEmploy_Mastery_Title", isOpen ? "Tooltip_CharacterEmploy_Mastery_EquipGuideDesc" : "Tooltip_CharacterEmploy_Mastery_EquipGuideDesc2");
        (more.onOpen, more.onClose) = (() => UICommonSimpleToolTip.Show(sceneObject, "Tooltip_CharacterEmploy_Mastery", StringTable.Instance.GetItem(title), StringTable.Instance.Format(text, level)),
            UICommonSimpleToolTip.Hide);
        if (marksNews)
        {
            _new.Format(characterID, level);
            _new.Refresh();
        }
        _onClick = onClick != null && (used ?? masteries.FirstOrDefault()) is { } shown ? () => onClick(shown) : null;
    }

    public void OnClickSlot() => _onClick?.Invoke();
}
