namespace Game.Fight.Boxer;

/// <summary>What a computer's corner does with the break: it weighs health, rage and going straight on.</summary>
public static class NpcBreakTimeFunctionDetermined
{
    static BreakTimeData? _row;

    /// <summary>Holds for this match in place of the row of the boxer's own way to fight; none lifts that.</summary>
    public static void Set(BreakTimeData? row) => _row = row;

    public static BreakTimeSelectionEnum Choose(Character boxer)
    {
        if ((_row ?? AiTable.GetBreakTimeData(RowOf(boxer))) is not { } row)
            return BreakTimeSelectionEnum.None;

        var (hp, rage, next) = (row.weightHP, row.weightRage, row.weightNextRound);
        if (Npc.breakTimeAction is var habit && habit.Health + habit.Rage > 0)
            (hp, rage) = ((hp + rage) * habit.Health / (habit.Health + habit.Rage), (hp + rage) * habit.Rage / (habit.Health + habit.Rage));
        if (boxer.normalizeHP * 100 <= row.retroFit1_Value)
            hp += row.retroFit1_Growth;
        if (boxer.opponent is { } other && other.normalizeHP * 100 <= row.retroFit3_Value)
            next += row.retroFit3_Growth;
        if (boxer.normalizeHP * 100 >= row.case2 || boxer.curDP * 100 <= row.case3 * boxer.curHP
            || boxer.gameResultAttribute.BreakTimeHpRecoverCount >= row.case6)
            hp = 0;
        if (boxer.rageGauge * 100 >= row.case4)
            rage = 0;

        return RandomSource.main.GetRandomWeightedIndex([hp, rage, next]) switch
        {
            0 => BreakTimeSelectionEnum.KoHealthRecovery,
            1 => BreakTimeSelectionEnum.RageGauseRise,
            _ => BreakTimeSelectionEnum.None,
        };
    }

    static int RowOf(Character boxer) => AiManager.available ? AiManager.instance.FindAgent(boxer)?.newData?.breakTimeId ?? 0 : 0;
}
