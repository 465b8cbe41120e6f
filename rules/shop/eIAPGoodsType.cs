namespace Rules.Shop;

/// <summary>What a purchase for real money contains.</summary>
public enum eIAPGoodsType
{
    CASH = 0,
    GOLD = 1,
    AP = 2,
    CHOCO_BAR = 3,
    GOLD_SHIELD = 4,
    RAGE = 5,
    CHANGE_NAME = 6,
    CHANGE_NATIONALITY = 7,
    SURVIVAL_MATCH_AP = 8,
    PACKAGE_ITEM = 9,
    SUBSCRIPTION = 10,
    CLAN_OFFENCE_CHOCO_BAR = 11,
    CLAN_DEFENCE_CHOCO_BAR = 12,
    CLAN_OFFENCE_RAGE = 13,
    CLAN_DEFENCE_RAGE = 14,
    CLAN_OFFENCE_RECOVERY_DRINK = 15,
    CLAN_DEFENCE_RECOVERY_DRINK = 16,
    SUPER_PROTECT = 20,
    RANKER_MATCH_CHARGE = 21,
    STAT_RESET = 22,
    GLOVE_OPTION_CHANGE = 23,
    LEAGUE_RECORD_RESET = 24,
    GLOVE_CHOICE = 25,
    CLAN_MONEY = 26,
    NONE = 255,
}
