namespace Game.UI.Widgets.Toasts;

/// <summary>A message that slides to its place with a start, and is gone when it arrives.</summary>
public sealed class AnimationAlarmMessage : SceneComponent
{
    static readonly Vector3 _start = new(1.2f);

    /// <summary>Local place at which it ends.</summary>
    public Vector3 amount;

    /// <summary>Units each second.</summary>
    public float speed = 100;
    public KeyCurve easeType = KeyCurve.linear;
    public bool isAutoDestory = true;

    [Runtime]
    public string text
    {
        get => sceneObject.Get<UILabel>()?.text ?? "";
        set => sceneObject.Get<UILabel>()?.text = value;
    }

    public void Show(string str)
    {
        text = str;
        var way = Tweens.Move(transform, amount, Vector3.Distance(transform.localPosition, amount) / Math.Max(1, speed));
        way.ease = easeType;
        if (way.isPlaying)
            way.onComplete = OnCompleted;
        else
            OnCompleted();
        Tweens.Punch(transform, _start, 0.5f);
    }

    public void OnCompleted()
    {
        if (isAutoDestory)
            sceneObject.Destroy();
    }
}
