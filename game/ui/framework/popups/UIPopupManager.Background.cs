namespace Game.UI.Framework.Popups;

public sealed partial class UIPopupManager
{
    SceneObject? background;
    RenderPanel? backgroundPanel;
    bool hideBackground;

    /// <summary>Dims what lies behind the popup on top.</summary>
    [Bound] SceneObject? backgroundTemplate = null;

    public void ShowBackground(bool show)
    {
        if (background == null)
            return;

        // It goes in the next frame: a popup that opens in place of another one leaves no gap.
        hideBackground = !show;
        if (!show)
            return;

        background.active = false;
        background.transform.localPosition = Vector3.Zero;
        backgroundPanel!.depth = Math.Max(CurPopupDepth - 1, PopupBaseDepth);
        background.active = true;

        // Without a popup it only dims: while a match is about to go on, a click is for what lies there.
        background.GetBelow<TouchArea>()?.enabled = hasPopup;
    }

    public void RefreshBackground() => ShowBackground(CurPopup?.isShowBackground ?? false);

    void MakeBackground()
    {
        if (background == null)
        {
            backgroundTemplate ??= AssetLoader.Load<SceneObject>("prefabs/ui/system/popupbackground");
            background = backgroundTemplate?.Copy(_popupRoot);
            backgroundPanel = background?.GetBelow<RenderPanel>(hiddenToo: true);
        }
        ShowBackground(false);
    }

    void HideBackgroundIfDue()
    {
        if (hideBackground && background != null)
            background.active = false;
        hideBackground = false;
    }
}
