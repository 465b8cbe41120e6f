namespace Game.Features.Matches.League;

/// <summary>What the player gives for a search.</summary>
public enum OpponentSearchType
{
    Invalid,

    /// <summary>The league's price.</summary>
    Default,

    /// <summary>The match begins as soon as somebody is found, whoever he is.</summary>
    Blind,

    /// <summary>He watches a film.</summary>
    Free,
}

public sealed partial class MatchService              // MatchService.Search.cs: how the league finds an opponent
{
    public delegate void OnSearchResult(QuorinsResult result, BasePlayerData? enemy);

    public const string SearchAd = "LeagueSearch";

    /// <summary>So long the others may be asked for whom a search named.</summary>
    static readonly TimeSpan _searchTerm = TimeSpan.FromSeconds(100);

    /// <summary>Whom the last search named beside the one it found, the next first.</summary>
    static readonly List<long> _SearchUserList = [];

    static readonly OfPlayer<DateTime> _searchEnd = new(default);

    /// <summary>The league finds an opponent. When others are known, one of them.</summary>
    public static void RequestMatchPlayer(OpponentSearchType searchType, OnSearchResult callback)
    {
        if (searchType == OpponentSearchType.Blind)
            _SearchUserList.Clear();
        var wanted = CommonUtil.UTCNow <= _searchEnd.Value ? _SearchUserList.FirstOrDefault() : 0;
        _SearchUserList.Remove(wanted);

        var body = Body(("SEARCH_MEMBER_IDX", wanted), ("PRICE_IS_CASH", false), ("STAR_POINT_CURRENT", AccountDataManager.UserData?.LeaderScore ?? 0));

        // The press was a moment ago, or long before: who comes here gets his first opponent without one.
        if (AccountDataManager.ADData?.GetSearchCost() is > 0 and var price)
            body[SeenPrices.Key] = SeenPrices.Write([new(RewardTypes.REWARD_GOLD, 0, price)]);
        if (searchType == OpponentSearchType.Free)
            AdService.Set(body, SearchAd);
        Ask(ZRServiceAddress.url_requestMatchPlayer, body, (result, answer) =>
        {
            var found = ReadOpponent(answer);
            if (answer != null)
                EventManager.instance.RefreshStarPointEventData(
                    answer.ToObject<StarPointBuffEventSchuleData>("STARPOINT_BUFF_EVENT_SCHDULE"), answer.ToObject<StarPointBuffEventScalePairData>("STARPOINT_BUFF_EVENT_SCALE"));
            if (answer.ToObject<List<SearchUserProfile>>("SEARCH_MATCHINFOLIST") is { Count: > 0 } others)
            {
                ResetSearchUserListData();
                _SearchUserList.AddRange(others.Select(other => other.MemberIdx).Distinct().Where(member => member != found?.MemberIDX));
            }
            if (result.Equals(ExceptionCodes.MATCH_SEARCH_COST_CHANGED))
                OnSearchCostChanged();
            callback(result, found);
        }, quiet: true);
    }

    /// <summary>Forgets whom the searches named: the player fights one of them, or leaves.</summary>
    public static void ResetSearchUserListData()
    {
        _SearchUserList.Clear();
        _searchEnd.Value = CommonUtil.UTCNow + _searchTerm;
    }

    /// <summary>The player rose or fell on another device. He sees the new price and may search again.</summary>
    static void OnSearchCostChanged()
    {
        UserDataService.RequestDownloadUserData(_ => DivisionLeagueManager.instance.LoadRanking());
        UIPopupUtil.ShowCommonPopupByStringID("Popup_SearchCostSynchronization_Title", "Popup_SearchCostSynchronization_Desc", eCommonPopupType.OK);
    }
}
