namespace Game.Fight.Boxer;

/// <summary>A computer's boxer gets up a few times in a match, and later each time.</summary>
public sealed class AiDownRecoverySystem(Character boxer) : DownRecoverySystem(boxer)
{
    static readonly DownRecoveryData _usual = new() { CountMin = 1, CountMax = 2, TimeMin = 2.45f, TimeMax = 3.95f, TimePenalty = 0.75f, ReduceHp = 10 };

    /// <summary>Drawn at his first fall, when it is known how he fights.</summary>
    int? _left;

    protected override bool IsExhausted => (_left ??= RandomSource.main.Range(Row.CountMin, Row.CountMax + 1)) <= 0;

    DownRecoveryData Row
    {
        get
        {
            var own = AiManager.available ? AiManager.instance.FindAgent(target)?.newData?.downRecoveryId ?? 0 : 0;
            return AiTable.GetDownRecoveryData(own) ?? AiTable.GetDownRecoveryData(AiTable.Instance.GetHandlerValue<int>("DefaultDownRecoveryId")) ?? _usual;
        }
    }

    public override void Reset()
    {
        base.Reset();
        _left = null;
    }

    protected override void Prepare()
    {
        _left--;
        var row = Row;
        HpReducePercent = row.ReduceHp;
        var time = RandomSource.main.Range(row.TimeMin, row.TimeMax) + (row.TimePenalty * Math.Max(0, target.GetDownCount() - 1));
        recoveryTime = Math.Clamp((int)MathF.Round(time), 0, 10);
    }
}
