namespace Game.Fight.Boxer;

/// <summary>A computer's boxer gets up a few times in a match, and later each time.</summary>
public sealed class AiDownRecoverySystem(Character boxer) : DownRecoverySystem(boxer)
{
    protected override bool IsExhausted => !HasStrength;

    protected override void Prepare()
    {
        UseStrength();
        var row = Row;
        HpReducePercent = row.ReduceHp;
        var time = RandomSource.main.Range(row.TimeMin, row.TimeMax) + (row.TimePenalty * Math.Max(0, target.GetDownCount() - 1));
        recoveryTime = Math.Clamp((int)MathF.Round(time), 0, 10);
    }
}
