namespace Rules.Clans.Records;

/// <summary>What a clan has gathered with each of its sponsors.</summary>
public sealed class ClanGrowth
{
    public static readonly IReadOnlyList<ClanSponsorType> Sponsors =
        [ClanSponsorType.QVRA, ClanSponsorType.StingBee, ClanSponsorType.WideStep, ClanSponsorType.SharkJaw, ClanSponsorType.MegaPunch, ClanSponsorType.Omega];

    [JsonAttrib] public long ClanIdx { get; set; }
    [JsonAttrib(Name = "QVRA_EXP")] public int QVRA_exp { get; set; }
    [JsonAttrib(Name = "STING_BEE_EXP")] public int StingBee_exp { get; set; }
    [JsonAttrib(Name = "WIDE_STEP_EXP")] public int WideStep_exp { get; set; }
    [JsonAttrib(Name = "SHARK_JAW_EXP")] public int SharkJaw_exp { get; set; }
    [JsonAttrib(Name = "MEGA_PUNCH_EXP")] public int MegaPunch_exp { get; set; }
    [JsonAttrib(Name = "OMEGA_EXP")] public int Omega_exp { get; set; }

    public int this[ClanSponsorType sponsor]
    {
        get => sponsor switch
        {
            ClanSponsorType.QVRA => QVRA_exp,
            ClanSponsorType.StingBee => StingBee_exp,
            ClanSponsorType.WideStep => WideStep_exp,
            ClanSponsorType.SharkJaw => SharkJaw_exp,
            ClanSponsorType.MegaPunch => MegaPunch_exp,
            ClanSponsorType.Omega => Omega_exp,
            _ => 0,
        };
        set
        {
            switch (sponsor)
            {
                case ClanSponsorType.QVRA: QVRA_exp = value; break;
                case ClanSponsorType.StingBee: StingBee_exp = value; break;
                case ClanSponsorType.WideStep: WideStep_exp = value; break;
                case ClanSponsorType.SharkJaw: SharkJaw_exp = value; break;
                case ClanSponsorType.MegaPunch: MegaPunch_exp = value; break;
                case ClanSponsorType.Omega: Omega_exp = value; break;
            }
        }
    }

    /// <summary>What gear brings: everything helps the clan, and what a sponsor makes helps him most.</summary>
    public static ClanGrowth Of(IEnumerable<GearItemData> gear)
    {
        var growth = new ClanGrowth();
        foreach (var row in gear)
        {
            growth.QVRA_exp += row.clan_exp_valuie;
            if (row.DonationBrandType > (int)ClanSponsorType.QVRA)
                growth[(ClanSponsorType)row.DonationBrandType] += row.clan_sponsor_value;
        }

        return growth;
    }

    public static ClanGrowth operator +(ClanGrowth one, ClanGrowth other)
    {
        var sum = new ClanGrowth();
        foreach (var sponsor in Sponsors)
            sum[sponsor] = one[sponsor] + other[sponsor];
        return sum;
    }
}

/// <summary>The same with the levels that it has reached.</summary>
public sealed class ClanSponsorInfo
{
    [JsonAttrib] public long ClanIdx { get; set; }
    [JsonAttrib(Name = "QVRA_LEVEL")] public int QVRA_Level { get; set; }
    [JsonAttrib(Name = "QVRA_EXP")] public int QVRA_exp { get; set; }
    [JsonAttrib(Name = "STING_BEE_LEVEL")] public int StingBee_Level { get; set; }
    [JsonAttrib(Name = "STING_BEE_EXP")] public int StingBee_exp { get; set; }
    [JsonAttrib(Name = "WIDE_STEP_LEVEL")] public int WideStep_Level { get; set; }
    [JsonAttrib(Name = "WIDE_STEP_EXP")] public int WideStep_exp { get; set; }
    [JsonAttrib(Name = "SHARK_JAW_LEVEL")] public int SharkJaw_Level { get; set; }
    [JsonAttrib(Name = "SHARK_JAW_EXP")] public int SharkJaw_exp { get; set; }
    [JsonAttrib(Name = "MEGA_PUNCH_LEVEL")] public int MegaPunch_Level { get; set; }
    [JsonAttrib(Name = "MEGA_PUNCH_EXP")] public int MegaPunch_exp { get; set; }
    [JsonAttrib(Name = "OMEGA_LEVEL")] public int Omega_Level { get; set; }
    [JsonAttrib(Name = "OMEGA_EXP")] public int Omega_exp { get; set; }

