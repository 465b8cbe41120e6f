namespace Game.Fight.Special.MegaPunch;

/// <summary>A mega punch whose blows are judged: a hit carries it on, a miss ends it or skips ahead.</summary>
public sealed class MegaPunchNonControl(Character boxer) : MegaPunchHandler(boxer)
{
    public override void OnAttackResult(AttackResult result)
    {
        base.OnAttackResult(result);

        // The bell may have ended it: the next round's punches carry nothing on, or the ring would wait for its scene for ever.
        if (!isPlaying || megapunch == null)
            return;
        if (IsHitter(result))
            JudgeOwn(result);
        else if (result.type == AttackResultType.SuperArmor)
            target.OnSuperArmorHit();
        else if (result.isHitOrMegaPunch || result.isClinch)
            Stop();
    }

    /// <summary>To the next step that asks whether the blow has landed.</summary>
    public override void Skip()
    {
        while (productions.ElementAtOrDefault(currentProductionIndex) is { type: not MegaPunchProductionType.IfHitSuccess })
            currentProductionIndex++;
        Next();
    }

    public override void OnHitDown(Character downer)
    {
        if (IsHitter(downer))
            return;
        target.OnMegaPunchHitDown();
        SequenceManager.instance.Stop();
        SequenceManager.instance.Play(megapunch?._DownSeqName ?? "", target, opponent, 0, SequenceManager.DefaultPlaybackRate, PlayMode.StopAll, null);
        End();
    }

    public override void End()
    {
        if (!isPlaying)
            return;
        isProcessingHit = false;
        IdleBoxers();
        base.End();
        isSuccess = target.isHitOnCounter = false;
    }

    protected override void OnSeqFinished(Timeline? sequence)
    {
        if (GameManager.playing)
            base.OnSeqFinished(sequence);
    }

    void JudgeOwn(in AttackResult result)
    {
        if (target.curAttack is not { type: not AttackType.Invalid })
        {
            Next();
            return;
        }
        if (result.type == AttackResultType.MegaArmor)
            result.target.OnMegaArmor();
        if (!result.isHitOrMegaPunch)
        {
            if (_skipWhenMiss)
                Skip();
            else
            {
                Stop();
                End();      // a counter stance refuses to stop
            }
            return;
        }

        isAttacking = false;
        isSuccess = isProcessingHit = true;
        if (GameCamera.available)
            GameCamera.instance.Reset();
        result.target.GetHit(target, false);
        result.target.GroggyStop();
        SkillSequenceTimeScaleManager.OnMegapunch(megapunch!._SkillID, currentAttackIndex++);
        Next();
    }
}
