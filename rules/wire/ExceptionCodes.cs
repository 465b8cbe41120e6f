namespace Rules.Wire;

/// <summary>What "RESULT" says in an answer of the server. Some codes have no name, because nobody asks for them by name.</summary>
public enum ExceptionCodes
{
    SUCCESS = 0,
    ERROR = 1,

    /// <summary>The winner's box asks for some energy.</summary>
    NOT_ENOUGH_STAMINA = 3,

    // Whatever meets an honest player because time went by, or because of somebody else.
    ENOUGH_TODAY = 21,
    IS_OVER = 22,
    PLAYER_IS_GONE = 23,
    STILL_CLOSED = 24,
    HAD_ALREADY = 25,

    /// <summary>Whoever runs the server has closed it for a while.</summary>
    CLOSED_FOR_NOW = 26,

    /// <summary>It costs more than the player saw.</summary>
    PRICE_CHANGED = 27,

    /// <summary>The server has other tables than the client, and with them other prices and goods.</summary>
    TABLES_CHANGED = 28,

    /// <summary>From one address, so many new players began on a server of friends that nobody else may for a while.</summary>
    TOO_MANY_NEW = 29,

    /// <summary>Since the player has passed the title, the server was replaced by one of another <see cref="Dialect"/>.</summary>
    NEW_VERSION = 30,

    /// <summary>Another friend was quicker.</summary>
    GLOVES_ARE_LENT = 31,
    SESSION_MISSMATCH = 37,
    SEQUENCE_ALREADY_PROCESSED = 38,
    LOGIN_FAIL = 100,
    LOGIN_WITHDRAWAL_USER = 108,
    LOGIN_BLOCK_USER = 115,
    LOGIN_HIBERNATION_USER = 117,
    GAME_ITEM_CONSUME_NOT_ENOUGH_ITEM_COUNT = 141,

    /// <summary>Nothing can be saved any more.</summary>
    STORAGE_FULL = 507,
    MEMBER_LOGIN_FAIL_INVALID_GAME_TOKEN = 1053,
    PLATFORM_LINK_FAIL_ALREADY_EXIST = 1056,
    COUPON_UNKNOWN = 2001,
    COUPON_USED = 2002,
    FRIEND_LIST_FULL = 3020,
    FRIEND_ASKED_ALREADY = 3023,
    FRIEND_ALREADY = 3024,
    FRIEND_NOT_FOUND = 3025,
    FRIEND_LIST_FULL_OF_SENDER = 3026,
    FRIEND_IS_ONESELF = 3027,
    FRIEND_NO_MORE = 3028,
    FRIEND_GIFT_LIMIT = 3100,
    FRIEND_HAS_NO_POINTS = 3104,
    COMMON_CHANGE_WEEK = 10005,
    COMMON_CHANGE_DAY = 10006,
    INVALID_CHARACTER_NAME = 15001,
    SPAM_CHARACTER_NAME = 15002,
    DUPLICATED_CHARACTER_NAME = 15003,
    OWN_CHARACTER_NAME = 15005,
    MATCH_GLOVE_INVEN_MAX = 30001,
    MATCH_LEAGUE_RESET = 30003,
    MATCH_LOGIN_USER = 30005,
    MATCH_NOT_ENOUGH_RANKER_POINT = 30006,
    RANKER_MATCH_NOT_ENOUGH_LEADER_SCORE = 30008,
    MATCH_ALREADY_FIGHT_USER = 30009,
    MATCH_SEARCH_COST_CHANGED = 30100,
    SHOP_CANNOT_FIND_ITEM_DATA = 40002,
    SHOP_SUBSCRIPTION_DUPLICATED_ORDER_NUMBER = 40025,
    SHOP_CANNOT_BUY_LASTORDERID = 40026,
    GLOVE_NOT_FOUND = 45003,

    /// <summary>It is not reached, or was paid already.</summary>
    ACHIEVEMENT_NOT_NOW = 65002,
    KNOCKOUT_SHOP_ERROR = 87011,
    PLAYER_GOLD_PROTECTION = 90001,
    RANKER_MATCH_PROTECTION = 90003,
    /// <summary>The phase of the master league that the client sees is over.</summary>
    MASTERLEAGUE_STATE_CHANGED = 88013,
    PLAYER_SUPER_PROTECTION = 90004,
    REVENGE_TARGET_UNAVAILABLE = 90005,
    CLAN_SP_ERROR = 98700,
    CLAN_FAIL_INVALID_CLAN_NAME = 98704,
    CLAN_CREATE_FAIL_ALREADY_JOIN_OTHER_CLAN = 98705,
    CLAN_FAIL_DUPLICATE_NAME = 98707,
    CLAN_JOIN_FAIL_ALREADY_JOIN_OTHER_CLAN = 98708,
    CLAN_JOIN_FAIL_REQ_COUNT_OVER = 98710,
    CLAN_ACCEPT_FAIL_NO_PERMISSION = 98711,
    CLAN_ACCEPT_FAIL_ALREADY_JOIN_OTHER_CLAN = 98712,
    CLAN_FAIL_MEMBER_COUNT_OVER = 98713,
    CLAN_EXPEL_FAIL_NO_PERMISSION = 98714,
    CLAN_EXPEL_FAIL_MASTER = 98715,
    CLAN_CLOSE_FAIL_NOT_ALONE = 98716,

    /// <summary>He has to wait before he joins another clan.</summary>
    CLAN_REMAIN_REJOIN_DATE = 98748,

    /// <summary>He has asked already.</summary>
    CLAN_ALREADY_JOIN = 98749,
    CLAN_CHAT_BLOCK = 98750,
    CLAN_JOIN_FAIL_REQ_CONDITION = 98763,
    CLAN_FAIL_NOT_IN_CLAN_AFFILIATION = 98770,
    CLAN_JOIN_FAIL_REQ_COUNT_OVER_IN_CLAN = 98771,

    /// <summary>He has to wait before he founds another clan.</summary>
    CLAN_REMAIN_DATE_CREATE = 98775,
    CLAN_QUEUE_FAIL_CHARACTER_DATA_ERROR = 98781,
    CLAN_QUEUE_FAIL_CHARACTER_FIND_ERROR = 98782,
    CLAN_MATCH_FAIL = 98787,
    CLAN_MATCH_FAIL_PLAYING = 98788,
    CLAN_MATCING_CLANMATER_INFO_FAIL = 98789,

    /// <summary>A stage of an event asks for other gear, or for another boxer.</summary>
    EVENTMODE_GEAR_NOT_ALLOWED = 99008,
    EVENTMODE_BOXER_NOT_ALLOWED = 99009,

    /// <summary>It has ended, and so has the time to take what it paid.</summary>
    SEASON_PASS_GONE = 99515,

    /// <summary>What was earned in it came by letter.</summary>
    GEAR_SEASON_OVER = 99516,
}
