namespace Game.Match.Waiting;

/// <summary>The guards of a boxer, each at its place. A click tells all of one. His sponsor has a block of his own.</summary>
public sealed class OpponentPreviewEquip : SceneComponent
{
    readonly List<UIOpponentGloveListItem> listItems = [];

    /// <summary>The place of each guard.</summary>
    public SceneObject[] equipSlots = [];

    public void Init(stOpponentData data) =>
        UIOpponentGloveListItem.Fill(listItems, equipSlots, data.armor, data, (guard, _) => UIPopupShortcut.ShowGearDetailPopup(guard, data.charId));
}
