namespace Rules.Clans.Records;

/// <summary>A war between two clans.</summary>
public sealed class ClanWarInfo
{
    [JsonAttrib] public byte WarMode { get; set; }
    [JsonAttrib] public long ClanIdx1 { get; set; }
    [JsonAttrib] public int ClanDivision1 { get; set; }
    [JsonAttrib] public int ClanDivisionRank1 { get; set; }
    [JsonAttrib] public string ClanName1 { get; set; } = "";
    [JsonAttrib] public string SymbolMarkId1 { get; set; } = "";
    [JsonAttrib] public string ClanIntroduction1 { get; set; } = "";
    [JsonAttrib] public long ShareCash1 { get; set; }
    [JsonAttrib] public long ClanIdx2 { get; set; }
    [JsonAttrib] public int ClanDivision2 { get; set; }
    [JsonAttrib] public int ClanDivisionRank2 { get; set; }
    [JsonAttrib] public string ClanName2 { get; set; } = "";
    [JsonAttrib] public string SymbolMarkId2 { get; set; } = "";
    [JsonAttrib] public string ClanIntroduction2 { get; set; } = "";
    [JsonAttrib] public long ShareCash2 { get; set; }
    [JsonAttrib] public DateTime MatchingDate { get; set; }
    [JsonAttrib] public DateTime StartDate { get; set; }
    [JsonAttrib] public DateTime EndDate { get; set; }
}

/// <summary>The same war without names and texts, as a database holds it.</summary>
public sealed class ClanWarInfoData
{
    public byte WarMode { get; set; }
    public long ClanIdx1 { get; set; }
    public int ClanDivision1 { get; set; }
    public int ClanDivisionRank1 { get; set; }
    public long ClanIdx2 { get; set; }
    public int ClanDivision2 { get; set; }
    public int ClanDivisionRank2 { get; set; }
    public DateTime MatchingDate { get; set; }
    public DateTime StartDate { get; set; }
    public DateTime EndDate { get; set; }
}

/// <summary>A member as a stage that the other clan attacks.</summary>
public sealed class ClanWarStageInfo
{
    [JsonAttrib] public long ClanIdx { get; set; }

    /// <summary>Its place on its side.</summary>
    [JsonAttrib] public byte OrderNo { get; set; }
    [JsonAttrib] public long MemberIdx { get; set; }
    [JsonAttrib] public string MemberName { get; set; } = "";
    [JsonAttrib] public int Score { get; set; }
    [JsonAttrib] public byte AttackCount { get; set; }
    [JsonAttrib] public byte DefenceCount { get; set; }
    [JsonAttrib] public string ThumbnailUrl { get; set; } = "";
    [JsonAttrib] public string Country { get; set; } = "";
    [JsonAttrib] public short AllStatLevel { get; set; }
    [JsonAttrib] public string Introduction { get; set; } = "";

    /// <summary>Who attacked last, and when.</summary>
    [JsonAttrib] public long AttackMemberIdx { get; set; }
    [JsonAttrib] public DateTime AttackDate { get; set; }

    /// <summary>What the defender gets in the breaks after rounds 1 and 2.</summary>
    [JsonAttrib] public eIAPGoodsType DefenceItemType1 { get; set; } = eIAPGoodsType.NONE;
    [JsonAttrib] public eIAPGoodsType DefenceItemType2 { get; set; } = eIAPGoodsType.NONE;

    /// <param name="round">After which it helps: 1 or 2.</param>
    public eIAPGoodsType GetDefenceItem(int round) => round switch { 1 => DefenceItemType1, 2 => DefenceItemType2, _ => eIAPGoodsType.NONE };

    /// <inheritdoc cref="GetDefenceItem"/>
    public void SetDefenceItem(int round, eIAPGoodsType item) =>
        (DefenceItemType1, DefenceItemType2) = round == 1 ? (item, DefenceItemType2) : (DefenceItemType1, item);
}

