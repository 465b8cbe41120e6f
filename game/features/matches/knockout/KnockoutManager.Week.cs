using static Rules.Wire.ZRServiceAddress.KnockOut;

namespace Game.Features.Matches.Knockout;

public sealed partial class KnockoutManager
{
    public static readonly IntentKey<List<KnockOutSeasonData>> KNOCKOUT_SEASON_DATA_LIST = new();
    public static readonly IntentKey<int> KNOUT_RETRY_SALE = new();

    List<KnockOutPeriodDataViewModel> _rules = [];
    DateTime _rankingTime;

    /// <summary>Percent off the price of a further run.</summary>
    public int RETRY_SALE_PERCENT { get; private set; }

    /// <summary>How a week ended.</summary>
    public sealed record PeriodRewardInfo(int score, int ranking, int highScore, int topRanking, List<RewardItem> rewards, bool isRankingNew, bool isPointNew);

    /// <summary>The last week has something to tell.</summary>
    public bool isPrevReward { get; private set; }

    public PeriodRewardInfo? PERIOD_REWARD_INFO { get; private set; }

    public List<KnockOutRankingInfo> CurrentTopRankingList { get; private set; } = [];

    public KnockOutMyRankingInfo? myRankingInfo { get; private set; }

    // The three best of last week, in their order.
    public List<MatchUserProfile>? top3RankerProfileList { get; private set; }
    public List<KnockOutRankerInfo>? top3RankerKnockoutInfoList { get; private set; }
    public List<KnockOutRankingInfo>? top3RankerKnockoutDataList { get; private set; }

    /// <summary>Which of them the player liked.</summary>
    public int LikeFlag => knockoutInfo?.like_value ?? 0;

    /// <summary>On the first minutes of a Monday the ranking is settled.</summary>
    public static bool IsKnocOutCheckOutTime => CommonUtil.UTCNow is { DayOfWeek: DayOfWeek.Monday } now && now < KnockOutCheckOutEndTime;

    public static DateTime KnockOutCheckOutEndTime => CommonUtil.UTCNow.Date.AddSeconds(ConstantTable.Instance[ConstantsType.KnockoutEndRankCheckoutTime]);

    public List<KnockOutPeriodDataViewModel> GetViewModelList(eKnockOutSeasonType type) => _rules.FindAll(rule => rule.Type == type);

    public int GetTotalChallengeBonus() => _rules.Sum(rule => rule.GetBonus());

    public int GetTotalSelectedBonus() => _rules.Sum(rule => rule.GetSelectedBonus());

    public void ResetViewModelSelectStateAll() => _rules.ForEach(rule => rule.ResetSelectState());

    /// <summary>The rules of a run are chosen once, before its first match.</summary>
    public void SetChallenge(Action onSuccess)
    {
        if (IsFinishSetting)
            onSuccess();
        else if (knockoutInfo != null && !UIPopupManager.instance.IsShowPopup(UIKnockoutChallengePopup.NAME))
            UIPopupUtil.ShowPopup(UIKnockoutChallengePopup.NAME, new() { { UIKnockoutChallengePopup.INTENT_KEY_SHOW_BUTTON, true }, { UIKnockoutChallengePopup.INTENT_KEY_ONSUCCESS, onSuccess } });
    }

    public void RequestSetChallenge(Action callback)
    {
        if (IsFinishSetting)
        {
            callback();
            return;
        }

        Send(url_requestKnockoutSetChallenge, KnockoutService.WithFlags(GetViewModelList(eKnockOutSeasonType.Challenge).Where(rule => rule.IS_SELECTED != rule.UpdateCondition())), answer =>
        {
            TakeRun(answer);
            callback();
        });
    }

    /// <summary>What is older than some minutes is asked for again.</summary>
    public void UpdateRanking(Action? callback)
    {
        if (CommonUtil.UTCNow - _rankingTime <= TimeSpan.FromMinutes(Constants.instance.KnonkoutRankingResetTerm))
        {
            callback?.Invoke();
            return;
        }

        Send(url_requestKnockoutRankingInfo, null, answer =>
        {
            (CurrentTopRankingList, myRankingInfo) = (answer.ToObject<List<KnockOutRankingInfo>>("TOP_RANK_LIST") ?? [], answer.ToObject<KnockOutMyRankingInfo>("MY_RANK_INFO"));
            _rankingTime = CommonUtil.UTCNow;
            callback?.Invoke();
        });
    }

