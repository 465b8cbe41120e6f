namespace Game.Features.Social.Messages;

/// <summary>A message in a list whose cells all have one height: it begins in its own, and a long one reaches into those below.</summary>
public abstract class MessageListItem<T> : SceneComponent where T : class
{
    public UILabel _label = null!;

    /// <summary>All that is seen of it, as high as the message.</summary>
    public Widget _offsetObject = null!;

    /// <summary>Of a short one.</summary>
    public float baseHeight = 44;

    public void Set(T message, float cellHeight)
    {
        _offsetObject.sceneObject.active = true;
        SetMessage(message);
        _offsetObject.height = (int)GetHeight();
        _offsetObject.transform.localPosition = _offsetObject.transform.localPosition with { Y = Math.Min(0, (cellHeight - GetHeight()) / 2) };
    }

    public float GetHeight() => Math.Max(baseHeight, _label.printedSize.Y);

    /// <summary>Its cell belongs to the message above.</summary>
    public virtual void HideItem() => _offsetObject.sceneObject.active = false;

    protected abstract void SetMessage(T message);
}
