/*
 * Plays a chain of blows one production step at a time. Start and SetHandler arm it with armour, a
 * pulsing tint and a queue of bonus damage; from then on Next and Skip move
 * currentProductionIndex. PlayAction sends a blow as a command, OnAttackResult judges it, and
 * OnAttackHitEnd carries on after it. Until the first hit sets isSuccess, a finished scene also
 * moves the chain; afterwards the blows do. It closes through End or Stop, and both empty the
 * bonus queue.
 */
namespace Game.Fight.Special.MegaPunch;

/// <summary>
/// A chain of blows under armour that keeps the opponent stunned between them. Bonus damage of the boxer's gear is dealt out at
/// random over the blows; none is lost.
/// </summary>
public sealed class MegaPunchNonControlCombo(Character boxer) : MegaPunchHandler(boxer)
{
    readonly Queue<int> _damageRouletteValueList = new();
    /// <summary>
    /// Set to the number of Damage steps when the chain is armed, and lowered by one for each draw
    /// in ProcDamage.
    /// </summary>
    int _damageRouletteCount;
    /// <summary>
    /// _IsStartSequence holds until the first scene is over; _IsDown keeps OnAttackResult from
    /// sending a hit reaction to an opponent who has just gone down.
    /// </summary>
    bool _IsStartSequence, _IsSuperArmor, _IsDown;

    public override bool isNcc => true;
    public override bool dontRestoreBackground => isAttackLeft;
    public override bool isFinishAttack => currentAttackIndex + 1 >= _damageRouletteCount;
    public override bool isSuperArmor => isPlaying && _IsSuperArmor;

    ColorEffect? color => target.sceneObject.Get<ColorEffect>();

    /// <summary>
    /// The answer depends on currentProductionIndex, so it matters whether it is asked before or
    /// after Next.
    /// </summary>
    bool isAttackLeft => Find(MegaPunchProductionType.Action, currentProductionIndex) != null || Find(MegaPunchProductionType.RandomAction, currentProductionIndex) != null;

    public override void Start()
    {
        // Set before base.Start, so that a scene begun in there already finds it in OnPreSeqStart
        // and pauses the fight.
        _IsStartSequence = true;
        base.Start();
        Arm();
    }

    public override void SetHandler(MegaPunchHandler? other)
    {
        base.SetHandler(other);
        _IsStartSequence = true;
        Arm();
    }

    public override void Stop()
    {
        StopColorAnim();
        Reset();
        base.Stop();
    }

    public override void End()
    {
        // Without this, a call while nothing plays would still wipe the commands the boxer has
        // queued.
        if (!isPlaying)
            return;
        base.End();
        StopEffects();
        isProcessingHit = isSuccess = _IsSuperArmor = false;
        Reset();
        target.ClearQueuedCommands();
    }

    /// <summary>To the next blow.</summary>
    public override void Skip()
    {
        // Stands still if the index is already on a blow. With Damage, IfHitSuccess, Action and
        // index 0 it halts at 2; past the last step ElementAtOrDefault gives null, which ends the
        // loop.
        while (productions.ElementAtOrDefault(currentProductionIndex) is { type: not (MegaPunchProductionType.Action or MegaPunchProductionType.RandomAction) })
            currentProductionIndex++;
        Next();
    }

    public override void OnAttackResult(AttackResult result)
    {
        base.OnAttackResult(result);

        // The bell may have ended it: the next round's punches carry nothing on, or the ring would wait for its scene for ever.
        if (!isPlaying || megapunch == null)
            return;
        if (!IsHitter(result))
        {
            // Here the opponent struck: under armour the chain goes on, a real hit or a clinch
            // stops it, and other results change nothing.
            if (result.type == AttackResultType.SuperArmor)
                target.OnSuperArmorHit();
            else if (result.isHitOrMegaPunch || result.isClinch)
                Stop();
            return;
        }

        // The armour falls with the result of the last blow, whether that hit or missed.
        if (!isAttackLeft)
            _IsSuperArmor = false;
        SkillSequenceTimeScaleManager.OnMegapunch(megapunch._SkillID, currentAttackIndex++);
        if (!result.isHitOrMegaPunch)
        {
            if (result.type == AttackResultType.MegaArmor)
                target.OnMegaArmor();
            // Mega armour ends the chain at any blow, a plain miss just at the last one. After an
            // earlier miss nothing moves here; OnAttackHitEnd goes on from there.
            if (result.type == AttackResultType.MegaArmor || !isAttackLeft)
                End();
            return;
        }

        // Done for the first hit alone; later hits find isSuccess already set.
        if (!isSuccess)
        {
            isSuccess = isProcessingHit = true;
            if (GameCamera.available)
                GameCamera.instance.Reset();
        }
        Next();
        // Asked after Next, because OnHitDown may have run by then, and a hit reaction would
        // disturb the scene of the fall.
        if (!_IsDown)
            ProcGetHit();
    }

    public override void OnHitDown(Character downer)
    {
        if (IsHitter(downer))
            return;
        _IsDown = true;
        BoxerRecords.Add(NewReplayEventType.SetGroggyAnimation, downer, false);
        SequenceManager.instance.Stop();
        SequenceManager.instance.Play(megapunch?._DownSeqName ?? "", target, opponent, 0, SequenceManager.DefaultPlaybackRate, PlayMode.StopAll, null);
        End();
    }

