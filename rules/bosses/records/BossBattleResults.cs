namespace Rules.Bosses.Records;

/// <summary>A boxer who was in the line-up, and what he wore.</summary>
public class BossBattleCharacterInfo
{
    [JsonAttrib] public int id;
    [JsonAttrib] public int glove_id_main;
    [JsonAttrib] public int glove_id_01;
    [JsonAttrib] public int glove_id_02;
    [JsonAttrib] public int armor_id_01;
    [JsonAttrib] public int armor_id_02;

    /// <summary>His power.</summary>
    [JsonAttrib] public int bp;
}

/// <summary>What the player's boxers did together against bosses.</summary>
public abstract class BossResultAnalytics
{
    [JsonAttrib] public int STAGE { get; set; }
    [JsonAttrib(Name = "WINNER")] public eWinnerType Winner { get; set; }
    [JsonAttrib] public int DP_DAMAGE { get; set; }
    [JsonAttrib] public int DP_RECEIVE_DAMAGE { get; set; }
    [JsonAttrib] public int MEGA_DAMAGE { get; set; }
    [JsonAttrib] public int EVADE_HOOK { get; set; }
    [JsonAttrib] public int EVADE_UPPER { get; set; }
    [JsonAttrib] public int EVADE_CLINCH { get; set; }
    [JsonAttrib] public int QTE_SCORE { get; set; }

    /// <summary>Seconds on the clock of the rounds.</summary>
    [JsonAttrib] public int PLAY_TIME { get; set; }
    [JsonAttrib] public int DOWN_CHARACTER_COUNT { get; set; }
    [JsonAttrib] public int BOSS_DOWN_COUNT { get; set; }

    public bool isPlayerWin => Winner == eWinnerType.PLAYER;
}

/// <summary>A fight in an event.</summary>
public sealed class BossBattleResultAnalytics : BossResultAnalytics
{
    [JsonAttrib(Name = "EVENT_IDX")] public int Event_idx { get; set; }

    /// <summary>An empty place has no record.</summary>
    [JsonAttrib(Name = "BossBattleCharacterInfo")] public BossBattleCharacterInfo?[] BossBattleCharacterInfoList { get; set; } = [];
}

/// <summary>The same against the boss of a clan.</summary>
public sealed class ClanBossBattleCharacter : BossBattleCharacterInfo;

/// <summary>A fight against the boss of a clan.</summary>
public sealed class ClanBossBattleResultAnalytics : BossResultAnalytics
{
    [JsonAttrib(Name = "BOSSIDX")] public int BOSS_IDX { get; set; }

    /// <summary>What it took of his health.</summary>
    [JsonAttrib] public long BOSS_DEC_HP { get; set; }
    [JsonAttrib] public bool IS_BREAK { get; set; }
    [JsonAttrib(Name = "CLANBOSS_CHARACTERLIST")] public ClanBossBattleCharacter?[] ClanBossCharacterList { get; set; } = [];
}
