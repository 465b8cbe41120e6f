namespace Game.Model.Stats;

/// <summary>What collected costumes give to the boxers that their lists name.</summary>
public sealed class CostumeCollectionStatTable() : CharacterStatTable(eClientStatTableType.CostumeCollection)
{
    /// <summary>Every level that a list has reached counts.</summary>
    public void Refresh(IEnumerable<CostumeCollectionListInfo>? infos)
    {
        Reset();
        var table = CostumeCollectionTable.Instance;
        foreach (var info in infos ?? [])
        {
            if (table.CollectionListData.GetValueOrDefault(info.LIST_ID) is not { } list)
                continue;

            foreach (var level in table.GetCpGroupDataList(list.CpGroupID)
                .Where(level => level.CpGroupLevel <= info.LIST_LEVEL && info.LIST_LEVEL != 0))
                foreach (var reward in table.CpRewardGroupData.GetValueOrDefault(level.CpRewardGroupID) ?? [])
                    if (Enum.TryParse<GearOptionType>(reward.Type, out var type))
                        list.RewardTargetID.ForEach(charId => AddValue(charId, type, reward.TypeParam, level.RewardIDLevel));
        }
    }
}
