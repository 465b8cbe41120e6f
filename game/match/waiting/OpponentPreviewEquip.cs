namespace Game.Match.Waiting;

/// <summary>The guards of a boxer, each at its place. His sponsor has a block of his own.</summary>
public sealed class OpponentPreviewEquip : SceneComponent
{
    readonly List<UIOpponentGloveListItem> listItems = [];

    /// <summary>The place of each guard.</summary>
    public SceneObject[] equipSlots = [];

    public void Init(stOpponentData data) => UIOpponentGloveListItem.Fill(listItems, equipSlots, data.armor, data, onClick: null);
}
