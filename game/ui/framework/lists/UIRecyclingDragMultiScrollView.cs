namespace Game.UI.Framework.Lists;

/// <summary>Passes touches on to every list above, so that a row can move a list within a list.</summary>
public sealed class UIRecyclingDragMultiScrollView : SceneComponent
{
    UIRecyclingScrollView[] _pressed = [];

    /// <summary>None: all lists above.</summary>
    public UIRecyclingScrollView[] scrollViews = [];

    IEnumerable<UIRecyclingScrollView> Receivers => (scrollViews.Length > 0 ? scrollViews : [.. sceneObject.AllAbove<UIRecyclingScrollView>()]).Where(v => v != null);

    void OnPress(bool pressed)
    {
        if (pressed)
            _pressed = [.. Receivers];
        foreach (var view in _pressed)
            view.OrNull()?.Press(pressed);
    }

    void OnDrag()
    {
        foreach (var view in _pressed)
            view.OrNull()?.Drag();
    }

    void OnScroll(float delta)
    {
        foreach (var view in Receivers)
            view.Scroll(delta);
    }
}
