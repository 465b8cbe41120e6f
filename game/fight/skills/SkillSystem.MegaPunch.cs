using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills;

public sealed partial class SkillSystem              // SkillSystem.MegaPunch.cs: the mega punch that runs, and what is asked of it
{
    readonly MegaPunchHandler[] megapunchHandlers;

    /// <summary>Runs the boxer's mega punch; none between them.</summary>
    public MegaPunchHandler? MegaPunchHandler { get; private set; }

    public BaseSkillItem? megapunchSkill { get; private set; }

    public bool hasMegaPunch => megapunchSkill?.data != null;

    public bool isPlayingMegaPunch => MegaPunchHandler is { isPlaying: true };

    public bool isAttackingMegaPunch => MegaPunchHandler is { isAttacking: true };

    public bool IsMegaPunchCriticalHit => MegaPunchHandler is { IsCriticalAttack: true };

    /// <summary>It only changes the boxer.</summary>
    public bool isBuffTypeMegaPunch => MegaPunchHandler is { megapunchType: MegaPunchType.Buff };

    public bool blockCommands => MegaPunchHandler is { blockCommands: true };

    public bool dontRestoreBackground => MegaPunchHandler is { dontRestoreBackground: true };

    public float MegapunchStartTime => MegaPunchHandler?.megaPunchStartTime ?? 0;

    public float superArmorTime => MegaPunchHandler?.superArmorTime ?? 0;

    public float superArmorLeftTime => MegaPunchHandler?.superArmorLeftTime ?? 0;

    public float shieldValue => MegaPunchHandler?.shieldValue ?? 0;

    public float shieldLeftValue => MegaPunchHandler?.shieldLeftValue ?? 0;

    /// <summary>Starts the boxer's mega punch. False when it can't start.</summary>
    public bool ExecuteMegaPunchSkill()
    {
        if (megapunchSkill?.data == null || AttackAttributeTable.GetMegaPunchAttribute(megapunchSkill.Skill_ID) is not { } attribute)
            return false;

        if (GameManager.GetOpponent(_target) is { isHitOnCounter: true })
        {
            MegaPunchHandler = null;
            return false;
        }

        // The opponent was quicker. With a mega punch that never begins, gear would answer each plain hit as if it were one.
        var handler = megapunchHandlers[(int)attribute.megaPunchType];
        if (handler.IsOpponentUseMegaPunchPlaying())
            return false;

        _target.ClearQueuedCommands();
        MegaPunchHandler = handler;
        MegaPunchHandler.Init(attribute);
        ExecuteBuff(GearOptionType.APPLY_BUFF_ON_MEGAPUNCH_CAST);
        MegaPunchHandler.Start();
        return true;
    }

    /// <summary>Another kind of mega punch goes on where this one is.</summary>
    public void ChangeMegapunchHandler(MegaPunchType type)
    {
        if (MegaPunchHandler is not { } running || running.megapunchType == type)
            return;

        var next = megapunchHandlers[(int)type];
        next.SetHandler(running);
        running.Init(null);
        MegaPunchHandler = next;
    }

    /// <summary>The move goes on as another mega punch of the same level.</summary>
    public void ChangeExecutingMegaPunch(int skillId, SkillItemData row)
    {
        if (megapunchSkill is not MegaPunchSkillItem held)
            return;
        var skill = new MegaPunchSkillItem();
        skill.Set(skillId, held.Level, held.MaxLevel);
        ResetSkillExecute();
        SetExecutingSkill(skill, row);
    }

    public void MegaPunchForceNext() => MegaPunchHandler?.ForceNext();

    public void SetMegaPunchCritical(bool isCritical) => MegaPunchHandler?.IsCriticalAttack = isCritical;

    public void EndMegaPunch() => MegaPunchHandler?.End();

    public void StopMegaPunch() => MegaPunchHandler?.Stop();

    public void ForceStopMegaPunch()
    {
        foreach (var handler in megapunchHandlers)
            handler.ForceStopMegaPunch();
    }

    public override void OnMegaPunchEnd(Character sender)
    {
        if (sender != _target)
            return;

        ResetSkillExecute();
        MegaPunchHandler = null;
        vipOptionSystem.Finish(VIPOptionSystem.abilityType.megaPunch);
    }

    public override void OnMegaPunchStop(Character sender) => OnMegaPunchEnd(sender);

    public override void OnAttackHitEnd() => MegaPunchHandler?.OnAttackHitEnd();

    public override void OnAttackEnd() => MegaPunchHandler?.OnAttackEnd();

    /// <summary>In the order of <see cref="MegaPunchType"/>.</summary>
    MegaPunchHandler[] InitMegaPunchHandlers() =>
        [new MegaPunchControl(_target), new MegaPunchNonControl(_target), new MegaPunchBuff(_target), new MegaPunchNonControlCombo(_target)];
}
