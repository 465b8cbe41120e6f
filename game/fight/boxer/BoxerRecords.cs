namespace Game.Fight.Boxer;

/// <summary>What boxers and rounds write into the record of a match. Outside a match nothing is written.</summary>
static class BoxerRecords
{
    /// <param name="arguments">Those of the event's class, with the boxer in place of his side.</param>
    public static void Add(NewReplayEventType type, params ReadOnlySpan<object?> arguments)
    {
        if (NewReplayManager.isWriting)
            NewReplayManager.Record(NewReplayEvent.Make(type, Now, arguments));
    }

    /// <summary>Whole milliseconds: a replay shows frames, and each digit is written some thousand times.</summary>
    public static float Now => MathF.Floor(GameTime.totalTime * 1000) / 1000;

    /// <summary>A value that goes on changing at a rate until the next entry.</summary>
    public static void Gauge(NewReplayEventType type, Character boxer, float rate, float value = 0)
    {
        var speed = MathF.Abs(rate);
        switch (type)
        {
            case NewReplayEventType.UpdateRageState:
                Add(type, boxer, rate > 0 ? ReplayGaugeState.Increase : rate < 0 ? ReplayGaugeState.Decrease : ReplayGaugeState.Idle, speed, value);
                break;
            case NewReplayEventType.UpdateDamageRecoveryState:
                Add(type, boxer, rate > 0 ? ReplayRecoveryState.Active : ReplayRecoveryState.Inactive, speed);
                break;
            default:
                Add(type, boxer, rate > 0 ? ReplayDownState.Increase : rate < 0 ? ReplayDownState.Decrease : ReplayDownState.Idle, speed);
                break;
        }
    }

    /// <summary>Takes back the last entry of a type: something better stands for it.</summary>
    public static void RemoveLast(NewReplayEventType type)
    {
        if (NewReplayManager.isWriting)
            NewReplayManager.instance.RemoveLastRecordOfType(type);
    }

    /// <summary>A replay shows the whole walk to the ring by its name, so the cut-scene that just began needs no entry.</summary>
    /// <param name="walker">None for the hall itself.</param>
    public static void SetIntro(Character? walker, string sequence)
    {
        if (!NewReplayManager.isWriting)
            return;

        RemoveLast(NewReplayEventType.PlaySequence);
        if (walker == null)
            NewReplayManager.instance.SetStageIntro(sequence);
        else if (GameManager.IsPlayer(walker))
            NewReplayManager.instance.SetIntroPlayerName(sequence);
        else
            NewReplayManager.instance.SetIntroNpcName(sequence);
    }

    /// <summary>What a knock-down costs.</summary>
    public static void Deduction(Character boxer, float loss) => Add(NewReplayEventType.UpdateDownRecoveryState, boxer, ReplayDownState.Deduction, loss);

    public static void Health(Character boxer)
    {
        Add(NewReplayEventType.SyncHPDP, boxer, Tenths(boxer.curHP), Tenths(boxer.curDP));
        boxer.OnHealthRecorded();

        // Upwards: whoever has nothing left lies on the canvas.
        static float Tenths(float points) => MathF.Ceiling(points * 10) / 10;
    }

    public static void Shield(Character boxer) => Add(NewReplayEventType.SyncShield, boxer, boxer.curShield);
}
