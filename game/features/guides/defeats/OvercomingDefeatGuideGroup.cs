using static Rules.Guides.DefeatOvercomeGuideData.eTargetGameMode;

namespace Game.Features.Guides.Defeats;

/// <summary>What helps now, in the order in which it is shown.</summary>
public sealed class OvercomingDefeatGuideGroup
{
    static readonly Dictionary<DefeatOvercomeGuideData.eTargetGameMode, MatchType[]> _matches = new()
    {
        [Storymode] = [MatchType.ARCADE, MatchType.SUB_STORY_MODE], [Challengemode] = [MatchType.CHALLENGER, MatchType.RANKER],
        [Revengemode] = [MatchType.REVENGE], [Promotomode] = [MatchType.PROMOTER], [Rivalmode] = [MatchType.RIVAL_LEAGUE],
    };

    List<DefeatOvercomeGuideData> _guideList = [];

    public DefeatOvercomeGuideData? BestGuide => this[0];

    public DefeatOvercomeGuideData? SecondGuide => this[1];

    public bool IsEmpty => _guideList.Count == 0;

    public DefeatOvercomeGuideData? this[int index] => _guideList.ElementAtOrDefault(index);

    public bool IsExistGuide(int guideId) => _guideList.Exists(guide => guide.DefeatOvercomeID == guideId);

    /// <summary>The best stays first until it is done; the others take turns behind it.</summary>
    /// <param name="matchHistory">The match that was lost.</param>
    /// <param name="helps">Whether a guide would make him stronger now.</param>
    /// <param name="lastSelectedPriority">The place of the second one at the last time.</param>
    /// <returns>The same for now.</returns>
    public int SetOvercomingDefeatGuide(MatchHistory matchHistory, Predicate<DefeatOvercomeGuideData> helps, int lastSelectedPriority)
    {
        _guideList = [.. DefeatOvercomeGuideTable.Instance.GuideDatas.Where(guide => CheckGuide(guide, matchHistory.MatchType, helps))
            .OrderBy(guide => guide.Priority).DistinctBy(guide => guide.Destination)];
        if (_guideList.Count > 1)
            _guideList = [_guideList[0], .. _guideList.Skip(1).OrderBy(guide => guide.Priority <= lastSelectedPriority)];
        return SecondGuide?.Priority ?? lastSelectedPriority;
    }

    static bool CheckGuide(DefeatOvercomeGuideData guide, MatchType matchType, Predicate<DefeatOvercomeGuideData> helps) =>
        guide.UseCheck && DisableObjectManager.instance.IsSceneActive($"{Errand.PlaceOf(guide.Destination)}")
        && guide.TargetGameModes.Exists(mode => _matches[mode].Contains(matchType)) && helps(guide);
}
