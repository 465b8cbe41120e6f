namespace Game.Features.Matches.Master;

public sealed partial class MasterLeagueManager       // MasterLeagueManager.Hub.cs: who is honoured, the last season, and the votes
{
    /// <summary>The five whom all hunt, then the finalists; none until the server told them.</summary>
    public List<MatchUserProfileHub>? TopScoreRankers { get; private set; }

    /// <summary>Who held best, and last season's champion; none until the first visit, and after each phase.</summary>
    public MatchUserProfileHub? BestDefenseUserProfile { get; private set; }
    public MatchUserProfileHub? SeasonChampionUserProfile { get; private set; }
    public int LastBestDefenseUserScore { get; private set; }
    public int LastSeasonChampionUserScore { get; private set; }

    /// <summary>The match that decided the last season; empty while it is still being made.</summary>
    public string LastSeasonBestReplayUrl { get; private set; } = "";
    public int LastSeasonBestReplayEnemyScore { get; private set; }

    /// <summary>The last season: its finalists and the five of its first round, the best first, and the matches of each finalist.</summary>
    public List<MasterLeagueFinalTargetInfo> LastSeasonFinalTargetInfoList { get; private set; } = [];
    public List<MasterLeaguePreliminaryTargetInfo> LastSeasonPreliminaryTargetInfoList { get; private set; } = [];
    public Dictionary<long, List<MasterLeagueReplayInfo>> FinalReplayInfoDictionary { get; } = [];

    /// <summary>What both have scored in the season of a replay; -1 when nobody asks.</summary>
    public int REPLAY_LEFT_SCORE { get; private set; } = -1;
    public int REPLAY_RIGHT_SCORE { get; private set; } = -1;

    /// <summary>Whose score the left one is. Both finalists of a match share its film, so that he may stand at the right.</summary>
    long _replayLeftMember;

    /// <summary>What the player has voted, season by season.</summary>
    public List<MasterLeaguePredictionInfo> MyPredictionInfoList { get; private set; } = [];

    /// <summary>The frame of the champion.</summary>
    public static ProfileFrameData? ProfileFrameReward_1st => MasterLeagueRewardTable.Instance.MasterLeagueSeasonEndRankerRewardDataList.FirstOrDefault() is { } first
        && RewardTable.Instance.GetPackageItem(first.PackageID) is [var frame, ..] ? ProfileFrameTable.Instance.GetProfileFrameData(frame.ID) : null;

    void OnTopScoreRankers(List<MatchUserProfileHub> rankers) => TopScoreRankers = rankers;

    void ResetHub()
    {
        TopScoreRankers = null;
        BestDefenseUserProfile = null;
        SeasonChampionUserProfile = null;
        LastSeasonBestReplayUrl = "";
        (LastSeasonFinalTargetInfoList, LastSeasonPreliminaryTargetInfoList) = ([], []);
        FinalReplayInfoDictionary.Clear();
    }

    /// <summary>Tells who stands in the hub. A refusal leaves the player where he is.</summary>
    public void SendMasterLeagueHub(Action onResult)
    {
        if (!CommonUtil.IsExpired(CurrentStateEnd) && BestDefenseUserProfile != null && SeasonChampionUserProfile != null && LastSeasonBestReplayUrl.Length > 0)
        {
            onResult();
            return;
        }

        // Answered first, so that the hub knows whether the player is one of them.
        MasterLeagueService.RequestMasterLeagueScoreTopRankers(OnTopScoreRankers);
        MasterLeagueService.RequestMasterLeagueHub((gameNumber, bestDefenseProfile, seasonChampionProfile, masterLeagueState, bestDefenseScore, seasonChampionScore, bestReplayUrl, replayEnemyScore,
            scheduleInfo, playerType) =>
        {
            SetSeason(gameNumber, masterLeagueState, scheduleInfo, playerType);
            (BestDefenseUserProfile, LastBestDefenseUserScore) = (bestDefenseProfile, bestDefenseScore);
            (SeasonChampionUserProfile, LastSeasonChampionUserScore) = (seasonChampionProfile, seasonChampionScore);
            (LastSeasonBestReplayUrl, LastSeasonBestReplayEnemyScore) = (bestReplayUrl, replayEnemyScore);
            onResult();
        });
    }

