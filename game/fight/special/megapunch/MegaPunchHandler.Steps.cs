namespace Game.Fight.Special.MegaPunch;

using static MegaPunchProductionType;

public abstract partial class MegaPunchHandler
{
    /// <summary>Takes the next step.</summary>
    protected void Next()
    {
        while (megapunch != null)
        {
            var steps = Options.MegaPunchSkip && megapunch._SimplificationProductionInfos is { Length: > 0 } simple ? simple : productions;
            if (isFinished || currentProductionIndex >= steps.Length)
            {
                End();
                return;
            }

            if (steps[currentProductionIndex++] is not { } step)
                return;
            if (step.type != DestroyEffect)
            {
                Take(step.type, step.productionName);
                return;
            }
            DestroyEffects();
        }
    }

    void Take(MegaPunchProductionType type, string name)
    {
        switch (type)
        {
            case Sequence: PlaySequence(name); break;
            case RandomSequence: PlayRandomSequence(name); break;
            case SkippableSequence: PlaySkippableSequence(name); break;
            case Action: PlayAction(name); break;
            case RandomAction: PlayRandomAction(name); break;
            case ForceHitAction: PlayForceHitAction(name); break;
            case CounterAction: ProcCounterAction(name, isIncludeMegapunch: true); break;
            case CounterActionExceptMegapunch: ProcCounterAction(name, isIncludeMegapunch: false); break;
            case OpponentSequenceSkip: SkipOpponentSequence(false); break;
            case Damage: ProcDamage(name); break;
            case Message: ProcMessage(name); break;
            case MegaPunchProductionType.RestoreBackground: ProcRestoreBackground(); break;
            case Effect: ProcCreateEffect(name); break;
            case MegaPunchProductionType.EffectDecisionOpponentMegapunch: ProcDecisionEffect(name); break;
            case ChangeType: ProcChangeHandler(name); break;
            case IfHitSuccess: ProcIfHitSuccess(name); break;
            case SkipWhenMiss: ProcSkipWhenMiss(name); break;
            case ChangeExecutingSkill: ProcChangeExecutingSkill(name); break;
            case MegaPunchProductionType.OpponentStateReset: OpponentStateReset(); break;
            case MegaPunchProductionType.OpponentSkipCommand: OpponentSkipCommand(); break;
            case ControlBGM: ProcControlBGM(name); break;
        }
    }

    protected virtual void PlayAction(string name) => Attack(name, null);

    protected virtual void PlayForceHitAction(string name)
    {
        opponent?.IsLockedEvade = true;
        Attack(name, static () => Log.Info("A forced blow of a mega punch is over"));
    }

    /// <summary>On the side that the scene before it has shown.</summary>
    void PlayRandomAction(string prefix)
    {
        var isLeft = isRandomSequence ?? DrawSide();
        isRandomSequence = null;
        PlayAction($"{prefix}_{(isLeft ? "L" : "R")}");
    }

    protected virtual void ProcDamage(string text) => Damage_(text, 0);

    /// <param name="bonus">Added to the blow.</param>
    protected void Damage_(string text, int bonus)
    {
        if (!isSuccess)
        {
            Next();
            return;
        }
        var isLast = Find(Damage, currentProductionIndex) == null;
        Punches.ProcMegaPunchDamage(boxer, RateOf(text), downCheck: isLast, addDamage: bonus);
        if (isLast && GameManager.isSomeoneDown)
            RestoreBackground(force: true);
        else
            Next();
    }

    protected virtual void ProcMessage(string name)
    {
        if (name.Length > 0)
            GameManager.instance.sceneObject.Send(name);
        Next();
    }

    protected virtual void ProcRestoreBackground()
    {
        RestoreBackground(force: GameManager.megapunchHitter == boxer);
        Next();
    }

    protected virtual void ProcCreateEffect(string name)
    {
        CreateEffect(name);
        Next();
    }

    void ProcDecisionEffect(string name)
    {
        EffectDecisionOpponentMegapunch = name;
        ProcCreateEffect(name);
    }

    protected virtual void ProcChangeHandler(string name)
    {
        if (Enum.TryParse<MegaPunchType>(name, out var type) && type.ToString() == name && boxer.skillSystem is { } skills)
        {
            skills.ChangeMegapunchHandler(type);
            skills.MegaPunchForceNext();
        }
        else
            Next();
    }

    /// <summary>Runs one of the handler's own operations; it carries the move on, or ends it.</summary>
    protected virtual void ProcIfHitSuccess(string name)
    {
        if (!isSuccess || name.Length == 0 || OperationOf(name) is not { } operation)
        {
            Next();
            return;
        }
        try
        {
            operation.Invoke(this, null);
        }
        catch (TargetInvocationException fault)
        {
            Log.Error($"{megapunch}: {name}", fault.InnerException ?? fault);
            Next();
        }
    }

    protected virtual void ProcSkipWhenMiss(string text)
    {
        _skipWhenMiss = CommonLogicFunc.TransformBooleanStringToBoolType(text);
        Next();
    }

    void ProcChangeExecutingSkill(string text)
    {
        if (int.TryParse(text, CultureInfo.InvariantCulture, out var id) && SkillTable.Instance.Get(id) is { } row)
            boxer.skillSystem?.ChangeExecutingMegaPunch(id, row);
        Next();
    }

    void OpponentStateReset()
    {
        if (opponent is { isGroggy: false } other)
            other.Idle();
        Next();
    }

    void OpponentSkipCommand()
    {
        opponent?.IsSkipCommand = true;
        Next();
    }

    void ProcControlBGM(string text)
    {
        if (text.Equals("on", StringComparison.OrdinalIgnoreCase))
            Sounds.Resume("BGM");
        else
            Sounds.Pause("BGM");
        Next();
    }

    void Attack(string name, Action? onNext) => Strike(name, attack => boxer.Attack(attack, false, onNext));

    void Strike(string name, Action<AttackAttribute> begin)
    {
        if (AttackAttributeTable.GetAttack(name) is not { } attack)
        {
            // A row that nobody wrote would leave both boxers waiting for ever.
            Log.Error($"{megapunch}: there is no attack {name}");
            End();
            return;
        }
        boxer.Idle();
        isAttacking = true;
        begin(attack);
        Punches.OnMegaPunchCloseHitCheck(boxer);
    }

    /// <summary>Empty is 1; what is no number is 0.</summary>
    protected static float RateOf(string text) =>
        text.Length == 0 ? 1 : float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var rate) ? rate : 0;

    static bool DrawSide() => RandomSource.main.Range(0, 100) > 50;

    static MethodInfo? OperationOf(string name) => typeof(MegaPunchHandler).GetMethod(
        name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []);
}
