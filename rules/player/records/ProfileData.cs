namespace Rules.Player.Records;

/// <summary>
/// What the server tells a player about themselves, under "USER_DATA": with the login, with the game data and with every
/// answer that changes one of these values. It is always sent whole.
/// </summary>
public sealed class ProfileData : IProfileBase, IProfileLeague, IProfileSocial
{
    [JsonAttrib] public long MemberIdx { get; set; }

    /// <summary>Empty until the first boxer is made.</summary>
    [JsonAttrib] public string UserName { get; set; } = "";
    [JsonAttrib] public short Level { get; set; }
    [JsonAttrib] public string Country { get; set; } = "";
    [JsonAttrib] public string ProfileImageUrl { get; set; } = "";
    [JsonAttrib] public string IntroMessage { get; set; } = "";

    /// <summary>Profile frame, 0 for none.</summary>
    [JsonAttrib] public int FrameID { get; set; }

    /// <summary>Profile nickname, 0 for none.</summary>
    [JsonAttrib] public int NickID { get; set; }

    /// <summary>Places in the gear bag, below 256.</summary>
    [JsonAttrib] public int InventoryMaxCount { get; set; }
    [JsonAttrib] public int BreakTimeHpRecoveryCount { get; set; }
    [JsonAttrib] public int BreakTimeRageCount { get; set; }

    [JsonAttrib] public long Exp { get; set; }

    /// <summary>Star points.</summary>
    [JsonAttrib] public long Score { get; set; }

    /// <summary>Below 1 without a clan.</summary>
    [JsonAttrib] public long ClanIdx { get; set; }

    [JsonAttrib] public long Gold { get; set; }

    /// <summary>Paid diamonds.</summary>
    [JsonAttrib] public int Cash { get; set; }

    /// <summary>Free diamonds.</summary>
    [JsonAttrib] public int BonusCash { get; set; }
    [JsonAttrib] public int FriendPoint { get; set; }
    [JsonAttrib] public int RankerMatchPoint { get; set; }
    [JsonAttrib] public int GloveCost { get; set; }
    [JsonAttrib] public long SpiritGold { get; set; }
    [JsonAttrib] public int RankerMatchUseCount { get; set; }

    /// <summary>Action points.</summary>
    [JsonAttrib] public long Stamina { get; set; }

    /// <summary>When stamina was last charged.</summary>
    [JsonAttrib] public DateTime StaminaUpdateTime { get; set; }

    [JsonAttrib] public DateTime GoldProtectTime { get; set; }
    [JsonAttrib] public DateTime SuperProtectTime { get; set; }

    /// <summary>The gold protection came from being looted.</summary>
    [JsonAttrib] public bool IsLootingProtect { get; set; }

    /// <summary>The first date when none is scheduled.</summary>
    [JsonAttrib] public DateTime NextExtraIncomeTime { get; set; }
    [JsonAttrib] public string UID { get; set; } = "";

    /// <summary>Minutes added to UTC for the day of the revenge match.</summary>
    [JsonAttrib] public int TimeZone { get; set; }

    /// <summary>Reports of cheaters that the player has left.</summary>
    [JsonAttrib] public byte CrackerReportCount { get; set; }
}
