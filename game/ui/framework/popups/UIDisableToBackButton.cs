namespace Game.UI.Framework.Popups;

/// <summary>While it is shown, the back key comes here first: it runs an action, or hides this object.</summary>
public sealed class UIDisableToBackButton : SceneComponent, IBackable
{
    [Bound, Named("back")] EventList? _onBackButtonClicked = null;

    public bool Back()
    {
        if (_onBackButtonClicked is { count: > 0 })
            _onBackButtonClicked.Run();
        else
            sceneObject.active = false;
        return true;
    }

    protected override void Enabled() => UIManager.instance?.AddHead(this);

    protected override void Disabled()
    {
        if (UIManager.available)
            UIManager.instance.Remove(this);
    }
}