    public override void OnAttackHitEnd()
    {
        if (!isPlaying)
            return;
        // Before the first hit the steps up to the next blow are passed over, so a missed opening
        // blow deals no damage. When the chain is finished, OnAttackEnd closes it instead.
        if (!isSuccess)
            Skip();
        else if (!isFinished)
            Next();
    }

    public override void OnAttackEnd()
    {
        // The scene of the last blow ends with it.
        if (isPlaying && isSuccess && isFinished && IsSequenceRunning)
            OnSeqFinished(null);
    }

    /// <summary>Goes through the boxer's own command handling, so that a combination flows.</summary>
    protected override void PlayAction(string name)
    {
        isAttacking = true;
        target.SystemCommand(CommandID.CustomAttack, name);
        Punches.OnMegaPunchCloseHitCheck(target);
        if (!GameManager.rounding)
            BoxerRecords.Add(NewReplayEventType.WaitForSeconds, target.hitBeginDelay);
    }

    /// <summary>A bonus falls to this blow as likely as to any other that is left.</summary>
    protected override void ProcDamage(string text)
    {
        var bonus = 0;
        if (isSuccess && _damageRouletteValueList.Count > 0)
        {
            // With 4 steps and 2 bonuses left, a draw of 0 or 1 out of 0 to 3 wins: 2 in 4. After
            // a win it is 1 in 3. Once the bonuses equal the steps left, every draw wins, provided
            // Range leaves out its upper bound.
            var left = _damageRouletteCount--;
            if ((left > 0 ? RandomSource.main.Range(0, left) : 0) < _damageRouletteValueList.Count)
                bonus = _damageRouletteValueList.Dequeue();
        }
        Damage_(text, bonus);
    }

    protected override void OnPreSeqStart() => StopTheFight(pause: _IsStartSequence || isSuccess);

    protected override void OnSeqFinished(Timeline? sequence)
    {
        if (!isPlaying)
            return;
        playingSequenceName = "";
        EndSkippable();
        // A stunned opponent was held with the fight, so his stun has to run on before the fight
        // resumes.
        if (opponent is { isGroggy: true } stunned)
            stunned.GroggyResume();
        else if (opponent is { isBossGroggy: true } boss)
            boss.BossGroggyResume();

        // Reads as opening scene, or success and finished. It must come before the flag is cleared
        // in the next line.
        Punches.OnMegaPunchSeqEnd(target, ncc: true, resume: _IsStartSequence || isSuccess && isFinished);
        _IsStartSequence = false;
        if (isFinished)
        {
            StopEffects();
            End();
        }
        else if (!isSuccess)
            Next();
    }

    protected override IEnumerator DelayedPostSeq()
    {
        // The flags are read after the frame has ended, so the entry follows the state at that
        // time.
        yield return WaitFor.FrameEnd;
        if (isSuccess)
            BoxerRecords.Add(NewReplayEventType.WaitForSeconds, target.lastAttackEndDuration);
        else if (_IsStartSequence)
        {
            NewReplayManager.ChangeLastSequenceResume(true);
            BoxerRecords.Add(NewReplayEventType.SyncTime);
            BoxerRecords.Add(NewReplayEventType.Pause);
        }
        else
            BoxerRecords.Add(NewReplayEventType.SyncTime);
    }

    void Arm()
    {
        (_IsSuperArmor, _IsDown) = (true, false);
        PlayColorAnim();
        SetRouletteValues();
    }

    void SetRouletteValues()
    {
        // Each key is also the number of blows that get its value: keys 2 and 3 give five entries,
        // two with the value for 2 and then three with the value for 3.
        _damageRouletteValueList.Clear();
        foreach (var count in target.OptionKeys(GearOptionType.MEGAPUNCH_NCC_DMGUP))
            for (var i = 0; i < count; i++)
                _damageRouletteValueList.Enqueue((int)target.Option(GearOptionType.MEGAPUNCH_NCC_DMGUP, count));
        _damageRouletteCount = Count(MegaPunchProductionType.Damage);
    }

    /// <summary>Opponent between two blows, and after the last.</summary>
    void ProcGetHit()
    {
        if (opponent is not { } other)
            return;
        var goesOn = isAttackLeft;
        if (goesOn)
        {
            other.GetHit(target, false);
            other.GroggyForce();
        }
        else
        {
            // The reaction lasts for the rest of the blow: an end at 12.5 with the clock at 12.2
            // gives 0.3, and an end already past gives 0.
            other.GetHit(target, false, Math.Max(0, target.attackEndTime - Clock.time));
            other.GroggyStop();
        }
        BoxerRecords.Add(NewReplayEventType.SetGroggyAnimation, other, goesOn);
    }

    void Reset()
    {
        _damageRouletteValueList.Clear();
        _damageRouletteCount = 0;
    }

    void StopEffects()
    {
        RestoreBackground(force: false);
        DestroyEffects();
        StopColorAnim();
    }

    void PlayColorAnim() => Tint(Constants.instance._RageColorStart, Constants.instance._RageColorEnd);

    void StopColorAnim() => color?.Restore(Constants.instance._RageColorFadeout);

    /// <summary>There and back, until it is stopped.</summary>
    void OnFinishColorAnim()
    {
        // Tint hands this method on as its finish callback, so each fade starts the next one.
        var (start, end) = (Constants.instance._RageColorStart, Constants.instance._RageColorEnd);
        if (color?.current == end)
            Tint(end, start);
        else
            Tint(start, end);
    }

    void Tint(Color from, Color to) => color?.Play(from, to, Constants.instance._RageColorDuration, OnFinishColorAnim, realtime: false);
}
