namespace Game.Fight.Boxer;

/// <summary>A computer's boxer gets up a few times in a match, and later each time.</summary>
public sealed class AiDownRecoverySystem(Character boxer) : DownRecoverySystem(boxer)
{
    int _left;

    /// <summary>How he gets up; his AI sets it.</summary>
    public DownRecoveryPlan plan { get; set; } = new();

    protected override bool IsExhausted => _left <= 0;

    public override void Reset()
    {
        base.Reset();
        _left = RandomSource.main.Range(plan.CountMin, plan.CountMax + 1);
    }

    protected override void Prepare()
    {
        _left--;
        HpReducePercent = plan.ReduceHp;
        var time = RandomSource.main.Range(plan.TimeMin, plan.TimeMax) + (plan.TimePenalty * Math.Max(0, target.GetDownCount() - 1));
        recoveryTime = Math.Clamp((int)MathF.Round(time), 0, 10);
    }
}

/// <summary>From what the recoveries of a boxer are drawn: how many, and at which count.</summary>
public sealed record DownRecoveryPlan(
    int CountMin = 1, int CountMax = 2, float TimeMin = 2.45f, float TimeMax = 3.95f, float TimePenalty = 0.75f, float ReduceHp = 10);
