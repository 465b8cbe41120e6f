/*
 * Finds the helper in OnEnter and listens to its events until OnExit. Descendants call Play after
 * that; it keeps the clip's name in curAnimName, and only events for this clip reach
 * OnAnimFinished and OnAnimLooped. The end of the clip fires finishEvent and finishes the action,
 * while a loop only fires loopEvent.
 */
namespace Game.Fight.Special.Graph;

/// <summary>An action that plays through an object's helper, which it adds when there is only a clip player.</summary>
public abstract class BaseAnimationHelperAction : GraphAction
{
    string curAnimName = "";
    /// <summary>
    /// The object that was searched last; when gameObject gives another one, the helper is looked
    /// up anew.
    /// </summary>
    SceneObject? cached;

    public GraphValue<SceneObject?> gameObject;
    public GraphValue<float> blendTime;
    public string finishEvent = "", loopEvent = "";
    public bool stopOnExit;

    [Runtime] public AnimationHelper? animationHelper { get; set; }

    public override void Reset()
    {
        (blendTime, finishEvent, loopEvent, stopOnExit) = (0.3f, "", "", false);
        (curAnimName, animationHelper) = ("", null);
    }

    public override void OnEnter()
    {
        FindHelper();
        AttachListener(true);
    }

    public override void OnExit()
    {
        // Detached before Stop, so that stopping the clip can't call the handlers here.
        AttachListener(false);
        if (stopOnExit)
            Stop(curAnimName);
    }

    protected virtual void Play(string? animName)
    {
        if (animationHelper != null && !string.IsNullOrEmpty(animName))
        {
            animationHelper.Play(animName, blendTime.isNone ? 0.3f : blendTime.value);
            // A clip that doesn't start finishes the action at once, since no event for it would
            // come to do so.
            if (animationHelper.IsPlaying(animName))
            {
                curAnimName = animName;
                return;
            }
        }
        Finish();
    }

    protected virtual void Stop(string animName) => animationHelper?.Stop(animName);

    protected virtual void OnAnimFinished()
    {
        Fire(finishEvent);
        Finish();
    }

    protected virtual void OnAnimLooped() => Fire(loopEvent);

    void FindHelper()
    {
        var target = gameObject.isNone ? owner : gameObject.value;
        if (target == null)
        {
            Finish();
            return;
        }
        if (animationHelper != null && cached == target)
            return;
        animationHelper = target.Get<AnimationHelper>() ?? (target.Get<ClipPlayer>() != null ? target.Add<AnimationHelper>() : null);
        if (animationHelper == null)
            Finish();
        cached = target;
    }

    void AttachListener(bool attach)
    {
        if (animationHelper == null)
            return;
        // Removed first, so that attaching twice doesn't call the handlers twice; for detaching
        // this is all that is needed.
        animationHelper.onFinished -= OnFinished;
        animationHelper.onLoop -= OnLooped;
        if (!attach)
            return;
        animationHelper.onFinished += OnFinished;
        animationHelper.onLoop += OnLooped;
    }

    void OnFinished(string clip)
    {
        if (clip == curAnimName)
            OnAnimFinished();
    }

    void OnLooped(string clip)
    {
        if (clip == curAnimName)
            OnAnimLooped();
    }
}
