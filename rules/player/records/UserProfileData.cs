namespace Rules.Player.Records;

/// <summary>A player's profile with one boxer, whole enough to fight against.</summary>
public sealed class UserProfileData
{
    [JsonAttrib] public MatchProfileData userprofiledata { get; set; } = new();
    [JsonAttrib] public List<GearItem>? gloves { get; set; }
    [JsonAttrib] public List<GearSlotItem>? gearSlot { get; set; }
    [JsonAttrib] public List<InventoryItem>? costumeList { get; set; }
    [JsonAttrib] public List<MotionSlotItem>? MotionSlotList { get; set; }

    /// <summary>The stats of the player's level.</summary>
    [JsonAttrib] public List<StatItem>? statList { get; set; }

    /// <summary>The boxer's own stats, trained in the gym.</summary>
    [JsonAttrib] public List<StatItem>? characterStatList { get; set; }
    [JsonAttrib] public List<BaseSkillItem>? skillItemList { get; set; }
    [JsonAttrib] public List<SkillSlotItem>? skillSlotItemList { get; set; }
    [JsonAttrib] public EquppiedVIP? EquppiedVIP { get; set; }
    [JsonAttrib] public PresetChacterInfo? PresetData { get; set; }
    [JsonAttrib] public List<GearPotentialInfo>? GearPotentialInfoList { get; set; }
    [JsonAttrib] public List<CostumeCollectionListInfo>? CostumeCollectionStatList { get; set; }
    [JsonAttrib] public List<BioInfo>? BioList { get; set; }
    [JsonAttrib] public int BioLevel { get; set; }
    [JsonAttrib] public long ClanIdx { get; set; }
    [JsonAttrib] public string ClanName { get; set; } = "";
    [JsonAttrib] public string SymbolMarkId { get; set; } = "";
    [JsonAttrib] public List<SuperRichInfo>? Superrich_Info { get; set; }
    [JsonAttrib] public int COSTUME_COLLECTION_CNT { get; set; }
    [JsonAttrib] public List<AchievementStatus>? ACHIEVEMENTS { get; set; }

    /// <summary>The gear with what the sponsor and the opened potentials add to it.</summary>
    public List<GearItem>? GetGearItem()
    {
        foreach (var gear in gloves ?? [])
        {
            gear.ApplySponsor(userprofiledata.main_chatacter_id, EquppiedVIP);
            gear.ApplyGearPotential(GearPotentialInfoList);
        }

        return gloves;
    }
}

/// <summary>The player of a <see cref="UserProfileData"/>.</summary>
public sealed class MatchProfileData
{
    [JsonAttrib] public long MemberIdx { get; set; }
    [JsonAttrib] public string userName { get; set; } = "";
    [JsonAttrib] public short level { get; set; }
    [JsonAttrib] public long exp { get; set; }
    [JsonAttrib] public string Country { get; set; } = "";
    [JsonAttrib] public string thumbnailURL { get; set; } = "";

    /// <summary>The player's greeting.</summary>
    [JsonAttrib] public string userMemo { get; set; } = "";
    [JsonAttrib] public int Division { get; set; }
    [JsonAttrib] public long DivisionScore { get; set; }
    [JsonAttrib] public int Rival { get; set; }
    [JsonAttrib] public long RivalScore { get; set; }
    [JsonAttrib] public int main_chatacter_id { get; set; }
    [JsonAttrib] public int Frame_ID { get; set; }
    [JsonAttrib] public int Nick_ID { get; set; }
}

/// <summary>A glove lent by another player.</summary>
public sealed class RentalGloveData
{
    [JsonAttrib] public long memberIdx { get; set; }
    [JsonAttrib] public string userName { get; set; } = "";
    [JsonAttrib] public int itemId { get; set; }
    [JsonAttrib] public byte itemLevel { get; set; }
    [JsonAttrib] public GearItem? Glove { get; set; }
}
