namespace Game.Features.Matches.Rival;

public sealed partial class RivalLeagueManager        // RivalLeagueManager.Keys.cs: names of what travels between the program and its server
{
    internal const string
        INPUT_KEY_SET_CHARACTER_ID_LIST = "SET_CHARACTER_ID_LIST",
        INPUT_KEY_TARGET_ID = "TARGET_ID",
        INPUT_KEY_USE_CHARACTER_ID = "USE_CHARACTER_ID",
        INPUT_KEY_MATCH_ANALYTICS = "RIVALMATCH_RESULT",
        INPUT_KEY_USER_BATTLE_POINT = "USER_BATTLE_POINT",
        INPUT_KEY_NPC_BATTLE_POINT = "NPC_BATTLE_POINT";

    internal const string
        OUTPUT_KEY_RIVAL_PLAYER_DATA = "RIVAL_PLAYER_DATA",
        OUTPUT_KEY_RIVAL_SCHEDULE = "RIVAL_SCHEDULE",
        OUTPUT_KEY_CHANGE_WEEKIDX = "CHANGE_WEEKIDX",
        OUTPUT_KEY_CONSUME_RESULT = "CONSUME_RESULT",
        OUTPUT_KEY_MATCH_DATA = "MATCH_DATA";

    /// <summary>The cycle that runs and the best one, their boxers and rivals, and the group.</summary>
    internal const string
        OUTPUT_KEY_RIVAL_BATTLE_DATA_LIST = "RIVAL_BATTLE_DATA_LIST",
        OUTPUT_KEY_RIVAL_BATTLE_DATA_BEST_LIST = "RIVAL_BATTLE_DATA_BEST_LIST",
        OUTPUT_KEY_RIVAL_SET_CHARACTER_DATA_LIST = "RIVAL_SET_CHARACTER_DATA_LIST",
        OUTPUT_KEY_RIVAL_BOT_DATA_LIST = "RIVAL_BOT_DATA_LIST",
        OUTPUT_KEY_RIVAL_RANK_DATA_LIST = "RIVAL_RANK_DATA_LIST";

    /// <summary>What a match scored, and whether its victories earned something.</summary>
    internal const string OUTPUT_KEY_RESULT_SCORE_DATA = "RESULT_SCORE_DATA", OUTPUT_KEY_WIN_REWARD_RECEIVE = "RIVAL_WIN_REWARD_ID";

    /// <summary>How the last season ended.</summary>
    internal const string
        OUTPUT_KEY_IS_SHOW = "IS_SHOW",
        OUTPUT_KEY_PREV_RANKING = "PREV_RANKING",
        OUTPUT_KEY_MY_RANK = "MY_RANK",
        OUTPUT_KEY_PREV_RIVAL = "PREV_RIVAL",
        OUTPUT_KEY_RIVAL_REWARDID = "RIVAL_REWARDID";

    /// <summary>Of the login.</summary>
    public static readonly IntentKey<RivalLeaguePlayerInfo> RIVAL_PLAYER_DATA = new(OUTPUT_KEY_RIVAL_PLAYER_DATA);
    public static readonly IntentKey<LeagueSchedule> RIVAL_SCHEDULE = new(OUTPUT_KEY_RIVAL_SCHEDULE);
}
