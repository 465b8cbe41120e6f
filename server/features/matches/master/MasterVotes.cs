namespace Server.Features.Matches.Master;

/// <summary>
/// Everybody may vote for one of five before the preliminary, and again before the final. Whoever is right gets twice what he paid. Rewards that
/// nobody takes come by letter when the next season is over.
/// </summary>
public sealed class MasterVotes : IFeature, IHappens
{
    /// <summary>Of a season.</summary>
    static readonly eMasterLeaguePredictionType[] _votes = [eMasterLeaguePredictionType.PRELIMINARY_VOTE, eMasterLeaguePredictionType.FINAL_VOTE];

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.MasterLeague.url_requestMatchPredictionInfo, MasterSeasons.In(Tell));
        table.On(ZRServiceAddress.MasterLeague.url_requestBetting, MasterSeasons.Now(Vote));
        table.On(ZRServiceAddress.MasterLeague.url_requestMatchPredictionReward, MasterSeasons.In(Take));
    }

    public DateTime Next(Account account) => account.Get<MasterBallots>().All is [var first, ..] ? MasterDays.Season(first.Info.Number + 1).End : DateTime.MaxValue;

    public void Happen(Account account, DateTime due)
    {
        var votes = account.Change<MasterBallots>();
        var old = votes.All[0];
        votes.All.RemoveAt(0);
        foreach (var type in _votes)
            foreach (var reward in PayFor(account, old, type).SelectMany(package => RewardTable.Instance.GetPackageItem(package) ?? []))
                account.Post("Mail_MasterVote", reward);
    }

    /// <summary>What the player has voted, and what he can take for it.</summary>
    internal static List<MasterLeaguePredictionInfo> Of(Account account) => account.Get<MasterBallots>().All.ConvertAll(own =>
    {
        var vote = own.Info;
        return new MasterLeaguePredictionInfo
        {
            Number = vote.Number, Pre_PredictionMemberIdx = vote.Pre_PredictionMemberIdx, Pre_ReceiveReward = vote.Pre_ReceiveReward, Pre_UserTier = vote.Pre_UserTier,
            Final_PredictionMemberIdx = vote.Final_PredictionMemberIdx, Final_ReceiveReward = vote.Final_ReceiveReward, Final_UserTier = vote.Final_UserTier,
            Pre_AbleReward = vote is { Pre_ReceiveReward: false, Pre_PredictionMemberIdx: > 0 } && WinnerOf(account, own, eMasterLeaguePredictionType.PRELIMINARY_VOTE) > 0,
            Final_AbleReward = vote is { Final_ReceiveReward: false, Final_PredictionMemberIdx: > 0 } && WinnerOf(account, own, eMasterLeaguePredictionType.FINAL_VOTE) > 0,
        };
    });

    static long WinnerOf(Account account, MasterBallotOf own, eMasterLeaguePredictionType type) =>
        MasterCup.Of(account.Home, MasterDays.Season(own.Info.Number), own.Band).WinnerOf(type, account.Now);

    static GamePredictionByTierData? PriceOf(int number, eMasterLeaguePredictionType type, int tier) =>
        MasterLeagueGameSettingTable.Instance.GetMasterLeagueGameSettingData(number, (eMasterLeagueGameSettingGameType)type) is { } setting
            ? GamePredictionByTierTable.Instance.GetGamePredictionGroupData(setting.GamePredictionGroupID, tier) : null;

    static void Tell(Request request, MasterView view)
    {
        List<MasterCup> cups = [view.Cup, view.Last];
        request.Tell("VOTE_INFO", cups.SelectMany(cup => _votes.SelectMany(type => VotesOf(request, cup, type))).ToList());
        request.Tell("MASTERLEAGUE_PREDICTION_RESULT", cups.ConvertAll(cup => new MasterLeaguePredictionResultInfo
        {
            Number = cup.Season, PreWinnerMemberIdx = cup.WinnerOf(eMasterLeaguePredictionType.PRELIMINARY_VOTE, request.Now),
            FinalWinnerMemberIdx = cup.WinnerOf(eMasterLeaguePredictionType.FINAL_VOTE, request.Now),
        }));
        request.Tell("MASTERLEAGUE_PREDICTION_INFO", Of(request.Account));
    }

    static IEnumerable<MasterLeagueVoteInfo> VotesOf(Request request, MasterCup cup, eMasterLeaguePredictionType type) =>
        from vote in cup.VotesOf(type, request.Now)
        let who = request.Account.People.Find(vote.Member)
        where who != null
        select new MasterLeagueVoteInfo
        {
            Number = cup.Season, type = type, MemberIdx = vote.Member, VoteCount = vote.Votes, ThumbNailURL = who.Picture, Frame_ID = who.Frame, Nick_ID = who.Nick, UserName = who.Name,
            Country = who.Country,
        };

    static void Vote(Request request, MasterView view)
    {
        var type = view.State switch
        {
            eMasterLeagueState.PRELIMINARY_READY => eMasterLeaguePredictionType.PRELIMINARY_VOTE,
            eMasterLeagueState.FINAL_READY => eMasterLeaguePredictionType.FINAL_VOTE,
            _ => eMasterLeaguePredictionType.NONE,
        };
        var candidate = request.Get<long>("TARGET");
        request.Require(type != eMasterLeaguePredictionType.NONE, "Nobody votes now", ExceptionCodes.IS_OVER);
        request.Require((type == eMasterLeaguePredictionType.FINAL_VOTE ? view.Cup.Finalists : view.Cup.Targets).Contains(candidate), "He can't be chosen");

        var votes = request.Account.Change<MasterBallots>();
        if (votes.All.Find(one => one.Info.Number == view.Season.Number)?.Info is not { } vote)
            votes.All.Add(new() { Band = view.Run.Band, Info = vote = new() { Number = view.Season.Number } });
        var isFirst = type == eMasterLeaguePredictionType.PRELIMINARY_VOTE;
        request.Require((isFirst ? vote.Pre_PredictionMemberIdx : vote.Final_PredictionMemberIdx) == 0, "The player has voted");

        var tier = TierTable.Instance.GetMyTier((int)request.Account.Get<ProfileData>().Score);
        var price = PriceOf(view.Season.Number, type, tier);
        request.Require(price != null, "There is no price for this vote");
        request.Pay(price!.TargetSelectCostValue, CommonLogicFunc.GetCurrencyExchangeDiaCost(price.TargetSelectCostValue));
        if (isFirst)
            (vote.Pre_PredictionMemberIdx, vote.Pre_UserTier) = (candidate, tier);
        else
            (vote.Final_PredictionMemberIdx, vote.Final_UserTier) = (candidate, tier);
        request.Accounts.ChangeWorld<MasterCups>();
        view.Cup.Ballots.Add(new() { Candidate = candidate, Type = type });
        request.Account.Did(Deed.Vote, 1, isFirst ? 0 : 1);
        request.Tell("MASTERLEAGUE_PREDICTION_INFO", Of(request.Account));
    }

    static void Take(Request request, MasterView view)
    {
        var (number, type) = (request.Int("GAME_NUMBER"), (eMasterLeaguePredictionType)request.Int("PREDICTION_TYPE"));
        var vote = request.Account.Change<MasterBallots>().All.Find(one => one.Info.Number == number);
        var packages = vote == null ? [] : PayFor(request.Account, vote, type);
        request.Require(packages.Count > 0, "There is nothing to take");
        request.Tell("REWARD_ITEM_INFO", packages.SelectMany(package => RewardTable.Instance.GetPackageItem(package) ?? []).SelectMany(reward => request.Account.Give(reward, request.Now)).ToList());
        request.Tell("MASTERLEAGUE_PREDICTION_INFO", Of(request.Account));
    }

    /// <summary>Marks a vote as paid, and answers what it brings; nothing when it was paid, or is open.</summary>
    static List<int> PayFor(Account account, MasterBallotOf own, eMasterLeaguePredictionType type)
    {
        var vote = own.Info;
        var isFirst = type == eMasterLeaguePredictionType.PRELIMINARY_VOTE;
        var (pick, isPaid, tier) = isFirst ? (vote.Pre_PredictionMemberIdx, vote.Pre_ReceiveReward, vote.Pre_UserTier)
            : (vote.Final_PredictionMemberIdx, vote.Final_ReceiveReward, vote.Final_UserTier);
        var winner = pick == 0 || isPaid ? 0 : WinnerOf(account, own, type);
        if (winner == 0 || PriceOf(vote.Number, type, tier) is not { } price)
            return [];

        if (isFirst)
            vote.Pre_ReceiveReward = true;
        else
            vote.Final_ReceiveReward = true;
        var package = pick == winner ? price.PackageIDForSuccess : price.PackageIDForFailure;
        if (pick == winner)
            account.Did(Deed.WinVote, RewardTable.Instance.GetPackageItem(package)?.Sum(reward => reward.VALUE) ?? 0, isFirst ? 0 : 1);
        return [package];
    }
}

/// <summary>The player's votes, the oldest season first.</summary>
public sealed class MasterBallots
{
    [JsonAttrib] public List<MasterBallotOf> All { get; set; } = [];
}

public sealed class MasterBallotOf
{
    /// <summary>In which league he voted.</summary>
    [JsonAttrib] public int Band { get; set; }
    [JsonAttrib] public MasterLeaguePredictionInfo Info { get; set; } = new();
}
