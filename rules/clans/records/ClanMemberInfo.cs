namespace Rules.Clans.Records;

/// <summary>What somebody may do in his clan. Whoever stands higher may all that those below him may.</summary>
public enum eClanMemberPosition
{
    None,
    ClanMember,
    ViceMaster,
    ClanMaster,
}

public class ClanMemberInfo
{
    [JsonAttrib] public long MemberIdx { get; set; }
    [JsonAttrib] public string Name { get; set; } = "";
    [JsonAttrib] public string ThumbnailUrl { get; set; } = "";
    [JsonAttrib] public int Frame_ID { get; set; }
    [JsonAttrib] public int Nick_ID { get; set; }
    [JsonAttrib] public string Country { get; set; } = "";

    /// <summary>An <see cref="eClanMemberPosition"/>.</summary>
    [JsonAttrib] public short Position { get; set; }

    /// <summary>His league.</summary>
    [JsonAttrib] public int TIER_DATA { get; set; }

    /// <summary>Star points.</summary>
    [JsonAttrib] public long SCORE { get; set; }
    [JsonAttrib] public int CONTRIBUTION_POINT { get; set; }

    /// <summary>Given in the running term.</summary>
    [JsonAttrib] public int DONATION_POINT { get; set; }
    [JsonAttrib] public string Introduction { get; set; } = "";
    [JsonAttrib] public DateTime LastPlayTime { get; set; }
    [JsonAttrib] public DateTime LastDonationTime { get; set; }

    /// <summary>The one that he comes to a clan battle with; below 1 for none.</summary>
    [JsonAttrib] public int vehicle_id { get; set; }
    [JsonAttrib] public bool match_join { get; set; }

    /// <summary>He has seen how the last battle ended.</summary>
    [JsonAttrib] public bool show_reward { get; set; }

    /// <summary>Won in clan battles.</summary>
    [JsonAttrib] public int clan_point { get; set; }

    public bool IsViceMaster => Position == (short)eClanMemberPosition.ViceMaster;

    /// <inheritdoc cref="ClanInfo.RefreshDonationPoint"/>
    public void RefreshDonationPoint(DateTime now)
    {
        if (ClanInfo.IsOfEarlierTerm(LastDonationTime, now))
            DONATION_POINT = 0;
    }

    /// <summary>The league follows from the star points.</summary>
    public void CalcTierData() => TIER_DATA = TierTable.Instance.GetMyTier((int)SCORE);
}

/// <summary>Somebody who wants to join.</summary>
public sealed class ClanJoinHistoryInfo
{
    [JsonAttrib] public long FromMemberIdx { get; set; }
    [JsonAttrib] public string MemberName { get; set; } = "";
    [JsonAttrib] public string ProfileImgUrl { get; set; } = "";
    [JsonAttrib] public string Country { get; set; } = "";
    [JsonAttrib] public long ClanIdx { get; set; }
    [JsonAttrib] public string ClanName { get; set; } = "";
    [JsonAttrib] public DateTime SendDate { get; set; }
    [JsonAttrib] public short MemberCount { get; set; }
    [JsonAttrib] public short ClanLevel { get; set; }
    [JsonAttrib] public string SymbolMarkId { get; set; } = "";
    [JsonAttrib] public ClanJoinType ClanJoinType { get; set; }

    /// <summary>His league.</summary>
    [JsonAttrib] public int TIER_DATA { get; set; }

    /// <summary>His star points.</summary>
    [JsonAttrib] public long SCORE { get; set; }
    [JsonAttrib] public string Introduction { get; set; } = "";
    [JsonAttrib] public int FrameID { get; set; }
    [JsonAttrib] public int NickID { get; set; }

    /// <inheritdoc cref="ClanMemberInfo.CalcTierData"/>
    public void CalcTierData() => TIER_DATA = TierTable.Instance.GetMyTier((int)SCORE);
}

public enum ClanJoinType : short
{
    None,
    ReqestJoin,
    InviteClan,
    RejectJoin,
}

/// <summary>What came of leaving a clan.</summary>
public sealed class ClanLeaveResult
{
    [JsonAttrib] public long LeaveClanIdx { get; set; }

    /// <summary>He was the last.</summary>
    [JsonAttrib] public bool DeleteClan { get; set; }
    [JsonAttrib] public DateTime LeaveClanDate { get; set; }
}
