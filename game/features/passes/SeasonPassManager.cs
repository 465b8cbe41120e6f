namespace Game.Features.Passes;

/// <summary>The season's passes: which there are, how far the player is in each, which he bought, and what he took of their rewards.</summary>
public sealed class SeasonPassManager : MonoSingleton<SeasonPassManager>, IAnswerReader
{
    public static readonly IntentKey<List<SeasonPassList>> SEASONPASS_LIST = new();
    public static readonly IntentKey<List<SeasonPassRewardProgress>> SEASONPASS_PROGRESS_LIST = new();
    public static readonly IntentKey<List<SeasonPassPurchaseInfo>> SEASONPASS_PURCHASE_LIST = new();
    public static readonly IntentKey<List<SeasonPassMemberInfo>> SEASONPASS_STATUS_LIST = new();

    /// <summary>Nothing speaks of passes to somebody who has just come.</summary>
    public static bool IsAnnounced => AchievementManager.instance.IsFinished((int)ConstantTable.Instance[ConstantsType.EventInfoTractionPopupOnAchvID]);

    /// <summary>In the order in which they are shown.</summary>
    public Dictionary<int, SeasonPassList> CurrentSeasonPassListDataDictionary { get; private set; } = [];
    public Dictionary<int, SeasonPassPurchaseInfo> CurrentSeasonPassPurchaseInfoDictionary { get; } = [];
    public Dictionary<int, SeasonPassMemberInfo> CurrentSeasonPassMemberInfoDictionary { get; } = [];

    /// <summary>By pass and level.</summary>
    public Dictionary<int, SortedDictionary<int, SeasonPassRewardProgress>> CurrentSeasonPassRewardProgressDictionary { get; } = [];

    /// <summary>The server's list of passes takes the place of the table's.</summary>
    public override void Init(Intent it)
    {
        OnReset();
        SetSeasonPassPurchaseInfoDictionary(it.Get(SEASONPASS_PURCHASE_LIST));
        SetSeasonPassMemberInfoDictionary(it.Get(SEASONPASS_STATUS_LIST));
        SetSeasonPassRewardProgressDictionary(it.Get(SEASONPASS_PROGRESS_LIST));
        CurrentSeasonPassListDataDictionary = (it.Get(SEASONPASS_LIST) ?? [.. SeasonPassTable.Instance.SeasonPassListDictionary.Values])
            .DistinctBy(pass => pass.SeasonPassID).OrderBy(pass => pass.OrderNumber).ToDictionary(pass => pass.SeasonPassID);
    }

    public override void OnReset()
    {
        CurrentSeasonPassPurchaseInfoDictionary.Clear();
        CurrentSeasonPassMemberInfoDictionary.Clear();
        CurrentSeasonPassRewardProgressDictionary.Clear();
    }

    public static void ReadAnswer(JsonData answer)
    {
        if (!available)
            return;

        instance.RefreshSeasonPassStatus(answer);
        instance.SetSeasonPassPurchaseInfoDictionary(answer.ToObject<List<SeasonPassPurchaseInfo>>("SEASONPASS_PURCHASE_LIST"));
    }

    /// <summary>Whatever gives experience tells it with its answer.</summary>
    public void RefreshSeasonPassStatus(JsonData ack) => SetSeasonPassMemberInfoDictionary(ack.ToObject<List<SeasonPassMemberInfo>>(nameof(SEASONPASS_STATUS_LIST)));

    public void SetSeasonPassMemberInfoDictionary(List<SeasonPassMemberInfo>? infos) => infos?.ForEach(one => CurrentSeasonPassMemberInfoDictionary[one.pass_id] = one);

    public void SetSeasonPassPurchaseInfoDictionary(List<SeasonPassPurchaseInfo>? infos) => infos?.ForEach(one => CurrentSeasonPassPurchaseInfoDictionary[one.pass_id] = one);

    public void SetSeasonPassRewardProgressDictionary(List<SeasonPassRewardProgress>? levels)
    {
        foreach (var level in levels ?? [])
            (CurrentSeasonPassRewardProgressDictionary.TryGetValue(level.pass_id, out var pass) ? pass : CurrentSeasonPassRewardProgressDictionary[level.pass_id] = [])[level.pass_level] = level;
    }

    /// <summary>A pass that nobody knows has ended.</summary>
    public bool IsSeasonPassExpired(int seasonPassID) => GetSeasonPassEnd(seasonPassID, withStayPeriod: false) is not { } end || end <= CommonUtil.UTCNow;

    public bool IsSeasonPassPurchased(int seasonPassID) => CurrentSeasonPassPurchaseInfoDictionary.ContainsKey(seasonPassID);

    public bool IsSeasonPassAfterEndStayPeriodExpired(int seasonPassID) => GetSeasonPassEnd(seasonPassID, withStayPeriod: true) is not { } end || end <= CommonUtil.UTCNow;

    public bool CanSeasonPassShopProductPurchase(int seasonPassID) => !IsSeasonPassExpired(seasonPassID) && !IsSeasonPassPurchased(seasonPassID);

    /// <summary>A level that was reached pays something that was not taken yet.</summary>
    public bool IsRewardRemaining(int passID)
    {
        if (CurrentSeasonPassRewardProgressDictionary.Count == 0)
            return true;
        if (!CurrentSeasonPassRewardProgressDictionary.TryGetValue(passID, out var levels))
            return passID != MissionPassManager.instance.SeasonPassID;
        var reached = CurrentSeasonPassMemberInfoDictionary.GetValueOrDefault(passID)?.pass_level ?? 0;
        return levels.Values.TakeWhile(level => level.pass_level <= reached).Any(level =>
            !level.is_rewarded_free && SeasonPassTable.Instance.IsFreeRewardValid(passID, level.pass_level) || !level.is_rewarded_paid && IsSeasonPassPurchased(passID));
    }

    public bool IsShowAlarmSequenceNotice() => CurrentSeasonPassListDataDictionary.Keys.Any(IsRewardRemaining);

    /// <param name="status">1: it runs. 2 and 3: it runs, and the player has not bought it, or has. 4: it has ended, and its rewards still wait.</param>
    public bool IsAlarmSequenceStatusDataActivated(int status, int seasonPassID) =>
        IsAnnounced && CurrentSeasonPassListDataDictionary.ContainsKey(seasonPassID) && status switch
        {
            1 => !IsSeasonPassExpired(seasonPassID),
            2 => CanSeasonPassShopProductPurchase(seasonPassID),
            3 => !IsSeasonPassExpired(seasonPassID) && IsSeasonPassPurchased(seasonPassID),
            4 => IsSeasonPassExpired(seasonPassID) && !IsSeasonPassAfterEndStayPeriodExpired(seasonPassID),
            _ => false,
        };

    /// <summary>None for a pass that nobody knows.</summary>
    /// <param name="seasonPassID">The pass.</param>
    /// <param name="withStayPeriod">For a while after its end the player may still take what he earned.</param>
    public DateTime? GetSeasonPassEnd(int seasonPassID, bool withStayPeriod) => CurrentSeasonPassListDataDictionary.GetValueOrDefault(seasonPassID)?.SeasonPassEndDate
        .AddSeconds(withStayPeriod ? (double)ConstantTable.Instance[ConstantsType.SeasonPassAfterEndStayPeriod] : 0);
}
