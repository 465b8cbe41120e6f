namespace Game.Features.Boxers.Shows;

/// <summary>The picture of a show item.</summary>
public sealed class UIPerformanceItem : SceneComponent
{
    public UISprite _icon = null!;

    /// <summary>Tells gloves that only look different from those that make stronger.</summary>
    public SceneObject _appearanceIcon = null!;

    public void Set(UIPerformanceCoordinationListItem.ViewModel item) => Set(item.ItemMotionType, item.ItemID);

    public void Set(MotionType type, int itemID)
    {
        _appearanceIcon.active = type == MotionType.GLOVE_COSTUME && itemID > 0;
        _icon.SetSprite(PerformanceCoordinationManager.Instance.GetItemIconName(type, itemID));
    }
}
