namespace Velmora.UI;

/// <summary>A title and a text at a thing that is pressed. There is one, which fades in and out.</summary>
public sealed class UICommonToolTip : SceneComponent
{
    const string Template = "Prefabs/UI/UIItems/UICommonToolTip";

    static UICommonToolTip? _instance;
    static float _duration = 1;

    public UILabelHelper labelTitle = null!, labelDesc = null!;
    public TooltipBox box = null!;

    /// <summary>Hidden with its screen, it is not needed any more.</summary>
    public bool IsToolTipDestoryingAcceptable = true;

    public static void OnTooltipStart(SceneObject target, string? title, string? desc, float duration)
    {
        var host = HostOf(target.transform);
        if (_instance == null)
            _instance = host.AttatchObject<UICommonToolTip>(Template);
        if (_instance == null)
            return;

        _duration = duration;
        var panel = _instance.sceneObject.Get<RenderPanel>()!;
        _instance.transform.SetParent(host, keepWorld: false);
        _instance.transform.localPosition = Vector3.Zero;
        if (RenderPanel.Above(target) is { } parent)
            panel.depth = Math.Max(panel.depth, parent.depth + 10);

        _instance.labelTitle.Text = title ?? "";
        _instance.labelDesc.Text = desc ?? "";
        _instance.box.Place(target.transform.position, above: 40);
        panel.alpha = 0;
        Tweens.Fade(panel, 1, duration);
    }

    public static void OnToolTipEnd()
    {
        if (_instance != null)
            Tweens.Fade(_instance.sceneObject.Get<RenderPanel>()!, 0, _duration);
    }

    /// <summary>A list would cut it off: there it hangs on what holds the list.</summary>
    static Transform HostOf(Transform target)
    {
        while (RenderPanel.Above(target.sceneObject) is { clipping: not ClipMode.None } list && list.transform.parent is { } above)
            target = above;
        return target;
    }

    protected override void Disabled()
    {
        if (IsToolTipDestoryingAcceptable)
            sceneObject.Destroy();
    }

    protected override void Destroyed() => _instance = _instance == this ? null : _instance;
}
