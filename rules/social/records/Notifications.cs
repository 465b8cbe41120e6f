namespace Rules.Social.Records;

/// <summary>Whether the player wants one kind of push message.</summary>
public sealed class NotificationItem
{
    /// <summary>A <see cref="NotificationTypes"/>.</summary>
    [JsonAttrib(Name = "NOTIFICATION_ID")] public int NotificationID { get; set; }
    [JsonAttrib(Name = "IS_ALLOW")] public bool isAllow { get; set; }
    [JsonAttrib(Name = "IS_MIDNIGHT_ALLOW")] public bool isMidnightAllow { get; set; }
}

/// <summary>Whether the player wants a group of push messages.</summary>
public sealed class NotificationGroupItem
{
    [JsonAttrib] public int groupID { get; set; }
    [JsonAttrib] public bool isAllow { get; set; }
}

public enum NotificationTypes
{
    ADMIN_PUSH = 0,
    STAMINA_MAX = 1000,
    GYM_POINT_FULL_CHARGE = 1015,
    ALL = 1016,
}

/// <summary>What a push message tells.</summary>
public enum NotificationGroupItemType
{
    Admin_Push = 0,
    TimeBoxDeliveryEnd = 1,
    LeagueMatchWin = 2,
    FriendScoin = 3,
    GroupMessage = 4,
    RevengeMatchWin = 5,
    MatchProtectEnd = 6,
    SkillTrainingEnd = 7,
    ClanBattleTargetMatchingEnd = 8,
    ClanBattleStart = 9,
    ClanBattleEnd = 10,
    AttendanceProductPushTime = 11,
    FriendFriendlyMatchWin = 12,
    FriendFriendlyMatchLose = 13,
    MyClanFriendlyMatchStart = 14,
    GymPointFullCharge = 15,
    NewFriendRequest = 16,
    VictoryBoxReady = 17,
    FriendInviteMissionComplete = 18,
    ReceivedFriendGiftProduct = 19,
    ALL = 20,
}
