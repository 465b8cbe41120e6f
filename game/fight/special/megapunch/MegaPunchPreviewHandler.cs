/*
 * Plays the steps of a mega punch for show. Start resets the state and calls Next; results of
 * blows, ends of scenes and the steps themselves then call Next or Skip until End. Steps that
 * would deal damage or show a message just pass on. AtksIfHitCount outlives a showing and is
 * raised by End, so that the next Start shows one more miss.
 */
namespace Game.Fight.Special.MegaPunch;

/// <summary>
/// Shows a mega punch outside of matches: nobody is hurt, nothing is counted. A move that asks whether it has hit is shown anew with
/// one more miss, and after the last one from the beginning.
/// </summary>
public sealed class MegaPunchPreviewHandler(Character boxer) : MegaPunchHandler(boxer)
{
    /// <summary>
    /// AtksIfHitCount is the number of misses in this showing, CurIfHitNum the IfHitSuccess steps
    /// reached so far. With a count of 1 the blow before the first such step misses, and from that
    /// step on, 1 &lt; 1 fails and blows land.
    /// </summary>
    int AtksIfHitCount, CurIfHitNum;

    public event Action? Finished;

    /// <summary>The kind that is shown at present; a move can change it on its way.</summary>
    public MegaPunchType PreviewMegaPunchType { get; private set; } = MegaPunchType.NonControl;

    /// <summary>Places at which the move asks whether it has hit.</summary>
    public int AtksIfHitMax { get; private set; }

    /// <summary>The blow under way is shown as a miss.</summary>
    public bool NeedSkipSeq => AtksIfHitMax >= 1 && CurIfHitNum < AtksIfHitCount;

    public override void Init(MegaPunchAttribute? attribute)
    {
        // Comes first, as the steps counted below belong to the new move.
        base.Init(attribute);
        (AtksIfHitMax, AtksIfHitCount) = (Count(MegaPunchProductionType.IfHitSuccess), 0);
    }

    public override void Start()
    {
        if (isPlaying)
            return;

        // End leaves the effects of a Buff standing, so they are removed here before anything new
        // is shown.
        DestroyEffects();
        TimeEx.gameSpeedBoostScale = TimeEx.DefaultTimeScale;
        _skipWhenMiss = false;
        isAttacking = isPlaying = true;
        (PreviewMegaPunchType, CurIfHitNum) = (megapunchType, 0);
        Next();
    }

    public override void Stop()
    {
        // End has no such check itself: a second call would raise the miss count again and report
        // Finished twice.
        if (!isPlaying)
            return;
        target.ClearQueuedCommands();
        End();
    }

    public override void End()
    {
        EndSkippable();
        // With two places the count runs 0, 1, 2 and then (2 + 1) % 3 = 0; with none it stays 0.
        AtksIfHitCount = (AtksIfHitCount + 1) % (AtksIfHitMax + 1);
        isProcessingHit = isPlaying = isAttacking = isSuccess = target.isHitOnCounter = false;
        (currentProductionIndex, currentAttackIndex, playingSequenceName) = (0, 0, "");
        if (PreviewMegaPunchType != MegaPunchType.Buff)     // armour is looked at after the move
            DestroyEffects();
        RestoreBackground(force: true);
        TimeEx.gameSpeedBoostScale = TimeEx.DefaultTimeScale;
        Recover();
        foreach (var one in GameManager.boxers)
        {
            one.OrNull()?.Stop();
            one.OrNull()?.Idle();
        }
        // Comes last, when isPlaying is already false, so that a listener can call Start at once
        // without being turned away.
        Finished?.Invoke();
    }

    public override void Skip()
    {
        // Also halts at IfHitSuccess, since Next must run that step for the miss to be counted.
        while (productions.ElementAtOrDefault(currentProductionIndex) is
            { type: not (MegaPunchProductionType.Action or MegaPunchProductionType.RandomAction or MegaPunchProductionType.IfHitSuccess) })
            currentProductionIndex++;
        Next();
    }

    public override void OnAttackResult(AttackResult result)
    {
        base.OnAttackResult(result);
        if (!isPlaying)
            return;

        // The opponent dodges and the move stays where it is; OnAttackHitEnd skips ahead
        // afterwards. Calling Next here as well would move it twice.
        if (_skipWhenMiss && NeedSkipSeq)
        {
            result.target.SystemCommand(target.curSide == SideType.Left ? CommandID.Evade_L : CommandID.Evade_R);
            return;
        }

        isSuccess = isProcessingHit = true;
        if (GameCamera.available)
            GameCamera.instance.Reset();
        result.target.GetHit(target, false);
        Next();
    }

    public override void OnAttackHitEnd()
    {
        if (!isPlaying)
            return;
        // A blow that landed was already carried on by OnAttackResult; only a NonControlCombo
        // takes a further step here.
        if (_skipWhenMiss && NeedSkipSeq)
            Skip();
        else if (PreviewMegaPunchType == MegaPunchType.NonControlCombo)
            Next();
    }

    protected override void ProcIfHitSuccess(string name)
    {
        // Raised before the base runs the step, so that whatever follows from it already sees the
        // new count in NeedSkipSeq.
        CurIfHitNum++;
        base.ProcIfHitSuccess(name);
    }

    protected override void ProcChangeHandler(string name)
    {
        // A name that is no MegaPunchType leaves the kind as it was, and the move goes on.
        if (Enum.TryParse<MegaPunchType>(name, out var type))
            PreviewMegaPunchType = type;
        Next();
    }

    protected override void PlayAction(string name)
    {
        if (!isPlaying || AttackAttributeTable.GetAttack(name) is not { } attack)
            return;
        target.Idle();
        isAttacking = true;
        target.Attack(attack, true, null);
    }

    /// <summary>
    /// Nobody is hurt, but Next still has to be called or the showing would stand still at this
    /// step.
    /// </summary>
    protected override void ProcDamage(string text) => Next();

    protected override void ProcMessage(string name) => Next();

    protected override void ProcRestoreBackground()
    {
        RestoreBackground(force: true);
        Next();
    }

    protected override void ProcApplyResult()
    {
    }

    protected override void OnPreSeqStart()
    {
        // Recover puts these positions back, after each scene and in End.
        GameManager.BackupPositions();
        SequenceManager.DeactiveGameCamera();
    }

    protected override IEnumerator DelayedPostSeq()
    {
        yield return null;
    }

    protected override void OnSeqFinished(Timeline? sequence)
    {
        if (!isPlaying)
            return;
        EndSkippable();
        playingSequenceName = "";
        // Before Next, so that the following step starts from the restored places and not from
        // where the scene left the boxers.
        Recover();
        Next();
    }

    /// <summary>Boxers and camera stand again where the scene took them from.</summary>
    void Recover()
    {
        target.ResetAttackSpeed();
        GameManager.RestorePositions();
        GameManager.ResumeBoxers();
        // Without a camera the boxers are still restored; just the part below is left out.
        if (!GameCamera.available)
            return;
        (GameCamera.instance.enabled, GameCamera.instance.isFollowing) = (true, true);
        GameCamera.instance.Reset();
    }
}