/// <summary>What a member defends with: serials of gloves and ids of skills, 0 for an empty place.</summary>
public sealed class ClanWarDefenceInfo
{
    [JsonAttrib] public long GloveSn1 { get; set; }
    [JsonAttrib] public long GloveSn2 { get; set; }
    [JsonAttrib] public long GloveSn3 { get; set; }
    [JsonAttrib] public short SkillId1 { get; set; }
    [JsonAttrib] public short SkillId2 { get; set; }
    [JsonAttrib] public short SkillId3 { get; set; }
    [JsonAttrib] public short SkillId4 { get; set; }
    [JsonAttrib] public int DefenseClanSkillSlot_1 { get; set; }
    [JsonAttrib] public int DefenseClanSkillSlot_2 { get; set; }
    [JsonAttrib] public int DefenseClanSkillSlot_3 { get; set; }

    public long[] Gloves => [GloveSn1, GloveSn2, GloveSn3];

    public short[] Skills => [SkillId1, SkillId2, SkillId3, SkillId4];

    public int[] ClanSkills => [DefenseClanSkillSlot_1, DefenseClanSkillSlot_2, DefenseClanSkillSlot_3];
}

/// <summary>Who beat whom in a war.</summary>
public sealed class ClanWarBattleLogInfo
{
    [JsonAttrib] public string AttackerClanName { get; set; } = "";
    [JsonAttrib] public long AttackerMemberIdx { get; set; }
    [JsonAttrib] public string AttackerMemberName { get; set; } = "";
    [JsonAttrib] public string TargetClanName { get; set; } = "";
    [JsonAttrib] public long TargetMemberIdx { get; set; }
    [JsonAttrib] public string TargetMemberName { get; set; } = "";

    /// <summary>The attacker won.</summary>
    [JsonAttrib] public bool IsWin { get; set; }
    [JsonAttrib] public int Score { get; set; }
}

/// <summary>A fight against a stage.</summary>
public sealed class ClanWarBattleInfo
{
    [JsonAttrib] public long MatchIdx { get; set; }
    [JsonAttrib] public long TargetMemeberIdx { get; set; }
    [JsonAttrib] public string MemberName { get; set; } = "";
    [JsonAttrib] public string ThumbnailUrl { get; set; } = "";
    [JsonAttrib] public string Country { get; set; } = "";
    [JsonAttrib] public string SymbolMarkId { get; set; } = "";
    [JsonAttrib] public bool IsWin { get; set; }
    [JsonAttrib] public short PlayTime { get; set; }
    [JsonAttrib] public int Score { get; set; }
    [JsonAttrib] public DateTime LogDate { get; set; }
    [JsonAttrib] public bool IsReported { get; set; }
}

/// <summary>How a war ended for one clan.</summary>
public sealed class ClanWarLogInfo
{
    [JsonAttrib] public long ClanIdx { get; set; }
    [JsonAttrib] public string Name { get; set; } = "";
    [JsonAttrib] public string SymbolMarkId { get; set; } = "";
    [JsonAttrib] public string Introduction { get; set; } = "";
    [JsonAttrib] public byte Mode { get; set; }
    [JsonAttrib] public DateTime EndDate { get; set; }
    [JsonAttrib] public long ShareCash { get; set; }
    [JsonAttrib] public long Score { get; set; }
    [JsonAttrib] public byte Result { get; set; }
    [JsonAttrib] public int MyScore { get; set; }
    [JsonAttrib] public int EnemyScore { get; set; }
}

/// <summary>What a clan has in stock for a war.</summary>
public sealed class ClanInventory
{
    [JsonAttrib] public int OffenceChocobar { get; set; }
    [JsonAttrib] public int DefenceChocobar { get; set; }
    [JsonAttrib] public int OffenceRage { get; set; }
    [JsonAttrib] public int DefenceRage { get; set; }
    [JsonAttrib] public int OffenceRecoveryDrink { get; set; }
    [JsonAttrib] public int DefenceRecoveryDrink { get; set; }

    /// <summary>What defenders can be given for a break.</summary>
    public static readonly IReadOnlyList<eIAPGoodsType> Helps = [eIAPGoodsType.CLAN_DEFENCE_CHOCO_BAR, eIAPGoodsType.CLAN_DEFENCE_RAGE, eIAPGoodsType.CLAN_DEFENCE_RECOVERY_DRINK];

