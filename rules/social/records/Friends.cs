namespace Rules.Social.Records;

/// <summary>What a player has done with friends today.</summary>
public sealed class SocialStatus
{
    [JsonAttrib(Name = "MemberIdx")] public long memberidx { get; set; }
    [JsonAttrib(Name = "GiftCount")] public int cur_gift_count { get; set; }
    [JsonAttrib(Name = "MatchCount")] public int friend_match_count { get; set; }
    [JsonAttrib(Name = "Release_FriendCount")] public int release_friend_count { get; set; }
    [JsonAttrib(Name = "NextInitTime")] public DateTime next_init_time { get; set; }
}

/// <summary>When a friend can be given something or fought again.</summary>
public sealed class SocialTimeList
{
    [JsonAttrib(Name = "Manidx")] public long manidx { get; set; }
    [JsonAttrib(Name = "MemberIdx")] public long memberidx { get; set; }
    [JsonAttrib(Name = "Targer_MemberIdx")] public long target_memberidx { get; set; }
    [JsonAttrib(Name = "Gift_ReaminSec")] public int gift_reamin_sec { get; set; }
    [JsonAttrib(Name = "Friend_Match_RemainSec")] public int friendly_match_remain_sec { get; set; }
}

/// <summary>A friend of the game's own list.</summary>
public sealed class GameFriendInfo
{
    [JsonAttrib(Name = "Manidx")] public long manidx { get; set; }
    [JsonAttrib(Name = "MemberIdx")] public long member_idx { get; set; }
    [JsonAttrib(Name = "Friend_Memberidx")] public long friend_member_idx { get; set; }
    [JsonAttrib(Name = "Friend_MemberName")] public string friend_membername { get; set; } = "";
    [JsonAttrib(Name = "Friend_Score")] public long friend_scroe { get; set; }
    [JsonAttrib(Name = "Friend_Profile_Img")] public string friend_profile_img { get; set; } = "";
    [JsonAttrib] public int Frame_ID { get; set; }
    [JsonAttrib] public int Nick_ID { get; set; }
    [JsonAttrib(Name = "Friend_NationID")] public string friend_nationid { get; set; } = "";
    [JsonAttrib] public DateTime last_login_date { get; set; }
    [JsonAttrib(Name = "Score_Updating")] public int score_updating { get; set; }
}

/// <summary>A player whom the game proposes as a friend.</summary>
public sealed class RCGameFriend
{
    [JsonAttrib(Name = "MemberIdx")] public long memberidx { get; set; }
    [JsonAttrib(Name = "MemberName")] public string membername { get; set; } = "";
    [JsonAttrib(Name = "NationID")] public string nation_id { get; set; } = "";
    [JsonAttrib(Name = "League_Score")] public long score { get; set; }
    [JsonAttrib(Name = "Profile_Url")] public string profile_url { get; set; } = "";
    [JsonAttrib] public int Frame_ID { get; set; }
    [JsonAttrib] public int Nick_ID { get; set; }
    [JsonAttrib] public DateTime last_login_date { get; set; }
}
