namespace Rules.Matches.Knockout;

/// <summary>On a day of the week some boxers are in better form in the knock-out.</summary>
public sealed class KnockoutBuffData
{
    public enum BuffType
    {
        Invalid = 0, PLAYER_ATT, PLAYER_DEF, PLAYER_RECOVERY, PLAYER_SPEED, PLAYER_REPLEX,
    }

    /// <summary>From 0 for Sunday on.</summary>
    [Column("DayOfWeek")] public int dayOfWeek;

    [Column("BuffKind")] public BuffType buffKind;

    /// <summary>Percent.</summary>
    [Column("BuffValue")] public float buffValue;
    [Column("BuffDesc")] public string buffDesc = "";

    /// <summary>Whom it helps.</summary>
    [Column("CharDefendency")] public List<int> charDefendency = [];

    /// <summary>The stats that it raises.</summary>
    public StatType[] Stats => buffKind switch
    {
        BuffType.PLAYER_ATT => [StatType.POWER_JAB, StatType.POWER_HOOK, StatType.POWER_UPPERCUT],
        BuffType.PLAYER_DEF => [StatType.RESIST_JAB, StatType.RESIST_HOOK, StatType.RESIST_UPPERCUT],
        BuffType.PLAYER_RECOVERY => [StatType.RECOVERY],
        BuffType.PLAYER_SPEED => [StatType.SPEED_JAB, StatType.SPEED_HOOK, StatType.SPEED_UPPERCUT],
        BuffType.PLAYER_REPLEX => [StatType.COMBINATION_JAB, StatType.COMBINATION_HOOK, StatType.COMBINATION_UPPERCUT],
        _ => [],
    };
}

/// <summary>The form of the days.</summary>
public sealed class KnockoutBuffContainer : TableContainer
{
    [Rows("KnockoutBuff")] public List<KnockoutBuffData> buffDatas = [];
}

/// <summary>Who is in good form today.</summary>
public sealed class KnockoutBuffTable : BaseTable<int, KnockoutBuffData, KnockoutBuffContainer, KnockoutBuffTable>
{
    public KnockoutBuffData? GetBuff(int dayOfWeek, int characterId) => Get(dayOfWeek) is { } buff && buff.charDefendency.Contains(characterId) ? buff : null;

    protected override bool Build(StringBuilder message, KnockoutBuffContainer container, bool checkValidity)
    {
        foreach (var buff in container.buffDatas)
            Items[buff.dayOfWeek] = buff;
        return Succeed(message, Items.Count);
    }
}