    /// <summary>How much there is of such a help. Of anything else there is none.</summary>
    public int this[eIAPGoodsType item]
    {
        get => item switch
        {
            eIAPGoodsType.CLAN_DEFENCE_CHOCO_BAR => DefenceChocobar,
            eIAPGoodsType.CLAN_DEFENCE_RAGE => DefenceRage,
            eIAPGoodsType.CLAN_DEFENCE_RECOVERY_DRINK => DefenceRecoveryDrink,
            _ => 0,
        };
        set
        {
            switch (item)
            {
                case eIAPGoodsType.CLAN_DEFENCE_CHOCO_BAR: DefenceChocobar = value; break;
                case eIAPGoodsType.CLAN_DEFENCE_RAGE: DefenceRage = value; break;
                case eIAPGoodsType.CLAN_DEFENCE_RECOVERY_DRINK: DefenceRecoveryDrink = value; break;
            }
        }
    }
}

public enum MatchingState : byte
{
    RequestMatching,
    CancelMatching,
}

/// <summary>Whether a clan looks for an opponent.</summary>
public sealed class ClanMatchingStateInfo
{
    [JsonAttrib(Name = "CLAN_IDX")] public long ClanIdx { get; set; }
    [JsonAttrib(Name = "MODE")] public byte Mode { get; set; }
    [JsonAttrib(Name = "MATCHING_STATE")] public MatchingState MatchingState { get; set; }
}

/// <summary>A clan that looks for an opponent. Those of weak members stand first.</summary>
public sealed class ClanMatchingInfo : IComparer<ClanMatchingInfo>, IComparable
{
    public ClanMatchingInfo()
    {
    }

    public ClanMatchingInfo(byte mode, long clanIdx, int avgStatLevel, MatchingState matchingState, int division, int divisionRank) =>
        (Mode, ClanIdx, AvgStatLevel, MatchingState, Division, DivisionRank, RegistDate) = (mode, clanIdx, avgStatLevel, matchingState, division, divisionRank, DateTime.UtcNow);

    [JsonAttrib(Name = "MATCHING_IDX")] public long MatchingIdx { get; set; }

    /// <summary>0: an empty entry.</summary>
    [JsonAttrib(Name = "CLAN_IDX")] public long ClanIdx { get; set; }
    [JsonAttrib(Name = "MODE")] public byte Mode { get; set; }
    [JsonAttrib(Name = "AVG_STAT_LEVEL")] public int AvgStatLevel { get; set; }
    [JsonAttrib(Name = "DIVISION")] public int Division { get; set; }
    [JsonAttrib(Name = "DIVISION_RANK")] public int DivisionRank { get; set; }
    [JsonAttrib(Name = "MATCHING_STATE")] public MatchingState MatchingState { get; set; }
    [JsonAttrib(Name = "REGIST_DATE")] public DateTime RegistDate { get; set; }
    [JsonAttrib(Name = "SEARCH_RANGE")] public int SearchRange { get; set; }

    public bool IsEmpty => ClanIdx == 0;

    public TimeSpan ElapsedTime => DateTime.UtcNow - RegistDate;

    /// <summary>Where it was and how it stood stays.</summary>
    public void Clear() => (ClanIdx, Mode, AvgStatLevel, SearchRange, RegistDate) = (0, 0, 0, 0, DateTime.MinValue);

    public int Compare(ClanMatchingInfo? x, ClanMatchingInfo? y) =>
        x!.AvgStatLevel != y!.AvgStatLevel ? x.AvgStatLevel - y.AvgStatLevel : x.ClanIdx.CompareTo(y.ClanIdx);

    public int CompareTo(object? obj) => Compare(this, obj as ClanMatchingInfo ?? throw new ArgumentException("Only such entries can be compared", nameof(obj)));
}

/// <summary>Somebody to whom the player has sent spirit gold.</summary>
public sealed class ClanSendSpiritGold
{
    [JsonAttrib(Name = "TARGET_MEMBER_IDX")] public long targetMemberIdx;
    [JsonAttrib(Name = "SEND_DATE")] public DateTime sendDate;
}

/// <summary>How many of a clan were there today.</summary>
public sealed class ClanStampInfo
{
    [JsonAttrib] public long ClanIdx { get; set; }
    [JsonAttrib] public DateTime AttendDate { get; set; }
    [JsonAttrib] public DateTime RewardExpireDate { get; set; }
    [JsonAttrib] public bool IsRecvReward { get; set; }
    [JsonAttrib] public short AttendMemberCount { get; set; }
    [JsonAttrib] public short ClanLevel { get; set; }
}
