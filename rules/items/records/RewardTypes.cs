namespace Rules.Items.Records;

/// <summary>What kind of thing a reward is. Prices use the same letters.</summary>
public static class RewardTypes
{
    public const string REWARD_ITEM = "I";
    public const string REWARD_GOLD = "G";
    public const string REWARD_CASH = "C";
    public const string REWARD_AP = "A";
    public const string REWARD_SCOIN = "B";
    public const string REWARD_GYM_POINT = "Y";
    public const string REWARD_BOSS_BATTLE_TICKET = "J";
    public const string REWARD_FRIEND_POINT = "Z";
    public const string REWARD_RANKER_MATCH_POINT = "Q";
    public const string REWARD_TP = "X";
    public const string REWARD_COACH = "H";
    public const string REWARD_PROFILE = "O";
    public const string REWARD_PROFILE_FRAME = "F";
    public const string REWARD_BIO = "D";
    public const string REWARD_SUPERRICH = "K";
    public const string REWARD_BEGINNER_SUPERRICH = "M";
    public const string REWARD_NONE = "N";
    public const string REWARD_SKILL = "S";
    public const string REWARD_GACHA_TICKET = "T";
    public const string REWARD_GACHA_MAIL = "P";
    public const string REWARD_SURVIVAL_MATCH_AP = "R";
    public const string REWARD_GEAR_SELECT = "W";
    public const string REWARD_GLOVE_OPTION_CHANGE = "U";
    public const string REWARD_STAT_LEVEL_UP = "L";
    public const string REWARD_VIP = "V";
    public const string REWARD_BOX = "E";
    public const string SEASONEXP = "EXP";

    public static bool IsCash([NotNullWhen(true)] string? type) => type == REWARD_CASH;

    public static bool IsBio(string? type) => type == REWARD_BIO;
}
