namespace Game.UI.Widgets.Motion;

/// <summary>Flips a sprite through a list of pictures.</summary>
public sealed class SpriteAnimation : SceneComponent
{
    int animIdx;
    float prevDeltaTime, delayTime;
    bool animationEnd;

    /// <summary>The one on its own node until it is set.</summary>
    public UISprite? _sprite;

    /// <summary>Names of the pictures, in order.</summary>
    public string[] _frame = [];

    /// <summary>How many of them in a second.</summary>
    public float _fps = 1;

    /// <summary>Slow ones rather say how many seconds each stays.</summary>
    public bool IsTimePeriod;
    public float timePeriod = 1;

    /// <summary>Seconds of rest on the first one between two rounds.</summary>
    public float nextPlayDelayTime;

    /// <summary>Without it the last picture stays.</summary>
    public bool Loop = true;

    /// <summary>Flips on while the game stands.</summary>
    public bool RealTime;

    /// <summary>From the first picture on.</summary>
    public void PlayAnim()
    {
        animIdx = 0;
        prevDeltaTime = 0;
        delayTime = 0;
        animationEnd = false;
        Show();
    }

    protected override void Enabled()
    {
        _sprite ??= sceneObject.Get<UISprite>();
        PlayAnim();
    }

    protected override void EachFrame() => UpdateAni(RealTime ? Clock.realDelta : Clock.delta);

    void UpdateAni(float seconds)
    {
        if (animationEnd && nextPlayDelayTime > 0)
        {
            delayTime += seconds;
            if (delayTime < nextPlayDelayTime)
                return;
            (animationEnd, delayTime) = (false, 0);
        }

        prevDeltaTime += seconds;
        if (prevDeltaTime < (IsTimePeriod ? timePeriod : 1 / _fps) || _frame.Length == 0 || !Loop && animIdx == _frame.Length - 1)
            return;
        prevDeltaTime = 0;
        animIdx = (animIdx + 1) % _frame.Length;
        animationEnd = animIdx == 0;
        Show();
    }

    void Show()
    {
        if (animIdx < _frame.Length)
            _sprite.SetSprite(_frame[animIdx]);
    }
}
