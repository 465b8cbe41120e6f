namespace Game.Features.Boxers.Costumes;

/// <summary>What collected clothes add to the stats of boxers.</summary>
public sealed class UICollectionStats : SceneComponent
{
    /// <summary>One for each kind of reward.</summary>
    public UIChangeRow[] _rows = [];

    static CostumeCollectionTable Table => CostumeCollectionTable.Instance;

    static IEnumerable<string> Kinds => Table.CpRewardInfoOrder.Keys.OrderBy(Table.GetRewardInfoOrder);

    /// <summary>All that a boxer has of all lists.</summary>
    public void Show(int boxer)
    {
        var kinds = Kinds.ToList();
        for (var i = 0; i < _rows.Length; i++)
        {
            var gain = Table.CollectionListData.Values.Where(list => list.RewardTargetID.Contains(boxer)).Sum(list => Gain(list, LevelOf(list), kinds[i]));
            _rows[i].Show(StringTable.Instance.GetItem(kinds[i]), $"+{gain}");
        }
    }

    /// <summary>What one list brings: first what it does already, then what comes, and last what it never will.</summary>
    public void Show(CollectionListData list)
    {
        var (level, steps) = (LevelOf(list), Table.GetCpGroupDataList(list.CpGroupID));
        var kinds = Kinds.Select(kind => (kind, gain: Gain(list, level, kind), comes: steps.Find(step => step.ReceiveStatsGuide == kind && step.CpGroupLevel > level)?.CpGroupLevel ?? 0))
            .OrderByDescending(one => one.gain > 0).ThenBy(one => one.gain > 0 ? 0 : one.comes > 0 ? one.comes : int.MaxValue).ToList();
        for (var i = 0; i < _rows.Length; i++)
        {
            var (name, value, amount) = kinds[i] switch
            {
                { gain: > 0 and var gain } => ("Active", "Value_Lv", gain),
                { comes: > 0 and var comes } => ("InActive", "Value_ActiveGrade", comes),
                _ => ("ActiveImpossible", "Value_Hyphen", 0),
            };
            _rows[i].Show(Line(name, StringTable.Instance.GetItem(kinds[i].kind)), Line(value, amount));
        }
    }

    static string Line(string style, object what) => StringTable.Instance.Format($"Scene_CostumeCollectionList_StatsGuideGroup_{style}", what) ?? "";

    static int LevelOf(CollectionListData list) => CostumeCollectionManager.instance.Find(list.collectionListID)?.LIST_LEVEL ?? 0;

    static int Gain(CollectionListData list, int level, string kind) =>
        Table.GetCpGroupDataList(list.CpGroupID).Where(step => step.ReceiveStatsGuide == kind && step.CpGroupLevel <= level).Sum(step => step.RewardIDLevel);
}
