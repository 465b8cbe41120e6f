namespace Rules.Clans.Records;

public sealed class ClanWarInfo
{
    [JsonAttrib] public long ClanIdx1 { get; set; }

    // Where it stood in the league of the duels when they were drawn.
    [JsonAttrib] public int ClanDivision1 { get; set; }
    [JsonAttrib] public int ClanDivisionRank1 { get; set; }
    [JsonAttrib] public string ClanName1 { get; set; } = "";
    [JsonAttrib] public string SymbolMarkId1 { get; set; } = "";
    [JsonAttrib] public string ClanIntroduction1 { get; set; } = "";
    [JsonAttrib] public long ClanIdx2 { get; set; }
    [JsonAttrib] public int ClanDivision2 { get; set; }
    [JsonAttrib] public int ClanDivisionRank2 { get; set; }
    [JsonAttrib] public string ClanName2 { get; set; } = "";
    [JsonAttrib] public string SymbolMarkId2 { get; set; } = "";
    [JsonAttrib] public string ClanIntroduction2 { get; set; } = "";
    [JsonAttrib] public DateTime MatchingDate { get; set; }
    [JsonAttrib] public DateTime StartDate { get; set; }
    [JsonAttrib] public DateTime EndDate { get; set; }
}

/// <summary>A member as a stage that the other clan attacks.</summary>
public sealed class ClanWarStageInfo
{
    [JsonAttrib] public long ClanIdx { get; set; }

    /// <summary>Its place on its side.</summary>
    [JsonAttrib] public byte OrderNo { get; set; }
    [JsonAttrib] public long MemberIdx { get; set; }
    [JsonAttrib(NameOf = nameof(MemberIdx))] public string MemberName { get; set; } = "";
    [JsonAttrib] public int Score { get; set; }
    [JsonAttrib] public byte AttackCount { get; set; }
    [JsonAttrib] public byte DefenceCount { get; set; }
    [JsonAttrib] public string ThumbnailUrl { get; set; } = "";
    [JsonAttrib] public string Country { get; set; } = "";

    /// <summary>How far he has come.</summary>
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

    public long[] Gloves
    {
        get => [GloveSn1, GloveSn2, GloveSn3];
        set => (GloveSn1, GloveSn2, GloveSn3) = (value[0], value[1], value[2]);
    }

    public short[] Skills
    {
        get => [SkillId1, SkillId2, SkillId3, SkillId4];
        set => (SkillId1, SkillId2, SkillId3, SkillId4) = (value[0], value[1], value[2], value[3]);
    }

    public int[] ClanSkills
    {
        get => [DefenseClanSkillSlot_1, DefenseClanSkillSlot_2, DefenseClanSkillSlot_3];
        set => (DefenseClanSkillSlot_1, DefenseClanSkillSlot_2, DefenseClanSkillSlot_3) = (value[0], value[1], value[2]);
    }
}

/// <summary>Who beat whom in a war.</summary>
public sealed class ClanWarBattleLogInfo
{
    [JsonAttrib] public string AttackerClanName { get; set; } = "";
    [JsonAttrib] public long AttackerMemberIdx { get; set; }
    [JsonAttrib(NameOf = nameof(AttackerMemberIdx))] public string AttackerMemberName { get; set; } = "";
    [JsonAttrib] public string TargetClanName { get; set; } = "";
    [JsonAttrib] public long TargetMemberIdx { get; set; }
    [JsonAttrib(NameOf = nameof(TargetMemberIdx))] public string TargetMemberName { get; set; } = "";

    /// <summary>The attacker won.</summary>
    [JsonAttrib] public bool IsWin { get; set; }
    [JsonAttrib] public int Score { get; set; }
}

/// <summary>An attack on a stage.</summary>
public sealed class ClanWarBattleInfo
{
    // Who attacked.
    [JsonAttrib] public long TargetMemeberIdx { get; set; }
    [JsonAttrib] public string MemberName { get; set; } = "";
    [JsonAttrib] public string ThumbnailUrl { get; set; } = "";

    /// <summary>He won.</summary>
    [JsonAttrib] public bool IsWin { get; set; }

    /// <summary>Seconds of rounds.</summary>
    [JsonAttrib] public short PlayTime { get; set; }
    [JsonAttrib] public DateTime LogDate { get; set; }

    /// <summary>Empty where nothing was recorded.</summary>
    [JsonAttrib(Name = "replay_url")] public string ReplayUrl { get; set; } = "";
}

/// <summary>How a war ended for one clan.</summary>
public sealed class ClanWarLogInfo
{
    [JsonAttrib] public long ClanIdx { get; set; }
    [JsonAttrib] public string Name { get; set; } = "";
    [JsonAttrib] public string SymbolMarkId { get; set; } = "";
    [JsonAttrib] public string Introduction { get; set; } = "";
    [JsonAttrib] public DateTime EndDate { get; set; }
    [JsonAttrib] public long Score { get; set; }
    [JsonAttrib] public byte Result { get; set; }
    [JsonAttrib] public int MyScore { get; set; }
    [JsonAttrib] public int EnemyScore { get; set; }
}

/// <summary>What a clan has in stock for a war.</summary>
public sealed class ClanInventory
{
    [JsonAttrib] public int DefenceChocobar { get; set; }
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
