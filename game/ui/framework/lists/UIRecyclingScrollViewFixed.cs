namespace Game.UI.Framework.Lists;

/// <summary>Never moves across its way, and lets the screen place the rows there.</summary>
public sealed class UIRecyclingScrollViewFixed : UIRecyclingScrollView
{
    public override bool canMoveHorizontally => movement is Movement.Horizontal or Movement.Unrestricted || movement == Movement.Custom && customMovement.X != 0;
    public override bool canMoveVertically => movement is Movement.Vertical or Movement.Unrestricted || movement == Movement.Custom && customMovement.Y != 0;

    protected override void UpdatePosition()
    {
        if (!isInitialized || movement is not (Movement.Horizontal or Movement.Vertical))
        {
            base.UpdatePosition();
            return;
        }
        foreach (var item in Items)
        {
            var (cell, now) = (GetItemPosition(item.index), item.target.transform.localPosition);
            item.target.transform.localPosition = movement == Movement.Horizontal ? now with { X = cell.X } : now with { Y = cell.Y };
        }
    }
}
