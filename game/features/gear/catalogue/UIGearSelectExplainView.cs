namespace Game.Features.Gear.Catalogue;

/// <summary>The ticket that lets one choose: its picture, and the grade of what it brings.</summary>
public sealed class UIGearSelectExplainView : SceneComponent
{
    public UISprite _icon = null!;
    public UILabel _grade = null!;

    public void InitWithID(int id)
    {
        if (GearSelectTable.Instance.Get(id) is not { } ticket)
            return;

        _icon.SetSprite(ticket.Image);
        _grade.text = ticket.Grade.Length > 0 ? StringTable.Instance.GetItem(ticket.Grade) : "";
    }
}