    /// <summary>The five of the first round: of this season, or of the last one.</summary>
    public void SendMasterLeaguePreliminaryInfo(bool isLastGame, Action<List<MasterLeaguePreliminaryTargetInfo>> onResult)
    {
        if (isLastGame && LastSeasonPreliminaryTargetInfoList.Count > 0)
        {
            onResult(LastSeasonPreliminaryTargetInfoList);
            return;
        }

        MasterLeagueService.RequestMasterLeaguePreliminaryMembersInfo(isLastGame, targets =>
        {
            List<MasterLeaguePreliminaryTargetInfo> sorted = [.. targets.OrderByDescending(one => one.Score).ThenBy(one => one.MemberIdx)];
            if (isLastGame)
                LastSeasonPreliminaryTargetInfoList = sorted;
            onResult(sorted);
        });
    }

    /// <summary>Last season's finalists and their matches.</summary>
    public void SendMasterLeagueFinalMembersInfo(Action onResult)
    {
        // Some of their matches may still be played for the film.
        if (FinalReplayInfoDictionary.Count > 0 && FinalReplayInfoDictionary.Values.All(replays => replays.TrueForAll(replay => replay.url.Length > 0)))
        {
            onResult();
            return;
        }

        MasterLeagueService.RequestMasterLeagueFinalMembersInfo(isLastGame: true, (targetInfoList, replayInfoList) =>
        {
            LastSeasonFinalTargetInfoList = [.. targetInfoList.OrderByDescending(one => one.Score).ThenBy(one => one.MemberIdx)];
            FinalReplayInfoDictionary.Clear();
            foreach (var replays in replayInfoList.GroupBy(replay => replay.member_idx))
                FinalReplayInfoDictionary[replays.Key] = [.. replays];
            onResult();
        });
    }

    /// <summary>What a finalist has fought by now in the final that runs. Some of it may still be played for the film.</summary>
    public static void SendFinalReplays(long finalist, Action<List<MasterLeagueReplayInfo>> onResult) =>
        MasterLeagueService.RequestMasterLeagueFinalMembersInfo(isLastGame: false, (_, replayInfoList) => onResult(replayInfoList.FindAll(replay => replay.member_idx == finalist)));

    public void MoveToMasterLeagueLastSeasonRankMode() => SendMasterLeagueFinalMembersInfo(() => GameManager.Goto(GameSceneType.MasterLeagueLastSeasonRank));

    /// <summary>Plays a match of the league again, with what both have scored in all.</summary>
    public void ShowReplay(string url, long leftMember, int leftScore, int rightScore)
    {
        if (url.Length == 0)
            return;

        (_replayLeftMember, REPLAY_LEFT_SCORE, REPLAY_RIGHT_SCORE) = (leftMember, leftScore, rightScore);
        NewReplayManager.instance.LoadReplay(url);
    }

    public int GetReplayScore(long member) => member == _replayLeftMember ? REPLAY_LEFT_SCORE : REPLAY_RIGHT_SCORE;

    public void ResetReplayScores() => (REPLAY_LEFT_SCORE, REPLAY_RIGHT_SCORE) = (-1, -1);

    public void SetMasterLeaguePredictionInfoList(List<MasterLeaguePredictionInfo>? votes)
    {
        if (votes == null)
            return;

        MyPredictionInfoList = votes;
        foreach (var vote in votes)
        {
            if (!MasterLeagueDataDictionary.TryGetValue(vote.Number, out var season))
                MasterLeagueDataDictionary[vote.Number] = season = new() { GameNumber = vote.Number };
            season.PredictionInfo = vote;
        }
        if (NotificationManager.available)
            NotificationManager.instance.RefreshNotificationIconsAll();
    }

    /// <summary>Whom the player expects to win a phase; 0 for nobody.</summary>
    public long GetPredictionMemberIndex(int gameNumber, eMasterLeagueState state) => MasterLeagueDataDictionary.GetValueOrDefault(gameNumber)?.GetPredictionMemberIndex(state) ?? 0;

    /// <summary>The player expects him to win the phase that runs.</summary>
    public bool IsMyPredictionMemberIndexInCurrentSeason(long memberIndex) => memberIndex > 0 && memberIndex == GetPredictionMemberIndex(CurrentMasterLeagueSeason, CurrentMasterLeagueState);
}
