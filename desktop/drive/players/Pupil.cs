using Engine;

namespace Desktop;

/// <summary>Does in a drill what the coach asks for, and sees everything late.</summary>
sealed class Pupil(int seed, float late) : Fingers(seed, late)
{
    /// <summary>Seconds from a punch to the next, and until a tired boxer has his breath again.</summary>
    const float Pause = 0.45f, Rest = 1.5f;

    /// <summary>A dodge that comes sooner before the punch is over too soon.</summary>
    const float Early = 0.3f;

    readonly Queue<(float time, SideType side)> _coming = new();
    bool _strikes;

    protected override void Look()
    {
        var strikes = Him is { curState: BoxerState.Attack, attackState: AttackState.Begin };
        if (strikes && !_strikes)
            _coming.Enqueue((Now + Late + Between(-0.05f, 0.05f), Him.curSide));
        _strikes = strikes;
    }

    protected override void Play()
    {
        if (GameManager.GetGameMode<TrainingStageMode>() is not { trainingStageRoundPause: false, _curStagePhase: { } task })
            return;

        // Whoever leans away at once is back when a slow fist comes.
        var isDodging = task.MissionType == TrainingStageMissionType.EvasiveAttack_Evade;
        var sees = _coming.TryPeek(out var punch) && punch.time <= Now && !(isDodging && Him.hitBeginTime - Now > Early);
        if (sees)
            _coming.Dequeue();
        if (sees && isDodging)
            Press(punch.side == SideType.Left ? CommandID.Evade_R : CommandID.Evade_L, Pause);
        if (IsBusy)
            return;
        switch (task.MissionType)
        {
            case TrainingStageMissionType.AttackCounter_Hook_Upper: if (sees) Press(Either(CommandID.Hook_L), Pause); break;
            case TrainingStageMissionType.TimeAttack_Jab: Strike(CommandID.Jab_L, Pause / 2); break;
            case TrainingStageMissionType.TimeAttack_Upper: Strike(CommandID.Uppercut_L, Pause); break;
            case TrainingStageMissionType.EvasiveAttack_Evade: Strike(CommandID.Hook_L, Rest); break;
            default: Strike(CommandID.Hook_L, Pause); break;
        }
    }

    void Strike(CommandID left, float pause)
    {
        if (Me.curState != BoxerState.Idle)
            return;
        if (Me.staminaGauge < 0.1f)
            Wait(Rest);
        else
            Press(Either(left), pause);
    }
}
