namespace Game.UI.Framework.Popups;

public sealed partial class UIPopupManager
{
    const float ProductionDelay = 0.1f;

    readonly HashSet<UIPopupActivity> animPopups = [];

    public Vector3 startScale = new(0.5f);
    public float scaleTime = 0.3f;
    public KeyCurve curve = KeyCurve.linear;

    /// <summary>A popup is being animated; the back key waits.</summary>
    public bool showing => animPopups.Count > 0;

    void BeginProduction(UIPopupActivity popup)
    {
        if (animPopups.Add(popup))
            UIPanelManager.instance.BlockInput();
    }

    void EndProduction(UIPopupActivity popup)
    {
        if (!animPopups.Remove(popup))
            return;
        if (popup != null)
            popup.OnCreateCompleted();
        UIPanelManager.instance.UnblockInput();
    }

    IEnumerator Grow(UIPopupActivity popup)
    {
        if (popup == null)
            yield break;

        // Far away for a frame, so that its widgets are ready before anyone sees it.
        popup.transform.localPosition = new(0, 5000, 0);
        popup.transform.localScale = startScale;
        var panels = popup.sceneObject.AllBelow<RenderPanel>(hiddenToo: true);
        foreach (var panel in panels)
        {
            panel.MarkAsChanged();
            panel.widgetsAreStatic = true;
        }

        BeginProduction(popup);
        try
        {
            yield return WaitFor.FrameEnd;
            if (popup == null)
                yield break;
            popup.transform.localPosition = Vector3.Zero;
            var growing = Tweens.Scale(popup.transform, Vector3.One, scaleTime);
            (growing.delay, growing.realTime, growing.ease) = (ProductionDelay, true, curve);
            while (popup != null && growing.isPlaying)
                yield return null;
        }
        finally
        {
            foreach (var panel in panels.Where(p => p != null))
                panel.widgetsAreStatic = false;
            EndProduction(popup);
        }
        foreach (var panel in panels.Where(p => p != null))
        {
            panel.MarkAsChanged();
            panel.Refresh();
        }
    }
}
