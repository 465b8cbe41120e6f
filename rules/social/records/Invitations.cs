namespace Rules.Social.Records;

/// <summary>A player who asks to become a friend.</summary>
public sealed class FriendInviteInfo
{
    [JsonAttrib(Name = "ManIdx")] public long manidx { get; set; }
    [JsonAttrib(Name = "MemberIdx")] public long memberidx { get; set; }
    [JsonAttrib(Name = "MemberName")] public string membername { get; set; } = "";
    [JsonAttrib(Name = "League_Score")] public long score { get; set; }
    [JsonAttrib(Name = "Profile_Img_Url")] public string profile_img_url { get; set; } = "";
    [JsonAttrib(Name = "NationID")] public string nation_id { get; set; } = "";
    [JsonAttrib] public int Frame_ID { get; set; }
    [JsonAttrib] public int Nick_ID { get; set; }
}

/// <summary>How many new players came by the player's invitation.</summary>
public sealed class FriendWebInviteInfo
{
    [JsonAttrib] public int Invite_friend_count { get; set; }
}

/// <summary>An achievement for invitations.</summary>
public sealed class FriendWebInviteAchievInfo
{
    [JsonAttrib] public int id { get; set; }
    [JsonAttrib] public int Achiev_complete_friend_count { get; set; }
}

/// <summary>Who invited this player.</summary>
public sealed class WelcomeInviteInfo
{
    [JsonAttrib] public long Inviting_friend_member_idx { get; set; }

    /// <summary>The welcome reward was taken.</summary>
    [JsonAttrib] public bool Reward { get; set; }
}
