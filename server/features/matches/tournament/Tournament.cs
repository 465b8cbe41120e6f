namespace Server.Features.Matches.Tournament;

/// <summary>Every day the best fight a tournament. Everybody may bet on a side and on the round, once for each match, until it begins.</summary>
public sealed class Tournament : IFeature, IHappens
{
    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.Tournament.RequestTournamentInfo, Tell);
        table.On(ZRServiceAddress.Tournament.RequestBettingStatus, request => request.Tell("TOURNAMENT_BET_DATA", Cup(request).BetsOn(request.Accounts, Match(request))));
        table.On(ZRServiceAddress.Tournament.RequestBetting, Bet);
        table.On(ZRServiceAddress.Tournament.RequestReward, Take);
        table.On(ZRServiceAddress.Tournament.RequestMatchInfo, request =>
        {
            var (cup, match) = (Cup(request), Match(request));
            request.Require(request.Now >= cup.TimeOf(match) && cup.FindBout(match) is { Replay.Length: > 0 }, "There is nothing to watch");
            request.Tell("REPLAY_URL", request.ReplayUrl(cup.FindBout(match)!.Replay));
        });
        table.On(ZRServiceAddress.Tournament.RequestProfile, request =>
        {
            var (one, other) = Cup(request).SidesAt(request.Now, Match(request));
            request.Require(one != 0, "Nobody knows yet who will meet");
            request.Tell("PLAYER1", request.Accounts.Find(one)!.ToOpponent());
            request.Tell("PLAYER2", request.Accounts.Find(other)!.ToOpponent());
        });
    }

    /// <summary>With the next tournament nobody can collect the bets of this one any more: what they have won comes by letter then.</summary>
    public DateTime Next(Account account) => account.Get<TournamentBets>().All is [var first, ..] ? TournamentCup.EndOf(first.game_idx) : DateTime.MaxValue;

    public void Happen(Account account, DateTime due)
    {
        var bets = account.Change<TournamentBets>().All;
        var bet = bets[0];
        bets.RemoveAt(0);
        if (TournamentCup.Find(account.Home, bet.game_idx) is not { } cup)
            return;

        cup.Fight(account.Home, atOnce: true);
        if (Worth(cup, bet) is > 0 and var gold)
            account.Post("Mail_Tournament", new(RewardTypes.REWARD_GOLD, 0, gold));
    }

    static TournamentCup Cup(Request request)
    {
        var cup = TournamentCup.Today(request.Accounts);
        cup.Fight(request.Accounts);
        return cup;
    }

    static int Match(Request request) => request.Int("MATCH_SEQ", 1, TournamentCup.Final);

    static void Tell(Request request)
    {
        var cup = Cup(request);
        request.Tell("TOURNAMENT_DATA", new TournamentData
        {
            GameIdx = cup.Day, update_time = request.Now, finalmatch_start_time = cup.TimeOf(TournamentCup.Final),
            match_idx = Enumerable.Range(1, TournamentCup.Final).FirstOrDefault(match => request.Now < cup.TimeOf(match)),
            MatchDataList = [.. Enumerable.Range(1, TournamentCup.Final).Select(match => InfoOf(request, cup, match))],
        });
        request.Tell("PLAYER_BETTING_DATA", request.Account.Get<TournamentBets>().All.FindAll(bet => bet.game_idx == cup.Day));
    }

    static TournamentMatchInfo InfoOf(Request request, TournamentCup cup, int match)
    {
        var (one, other) = cup.SidesAt(request.Now, match);
        var bout = request.Now >= cup.TimeOf(match) ? cup.FindBout(match) : null;
        return new()
        {
            MatchSeq = match, bet_start_date = cup.OpensAt(match), match_time = cup.TimeOf(match), pay_time = cup.End, MatchResult = bout?.Result ?? 0, HasReplay = bout is { Replay.Length: > 0 },
            Player1 = ProfileOf(request, one), Player2 = ProfileOf(request, other),
        };
    }

    static TournamentUserProfile ProfileOf(Request request, long member) => request.People.Find(member) is not { } who ? new() : new()
    {
        MemberIdx = who.Number, UserName = who.Name, Level = (short)who.Level, Country = who.Country, Score = who.StarPoints, IntroMessage = who.Greeting, ProfileImageUrl = who.Picture,
    };

    static void Bet(Request request)
    {
        var (cup, match, type) = (Cup(request), Match(request), request.Int("BET_TYPE"));
        request.Require(TournamentBetType.All.Contains(type), "There is no such bet");
        request.Require(request.Now < cup.TimeOf(match) && cup.SidesAt(request.Now, match).One != 0, "Nobody takes bets on it now", ExceptionCodes.IS_OVER);

        var bets = request.Account.Change<TournamentBets>().All;
        if (bets.Find(bet => bet.game_idx == cup.Day && bet.match_idx == match) is not { } own)
            bets.Add(own = new() { game_idx = cup.Day, match_idx = match });

        var (flag, odds) = ((BettingFlag)type, cup.BetsOn(request.Accounts, match));
        var side = flag.HasFlag(BettingFlag.Player1) ? PlayerType.Player1 : PlayerType.Player2;
        var isWin = flag.HasFlag(BettingFlag.Win);
        request.Require((isWin ? own.matchBettingFlag : own.roundBettingFlag) == 0, "The player has bet on that");
        var price = TournamentMatchTable.Instance.GetBettingCost(match, flag);
        request.Pay(price, CommonLogicFunc.GetCurrencyExchangeDiaCost(price));
        if (isWin)
            (own.matchBettingFlag, own.win_rewardvalue) = (type, odds.GetReward(side));
        else
            (own.roundBettingFlag, own.round_rewardvalue) = (type, odds.GetReward(side, flag));
        request.Tell("PLAYER_BETTING_DATA", bets.FindAll(bet => bet.game_idx == cup.Day));
    }

    static void Take(Request request)
    {
        var (cup, match) = (Cup(request), Match(request));
        var bets = request.Account.Change<TournamentBets>().All;
        var own = bets.Find(bet => bet.game_idx == cup.Day && bet.match_idx == match);
        request.Require(own != null && request.Now >= cup.TimeOf(match) && Worth(cup, own) > 0, "There is nothing to collect");

        var info = own!.Settle(cup.FindBout(match)!.Result);
        (info.win_reward, info.round_reward) = (info.win_result > 0, info.round_result > 0);
        own.IsPaid = true;
        request.Tell("REWARD_ITEM_INFO", request.Account.Give(new RewardItem(RewardTypes.REWARD_GOLD, 0, info.win_value + info.round_value), request.Now));
        request.Tell("TOURNAMENT_BETTING_INFO", info);
        request.Tell("PLAYER_BETTING_DATA", bets.FindAll(bet => bet.game_idx == cup.Day));
    }

    /// <summary>0 as long as the match is open.</summary>
    static int Worth(TournamentCup cup, PlayerBettingData bet) => cup.FindBout(bet.match_idx) is { } bout ? bet.WorthOf(bout.Result) : 0;
}

/// <summary>The player's bets until their tournament is over, the oldest first.</summary>
public sealed class TournamentBets
{
    [JsonAttrib] public List<PlayerBettingData> All { get; set; } = [];
}
