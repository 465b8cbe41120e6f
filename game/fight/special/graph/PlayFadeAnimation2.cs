namespace Game.Fight.Special.Graph;

/// <summary>Plays a clip through the object's helper and hears of its end from there. Replays record it.</summary>
public sealed class PlayFadeAnimation2 : PlayFadeAnimation
{
    const string PauseReplay = "newReplayAnimPause";

    AnimationHelper? helper;

    public override void OnEnter()
    {
        if (target == null || string.IsNullOrEmpty(animName.value))
        {
            Finish();
            return;
        }

        var name = animName.value;
        helper = target.Get<AnimationHelper>();
        if (helper == null)
            base.OnEnter();
        else
        {
            helper.onFinished -= OnFinished;
            helper.onFinished += OnFinished;
            helper.onLoop -= OnLooped;
            helper.onLoop += OnLooped;
            helper.Play(name, blend);
            curAnimName.value = name;
        }

        graph.variables.TryGet(PauseReplay, out bool resumes);
        BoxerRecords.Add(NewReplayEventType.PlayAnimation, target.Get<Character>(), name, helper?.GetSpeed(name) ?? 1, blend, resumes);
        if (resumes)
            graph.variables.Set(PauseReplay, false);
    }

    public override void EachFrame()
    {
        if (helper == null)
            base.EachFrame();
    }

    public override void OnExit()
    {
        if (helper == null)
        {
            base.OnExit();
            return;
        }
        helper.onFinished -= OnFinished;
        helper.onLoop -= OnLooped;
        if (stopOnExit)
            helper.Stop(helper.current);
    }

    void OnFinished(string clip)
    {
        Fire(finishEvent);
        Finish();
    }

    void OnLooped(string clip) => Fire(loopEvent);
}
