namespace Game.Features.Boxers.Costumes;

/// <summary>A piece of a set. Whoever points at it reads what it is.</summary>
public sealed class UICostumeSetPiece : SceneComponent
{
    public UISprite icon = null!;
    public SceneObject locked = null!;
    public UICommonToolTipHelper more = null!;

    public void Show(CostumeItemData? row)
    {
        sceneObject.active = row != null;
        if (row == null)
            return;

        icon.SetSprite(row.iconName);
        locked.active = !QuorinsInventory.IsOwnItem(row.itemID);
        (more.onOpen, more.onClose) = (() => UICostumeItemTooltip.Show(transform.position, row), UICostumeItemTooltip.OnTooltipEnd);
    }
}
