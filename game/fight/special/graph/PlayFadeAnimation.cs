/*
 * Starts the new clip in OnEnter, at once or with a cross-fade from the clip named in curAnimName,
 * then watches its time in EachFrame. A clip that doesn't loop fires finishEvent at its end and
 * finishes the action; a looping one fires loopEvent after each round and goes on. OnExit drops
 * both states, so EachFrame does nothing until the next OnEnter.
 */
namespace Game.Fight.Special.Graph;

/// <summary>Plays a clip; the old pose stands still while it fades out.</summary>
public class PlayFadeAnimation : GraphAction
{
    const float NoBlend = 0.001f;

    ClipState? anim, prevAnim;
    float nextLoopTime;

    /// <summary>None: the object of the graph.</summary>
    public GraphValue<SceneObject?> gameObject;

    /// <summary>The clip that plays now; takes the name of the new one.</summary>
    public GraphValue<string> curAnimName;

    [Chief] public GraphValue<string> animName;
    public PlayMode playMode;
    public GraphValue<float> blendTime;
    public string finishEvent = "", loopEvent = "";
    public bool stopOnExit, rewind;

    protected SceneObject? target => gameObject.isNone ? owner : gameObject.value;
    protected float blend => blendTime.isNone ? 0.3f : blendTime.value;

    public override void Reset() => (playMode, blendTime, finishEvent, loopEvent, stopOnExit, rewind) = (PlayMode.StopAll, 0.3f, "", "", false, true);

    public override void OnEnter()
    {
        if (target == null || string.IsNullOrEmpty(animName.value))
        {
            Finish();
            return;
        }
        if (target.Get<ClipPlayer>() is not { } player)
        {
            Warn("Missing animation component!");
            Finish();
            return;
        }

        anim = player[animName.value];
        // Has to be read before OnAnimPlay overwrites curAnimName with the new name.
        prevAnim = curAnimName.value is { Length: > 0 } current ? player[current] : null;
        if (anim == null)
        {
            Warn("Missing animation: " + animName.value);
            Finish();
            return;
        }

        if (rewind)
            player.Rewind(animName.value);
        // There is nothing to fade from, or it is the same clip again, where stopping prevAnim
        // would stop the new clip itself.
        if (blend < NoBlend || prevAnim == null || prevAnim == anim)
            player.Play(animName.value, playMode);
        else
        {
            prevAnim.speed = 0;
            player.CrossFade(animName.value, blend, playMode);
        }
        OnAnimPlay();
    }

    public override void EachFrame()
    {
        if (anim == null || target == null || anim.time < anim.length)
            return;
        // The time of a looping clip runs on past its length, so nextLoopTime has to tell the
        // rounds apart.
        if (anim.wrapMode != WrapMode.Loop)
            OnAnimFinish();
        else if (anim.time >= nextLoopTime)
            OnAnimLoop();
    }

    public override void OnExit()
    {
        if (stopOnExit)
            target?.Get<ClipPlayer>()?.Stop(animName.value);
        // Ends the standstill from OnEnter, or the old clip would not move when it is next played.
        prevAnim?.speed = 1;
        (anim, prevAnim) = (null, null);
    }

    protected virtual void OnAnimPlay()
    {
        curAnimName.value = animName.value;
        // Finds the end of the present round: at time 2.5 with a length of 1, it is 2.5 - 0.5 + 1
        // = 3.
        if (anim!.wrapMode == WrapMode.Loop)
            nextLoopTime = anim.time - anim.time % anim.length + anim.length;
    }

    protected virtual void OnAnimLoop()
    {
        Fire(loopEvent);
        nextLoopTime += anim!.length;
    }

    protected virtual void OnAnimFinish()
    {
        Fire(finishEvent);
        Finish();
    }
}