    /// <summary>By the table of levels.</summary>
    public static ClanSponsorInfo Of(ClanGrowth growth)
    {
        int LevelOf(ClanSponsorType sponsor) => ClanLevelTable.Instance.GetClanSponsorLevel_ByExp(growth[sponsor], (int)sponsor);

        return new()
        {
            ClanIdx = growth.ClanIdx, QVRA_Level = LevelOf(ClanSponsorType.QVRA), QVRA_exp = growth.QVRA_exp,
            StingBee_Level = LevelOf(ClanSponsorType.StingBee), StingBee_exp = growth.StingBee_exp, WideStep_Level = LevelOf(ClanSponsorType.WideStep), WideStep_exp = growth.WideStep_exp,
            SharkJaw_Level = LevelOf(ClanSponsorType.SharkJaw), SharkJaw_exp = growth.SharkJaw_exp, MegaPunch_Level = LevelOf(ClanSponsorType.MegaPunch),
            MegaPunch_exp = growth.MegaPunch_exp, Omega_Level = LevelOf(ClanSponsorType.Omega), Omega_exp = growth.Omega_exp,
        };
    }

    /// <summary>Level and experience with a sponsor; 0 for anybody else.</summary>
    public (int Level, int Exp) this[ClanSponsorType sponsor] => sponsor switch
    {
        ClanSponsorType.QVRA => (QVRA_Level, QVRA_exp),
        ClanSponsorType.StingBee => (StingBee_Level, StingBee_exp),
        ClanSponsorType.WideStep => (WideStep_Level, WideStep_exp),
        ClanSponsorType.SharkJaw => (SharkJaw_Level, SharkJaw_exp),
        ClanSponsorType.MegaPunch => (MegaPunch_Level, MegaPunch_exp),
        ClanSponsorType.Omega => (Omega_Level, Omega_exp),
        _ => (0, 0),
    };
}

/// <summary>What everybody may know of a clan's sponsors.</summary>
public sealed class ClanSponsorLevelInfo
{
    [JsonAttrib(Name = "CLAN_INDEX")] public long clan_idx { get; set; }
    [JsonAttrib(Name = "QVRA_LEVEL")] public int QVRA_Level { get; set; }
    [JsonAttrib(Name = "STINGBEE_LEVEL")] public int StingBee_level { get; set; }
    [JsonAttrib(Name = "WIDESTEP_LEVEL")] public int WideStep_Level { get; set; }
    [JsonAttrib(Name = "SHARKJAW_LEVEL")] public int SharkJaw_Level { get; set; }
    [JsonAttrib(Name = "MEGAPUNCH_LEVEL")] public int MegaPunch_Level { get; set; }
    [JsonAttrib(Name = "OMEGA_LEVEL")] public int Omega_Level { get; set; }
}

/// <summary>What waits for the player in his clan.</summary>
public sealed class ClanRewardInfo
{
    [JsonAttrib] public bool HasDailyReward { get; set; }

    /// <summary>The box that yesterday's gifts have filled.</summary>
    [JsonAttrib] public bool HasDonationReward { get; set; }
    [JsonAttrib] public bool HasSeasonReward { get; set; }

    // Of the season that is over.
    [JsonAttrib] public int SeasonRank { get; set; }
    [JsonAttrib] public int SeasonId { get; set; }

    /// <summary>Which rewards it had, and which the running one has, by their cycle. A season keeps them when the table grows.</summary>
    [JsonAttrib] public int LastPrizes { get; set; }
    [JsonAttrib] public int Prizes { get; set; }

    /// <summary>What all gave yesterday.</summary>
    [JsonAttrib] public long LastDonationPoint { get; set; }
}

/// <summary>Where a clan stands in the season.</summary>
public sealed class ClanRankInfo
{
    [JsonAttrib] public long ClanRank { get; set; }
    [JsonAttrib] public long ClanPoint { get; set; }
}
