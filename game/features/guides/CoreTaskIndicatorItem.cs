using static Rules.Guides.CoreTaskIndicatorSetListData.eConditionType;

namespace Game.Features.Guides;

/// <summary>Something worth doing, and the marks that lead there from screen to screen.</summary>
public sealed class CoreTaskIndicatorItem(CoreTaskIndicatorSetListData row)
{
    public CoreTaskIndicatorSetListData.eConditionType ConditionType => row.ConditionType;
    public List<int> IndicatorItem => row.IndicatorItemList;

    /// <summary>One number alone is the upper end.</summary>
    public int MinStarPointRange => row.StarpointRangeList.Count > 1 ? row.StarpointRangeList[0] : 0;
    public int MaxStarPointRange => row.StarpointRangeList.LastOrDefault(int.MaxValue);

    /// <summary>It was worth doing at the last look.</summary>
    public bool isActivate { get; set; }
}
