namespace Game.Model;

/// <summary>A player as one side of a match: who they are, their boxers and what makes these strong.</summary>
public class BasePlayerData
{
    UserStatSystem? _statSystem;

    public long MemberIDX { get; internal set; }
    public string Name { get; set; } = "";
    public int Level { get; internal set; }
    public long Experience { get; internal set; }
    public string Country { get; internal set; } = "";
    public string Thumnail_URL { get; set; } = "";

    /// <summary>What others see in a list: whoever chose no picture shows his boxer.</summary>
    public string Picture => Thumnail_URL.Length > 0 ? Thumnail_URL : CostumeItemTable.Instance.Get(MainCharacterID)?.iconName ?? "";

    /// <summary>The player's greeting.</summary>
    public string Reply { get; internal set; } = "";

    /// <summary>−1 for a boxer of the tables.</summary>
    public int ProfileFrameIDX { get; internal set; }
    public int ProfileNickNameIDX { get; internal set; }

    /// <summary>Star points.</summary>
    public long LeaderScore { get; set; }

    /// <summary>Star points for beating this player.</summary>
    public int AcquirableLeaderScore { get; internal set; }
    public long LootableGold { get; internal set; }
    public long LootedGold { get; internal set; }

    /// <summary>Boxers by their id, in the order of the account.</summary>
    public OrderedDictionary<int, BaseCharacterData> CharacterDataDict { get; } = [];
    public List<int> CharacterIDList => [.. CharacterDataDict.Keys];

    /// <summary>The boxer who is marked as such, else the first one.</summary>
    public BaseCharacterData? MainCharacterData =>
        CharacterDataDict.Values.FirstOrDefault(boxer => boxer.PresetData.Main) ?? CharacterDataDict.Values.FirstOrDefault();

    public int MainCharacterID => MainCharacterData?.ID ?? 0;

    public UserStatSystem StatSystem => _statSystem ??= new();

    /// <summary>What the player's level gives.</summary>
    public StatData LevelStat => LevelStatTable.statData;

    public LevelStatTable LevelStatTable
    {
        get
        {
            if (StatSystem.GetTable_LevelStatTable() is { } table)
                return table;

            StatSystem.SetTable(table = new());
            return table;
        }
    }

    public List<GearPotentialInfo>? GearPotentialList { get; private set; }

    /// <summary>The masteries worn. For the own player all that they have, with their flags.</summary>
    public List<CharacterMasteryInfo> EquippedMasteryInfoList { get; private set; } = [];

    /// <summary>Masteries of a boxer of the tables.</summary>
    public List<int> PublicCharEquippedMasteryIDList { get; internal set; } = [];
    public List<BioInfo> BioGearInfoList { get; internal set; } = [];
    public int BioChipLevel { get; internal set; }
    public List<CostumeCollectionListInfo> CostumeCollectionList { get; private set; } = [];
    public SuperRichSlot? SuperRichSlotData { get; internal set; }

    /// <summary>The player's standing with the sponsors.</summary>
    public PlayerVip PlayerVip { get; private set; } = new();

    /// <summary>Who works for this opponent; the own staff is with <see cref="StaffManager"/>.</summary>
    public List<StaffInfo> StaffList { get; internal set; } = [];

    /// <summary>How the player fights, for the AI that stands in for them.</summary>
    public GamePlayData? PlayData { get; private set; }

    public BaseCharacterData? GetCharacterDataByCharacterID(int id) => CharacterDataDict.GetValueOrDefault(id);

    public void SetGearPotentiallist(List<GearPotentialInfo>? list) => GearPotentialList = list;

    public void SetMasteryInfoList(List<CharacterMasteryInfo>? list) => EquippedMasteryInfoList = list ?? [];

    public void SetCostumeCollectionList(List<CostumeCollectionListInfo>? list) => CostumeCollectionList = list ?? [];

    public void SetPlayData(GamePlayData? data) => PlayData = data;

    /// <summary>Lists of clothes have risen: the boxers have more of some stats.</summary>
    public void ApplyCostumeCollection(List<CostumeCollectionListInfo> lists)
    {
        SetCostumeCollectionList(lists);
        StatSystem.GetTable<CostumeCollectionStatTable>()?.Refresh(lists);
        StatSystem.RefreshMaxHP();
    }

