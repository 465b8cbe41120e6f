namespace Rules.Fight;

/// <summary>What the older replays record. The numbers stand in stored replays.</summary>
public enum ACTION_TYPE
{
    IDLE = 0, ATTACK, CUSTOM_ATTACK, SKILL, BLOCK, EVADE, MEGAPUNCH, MEGAPUNCH_END, BUFF, GROGGY,
    GROGGY_END = 10, CLINCH, DOWN, WAKE_UP, BREAK_TIME_SELECTION, BREAK_TIME_PASS, GAME_ROUND_END, GAME_RESULT, HIT, ATTACK_RESULT,
    SYNC_STAT = 20, BUFF_CHARGE,
}
