namespace Rules.Boxers;

/// <summary>Who gets a mastery's buffs.</summary>
public enum eMasteryAbilityTarget
{
    Myself,

    /// <summary>Whom each buff names.</summary>
    FOLLOW_BUFF_TARGET,
}

/// <summary>Something that a boxer learns to do better than others.</summary>
public sealed class CharacterMasteryData
{
    public int CharacterMasteryId;
    public int CharacterID;

    /// <summary>1 to 4. A boxer uses one of each level.</summary>
    public int MasteryLevel;

    /// <summary>All of these together switch it on.</summary>
    public List<int> PublicSkillTriggerIdList = [];

    /// <summary>Any of these switches it off.</summary>
    public List<int> PublicSkillOffTriggerIdList = [];
    public List<int> MasteryAblityIdList = [];
    public string MasteryIcon = "";
    public string MasteryName = "";
    public string MasteryDesc = "";
    public int MasteryMissionID;
    public string SkipPriceType = "";
    public int SkipLevelPrice;
    public string ChangePriceType = "";
    public int ChangeLevelPrice;
}

/// <summary>What a mastery does.</summary>
public sealed class CharacterMasteryAbilityData
{
    public int CharacterMasteryAbilityID;
    public eMasteryAbilityType MasteryAbilityType;
    public eMasteryAbilityTarget MasteryAbilityTarget;

    /// <summary>Buffs, or the abilities that hold its values.</summary>
    public List<int> SkillAbilityList = [];
    public int SkillAbilityLv;
}

/// <summary>What opens a mastery.</summary>
public sealed class CharacterMasteryMissionData
{
    public int MasteryMissionID;
    public int TargetCharacterID;
    public PlayLogType MissionType;

    /// <summary>Of which list or story.</summary>
    public int MissionSubCondition;
    public int MissionValue;
    public string MissionText = "";
}

/// <summary>What a boxer learns by fighting.</summary>
public sealed class CharacterMasteryContainer : TableContainer
{
    [Rows("CharacterMasteryData")] public List<CharacterMasteryData> CharacterMasteryDataList = [];
    [Rows("CharacterMasteryAbilityData")] public List<CharacterMasteryAbilityData> CharacterMasteryAbilityDataList = [];
    [Rows("CharacterMasteryMissionData")] public List<CharacterMasteryMissionData> CharacterMasteryMissionDataList = [];
}

/// <summary>The masteries of all boxers, what they do and what opens them.</summary>
public sealed class CharacterMasteryTable : BaseTable<int, CharacterMasteryData, CharacterMasteryContainer, CharacterMasteryTable>
{
    public Dictionary<int, CharacterMasteryAbilityData> CharacterMasteryAbilityDataDict { get; } = [];

    public Dictionary<int, CharacterMasteryMissionData> CharacterMasteryMissionDataDict { get; } = [];

    public CharacterMasteryData? GetCharacterMasteryData(int id) => Get(id);

    public CharacterMasteryAbilityData? GetCharacterMasteryAbilityData(int id) => CharacterMasteryAbilityDataDict.GetValueOrDefault(id);

    public CharacterMasteryMissionData? GetCharacterMasteryMissionData(int id) => CharacterMasteryMissionDataDict.GetValueOrDefault(id);

    /// <summary>Those that a boxer uses.</summary>
    public List<CharacterMasteryData>? GetCharacterMasteryDataListByInfoList(List<CharacterMasteryInfo>? masteryInfos) =>
        masteryInfos == null ? null : [.. masteryInfos.Where(info => info.equip).Select(info => Get(info.mastery_id)).OfType<CharacterMasteryData>()];

    /// <summary>What these triggers switch on together. One without triggers never acts.</summary>
    public List<CharacterMasteryAbilityData>? GetMasteryAbilityDataListByTriggerIDList(List<CharacterMasteryData>? equippedMasteryDataList, List<int>? triggerIDList) =>
        AbilitiesOf(equippedMasteryDataList, triggerIDList, mastery =>
            mastery.PublicSkillTriggerIdList is { Count: > 0 } needed && triggerIDList!.Count(needed.Contains) >= needed.Count);

    public List<CharacterMasteryAbilityData>? GetMasteryAbilityDataListByOffTriggerIDList(List<CharacterMasteryData>? equippedMasteryDataList, List<int>? offTriggerIDList) =>
        AbilitiesOf(equippedMasteryDataList, offTriggerIDList, mastery => offTriggerIDList!.Exists(mastery.PublicSkillOffTriggerIdList.Contains));

    public IEnumerable<CharacterMasteryAbilityData> AbilitiesOf(CharacterMasteryData mastery) =>
        mastery.MasteryAblityIdList.Select(GetCharacterMasteryAbilityData).OfType<CharacterMasteryAbilityData>();

    public override void Release()
    {
        base.Release();
        CharacterMasteryAbilityDataDict.Clear();
        CharacterMasteryMissionDataDict.Clear();
    }

    protected override bool Build(StringBuilder message, CharacterMasteryContainer container, bool checkValidity)
    {
        foreach (var row in container.CharacterMasteryDataList)
        {
            KeepIds(row.PublicSkillTriggerIdList);
            KeepIds(row.PublicSkillOffTriggerIdList);
            KeepIds(row.MasteryAblityIdList);
        }

        foreach (var row in container.CharacterMasteryAbilityDataList)
        {
            KeepIds(row.SkillAbilityList);
            if (!CharacterMasteryAbilityDataDict.TryAdd(row.CharacterMasteryAbilityID, row))
                return Doubled(row.CharacterMasteryAbilityID);
        }

        foreach (var row in container.CharacterMasteryMissionDataList)
        {
            if (!CharacterMasteryMissionDataDict.TryAdd(row.MasteryMissionID, row))
                return Doubled(row.MasteryMissionID);
        }

        return AddRows(message, container.CharacterMasteryDataList, row => row.CharacterMasteryId);

        bool Doubled(int id) => Fail(message, $"ID : {id} CharacterMasteryData is Conflicts!");
    }

    /// <summary>0 stands for none.</summary>
    static void KeepIds(List<int> ids) => ids.RemoveAll(static id => id <= 0);

    List<CharacterMasteryAbilityData>? AbilitiesOf(List<CharacterMasteryData>? masteries, List<int>? triggers, Func<CharacterMasteryData, bool> isMeant) =>
        masteries is not { Count: > 0 } || triggers is not { Count: > 0 } ? null : [.. masteries.Where(isMeant).SelectMany(AbilitiesOf)];
}