    public void RequestTopRankerInfo(Action callback)
    {
        if (top3RankerProfileList != null)
        {
            callback();
            return;
        }

        Send(url_requestKnockoutToprankerInfo, null, answer =>
        {
            top3RankerProfileList = answer.ToObject<List<MatchUserProfile>>("TOP_3_RANKER_PROFILE_LIST");
            top3RankerKnockoutInfoList = answer.ToObject<List<KnockOutRankerInfo>>("TOP_3_RANKER_KNOCKOUTINFO_LIST");
            top3RankerKnockoutDataList = answer.ToObject<List<KnockOutRankingInfo>>("TOP_3_RANKER_KNOCKOUTDATA_LIST");
            callback();
        });
    }

    /// <summary>One like a week.</summary>
    public void RequestRankerLike(int like, Action callback)
    {
        if (LikeFlag != 0)
            return;

        KnockoutService.RequestRankerLike(like, InWeek(answer =>
        {
            knockoutInfo?.like_value = answer.ToObject<int>("MY_LIKE_INFO");
            if (top3RankerKnockoutInfoList?.ElementAtOrDefault(LikeFlagToIndex(like)) is { } ranker)
                ranker.like_cnt++;
            callback();
        }));
    }

    /// <summary>The popup shows it; the server has paid already.</summary>
    public void RequestPeriodReward(Action callback) => KnockoutService.Send(url_requestKnockoutWeeklyReward, null, answer =>
    {
        isPrevReward = false;
        var (before, now) = (answer.ToObject<List<PlayLog>>("PRE_PLAY_LOG_LIST"), answer.ToObject<List<PlayLog>>("PLAY_LOG_LIST"));
        var (rankBefore, rank) = (RankOf(before), RankOf(now));
        var (scoreBefore, score) = ((int)before.GetValue(PlayLogType.KNOCKOUT_BEST_SCORE), (int)now.GetValue(PlayLogType.KNOCKOUT_BEST_SCORE));
        var past = answer.ToObject<KnockOutMyRankingInfo>("PREV_KNOUCK_INFO");
        PERIOD_REWARD_INFO = new(past?.SCORE ?? 0, past?.TODAY_RANK ?? 0, score, rank, answer.ToObject<List<RewardItem>>("PREV_REWARD") ?? [], rank < rankBefore, score > scoreBefore);
        callback();

        static int RankOf(List<PlayLog>? logs) => Math.Abs((int)logs.GetValue(PlayLogType.KNOCKOUT_BEST_RANKING)) is > 0 and var rank ? rank : int.MaxValue;
    });

    /// <summary>-1 for what is none of the three.</summary>
    public static int LikeFlagToIndex(int likeFlag) => likeFlag switch { 1 => 0, 2 => 1, 4 => 2, _ => -1 };

    public static int IndexToLikeFlag(int index) => 1 << index;

    /// <summary>His form today, if it is better than usual.</summary>
    public static KnockoutBuffData? GetBuffData(int characterId) => KnockoutBuffTable.Instance.GetBuff((int)CommonUtil.UTCNow.DayOfWeek, characterId);

    /// <summary>The same in words.</summary>
    public static string GetForm(int characterId) => GetBuffData(characterId) is { } buff ? StringTable.Instance.Format(buff.buffDesc, buff.buffValue) ?? "" : "";

    /// <summary>The rule of the week that welcomes this boxer.</summary>
    public KnockOutPeriodDataViewModel? GetWelcome(int characterId) =>
        _rules.Find(rule => rule.SubType == eKnockOutSeasonSubType.Character && rule.IdList.Contains(characterId));

    /// <summary>Told by the login, and by the first answer of a visit: the program may run on into another week.</summary>
    void SetRules(List<KnockOutSeasonData>? rules, int sale) =>
        (_rules, RETRY_SALE_PERCENT) = ([.. (rules ?? []).OrderBy(rule => rule.Order).Select(rule => new KnockOutPeriodDataViewModel(rule))], sale);

    void ForgetWeek()
    {
        (PERIOD_REWARD_INFO, top3RankerProfileList, top3RankerKnockoutInfoList, top3RankerKnockoutDataList) = (null, null, null, null);
        (CurrentTopRankingList, myRankingInfo, _rankingTime) = ([], null, default);
    }
}
