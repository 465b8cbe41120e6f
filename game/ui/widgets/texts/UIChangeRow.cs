namespace Game.UI.Widgets.Texts;

/// <summary>What a number is, and what it will be. What stays the same shows once.</summary>
public sealed class UIChangeRow : SceneComponent
{
    public UILabel _name = null!, _now = null!, _then = null!;

    /// <summary>How far the next level is, now and then; only some rows have them.</summary>
    public ProgressBar? _barNow, _barThen;

    public void Show(string name, string now, string? then = null)
    {
        sceneObject.active = true;
        _name.text = name;
        (_now.text, _then.text) = then == null || then == now ? ("", now) : (now, then);
    }

    public void Bar(float now, float then) => (_barNow!.value, _barThen!.value) = (now, Math.Min(1, then));

    public void Hide() => sceneObject.active = false;
}