    /// <summary>Takes a new standing with the sponsors and lifts all gear anew. The old record stays as it was, to compare with.</summary>
    public virtual void InitAllVipInfo(PlayerVip? vip)
    {
        PlayerVip = vip ?? new();
        foreach (var boxer in CharacterDataDict.Values)
            boxer.ApplySponsor(PlayerVip.GetEquppiedVIP(boxer.PresetData.equip_vipid));
    }

    /// <summary>What the waiting room shows of him.</summary>
    public stOpponentData ToOpponentData(OpponentType type, int? charId = null) => new(this, charId ?? MainCharacterID, type);

    /// <summary>What a match needs to know of the player with one boxer, the main one for id 0; none without such a boxer.</summary>
    public MatchUserProfile? ToMatchUserProfile(int charId = 0) =>
        (charId == 0 ? MainCharacterData : GetCharacterDataByCharacterID(charId)) is not { } boxer
        ? null
        : new()
        {
            MemberIdx = MemberIDX, UserName = Name, UserLevel = (short)Level, ProfileImgUrl = Thumnail_URL, FrameID = ProfileFrameIDX,
            NickID = ProfileNickNameIDX, IntroMsg = Reply, Country = Country, LootableGolds = LootableGold,
            AcquirableLeaderScore = AcquirableLeaderScore, SCORE = LeaderScore, StatData = LevelStat, CharacterStatData = boxer.GymStatData,
            Skills = [.. boxer.OwnedSkillDict.Values], SkillSlots = boxer.GetEquippedSkillSlots(),
            GearSlot = boxer.EquippedGearSlotDict.GetValueOrDefault(GearSlotType.GLOVE_SLOT1),
            GearItems = boxer.GetEquippedAllGearItemList(),
            EquppiedVIP = boxer.Sponsor, Costumes = [.. boxer.EquippedCostumeDict.Values],
            SuperrichSlot = SuperRichSlotData, Character_preset_data = boxer.PresetData, CostumeCollectionStatList = CostumeCollectionList,
            GearPotentialInfoList = GearPotentialList, CharacterMastertList = EquippedMasteryInfoList, BioList = BioGearInfoList,
            BioLevel = BioChipLevel, MotionSlotList = [.. boxer.EquippedPerformanceDict.Values],
        };

    /// <summary>Replaces what all boxers wear.</summary>
    public void InitCharactersCostumes(IReadOnlyDictionary<int, Dictionary<CostumeType, InventoryItem>> costumes)
    {
        foreach (var boxer in CharacterDataDict.Values)
        {
            boxer.EquippedCostumeDict.Clear();
            foreach (var (type, item) in costumes.GetValueOrDefault(boxer.ID) ?? [])
                boxer.EquippedCostumeDict[type] = item;
        }
    }

    public void InitCharactersPerformance(IReadOnlyDictionary<int, Dictionary<MotionType, MotionSlotItem>> motions)
    {
        foreach (var boxer in CharacterDataDict.Values)
            boxer.InitPerformance(motions.GetValueOrDefault(boxer.ID));
    }

    /// <summary>Replaces the skills and slots of all boxers.</summary>
    public void InitCharactersSkills(
        IReadOnlyDictionary<int, Dictionary<int, BaseSkillItem>> skills, IReadOnlyDictionary<int, Dictionary<int, SkillSlotItem>> slots)
    {
        foreach (var boxer in CharacterDataDict.Values)
        {
            boxer.OwnedSkillDict.Clear();
            foreach (var (id, skill) in skills.GetValueOrDefault(boxer.ID) ?? [])
                boxer.OwnedSkillDict[id] = skill;

            boxer.EquippedSkillSlotDict.Clear();
            foreach (var (index, slot) in slots.GetValueOrDefault(boxer.ID) ?? [])
                boxer.EquippedSkillSlotDict[index] = slot;
        }
    }

    /// <summary>Takes the stats given, by boxer; the others keep theirs.</summary>
    public void SetGymStatDatas(IReadOnlyDictionary<int, StatData>? stats)
    {
        foreach (var (id, data) in stats ?? new Dictionary<int, StatData>())
            if (GetCharacterDataByCharacterID(id) is { } boxer)
                boxer.GymStatData = data;
    }

    /// <summary>The piece of gear with a serial; none unless one of the boxers wears it.</summary>
    public virtual GearItem? FindGear(long sn) =>
        CharacterDataDict.Values.SelectMany(boxer => boxer.EquippedGearItemDict.Values).FirstOrDefault(gear => gear.sn == sn);
}
