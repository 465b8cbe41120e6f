namespace Server.Tests;

/// <summary>In the evening before a day its tournament begins: four hours later the first match is fought, three later the next.</summary>
public sealed class TournamentTests
{
    static readonly DateTimeOffset _evening = new(2026, 6, 1, 20, 0, 0, TimeSpan.Zero);

    TestServer _server = null!;

    [SetUp]
    public void Start()
    {
        _server = new() { Now = _evening };
        _server.Begin();
    }

    [TearDown]
    public void Stop() => _server.Dispose();

    [Test]
    public void OneBetsOnASideAndOnARoundUntilTheMatchBegins()
    {
        Assert.That((Bet(1, TournamentBetType.PLAYER1_WIN), Bet(1, TournamentBetType.PLAYER2_WIN)), Is.EqualTo((true, false)), "on one side alone");
        Assert.That((Bet(1, TournamentBetType.PLAYER2_3ROUND), Bet(1, TournamentBetType.PLAYER2_1ROUND)), Is.EqualTo((true, false)), "on one round alone");
        Assert.That((Bet(5, TournamentBetType.PLAYER1_WIN), Bet(2, 3), Take(1)), Is.EqualTo((false, false, false)), "nobody knows who meets in the fifth, 3 is no bet, and nobody has won yet");
        _server.Now += TimeSpan.FromHours(7);
        Assert.That(Bet(2, TournamentBetType.PLAYER1_WIN), Is.False, "it begins");
    }

    /// <summary>Looking has all matches fought. Results and the odds of later matches would name the winners of those on which one can still bet.</summary>
    [Test]
    public void NobodyLearnsTheWinnersBeforeTheirMatchIsOver()
    {
        Assert.That(Told(), Is.Empty);
        Assert.That((HasOdds(1), HasOdds(5), HasOdds(7)), Is.EqualTo((true, false, false)));
        _server.Now += TimeSpan.FromHours(8);
        Assert.That(Told(), Is.EqualTo("12"));
        Assert.That((HasOdds(5), HasOdds(7)), Is.EqualTo((true, false)));

        string Told() => string.Concat(Info().MatchDataList.Where(match => match.MatchResult != 0).Select(match => match.MatchSeq));
        bool HasOdds(int match) => _server.Send(ZRServiceAddress.Tournament.RequestBettingStatus, ("MATCH_SEQ", match))
            .ToObject<TournamentBetData>("TOURNAMENT_BET_DATA")!.Win_Bet_Info?.player1_bet_win_reward > 0;
    }

    /// <summary>Of three rounds of a minute each. Who won meets the winner of the next match.</summary>
    [TestCase(true, 20, BettingFlag.Player1 | BettingFlag.Round1)]
    [TestCase(true, 60, BettingFlag.Player1 | BettingFlag.Round1)]
    [TestCase(false, 61, BettingFlag.Player2 | BettingFlag.Round2)]
    [TestCase(false, 185, BettingFlag.Player2 | BettingFlag.Round3)]
    public void TheRingDecides(bool isFirst, int seconds, BettingFlag result)
    {
        (ConstantTable.Items[ConstantsType.RoundCount], ConstantTable.Items[ConstantsType.RoundTime]) = (3, 60);
        _server.Account.Home.Ring = new(_ => Task.FromResult(JsonMapper.ToJson(new RingResult { PlayerWins = isFirst, PlayedRoundTime = seconds, Replay = new() })));
        Info();
        _server.Now += TimeSpan.FromHours(8);
        Assert.That(() => Info().MatchDataList[1].MatchResult, Is.EqualTo(result).After(5000, 20));
        var matches = Info().MatchDataList;
        Assert.That((matches[0].MatchResult, matches[0].HasReplay), Is.EqualTo((result, true)));
        Assert.That((matches[4].Player1.MemberIdx, matches[4].Player2.MemberIdx), Is.EqualTo((Winner(matches[0]), Winner(matches[1]))));
        _server.Restart();
        _server.Login();
        Assert.That(Info().MatchDataList[1].MatchResult, Is.EqualTo(result), "nobody fights it again");

        long Winner(TournamentMatchInfo match) => (isFirst ? match.Player1 : match.Player2).MemberIdx;
    }

    /// <summary>A film of tonight would name who wins the bets of tomorrow.</summary>
    [Test]
    public void AFilmIsClosedUntilItsMatch()
    {
        Info();
        _server.Change(account => account.Home.ChangeWorld<TournamentCups>().All[^1].Bouts.ForEach(bout => bout.Replay = "film"));
        Assert.That(Open(), Is.Empty);
        _server.Now += TimeSpan.FromHours(4);
        Assert.That(Open(), Is.EqualTo("1"));
        _server.Now += TimeSpan.FromHours(3);
        Assert.That(Open(), Is.EqualTo("12"));

        string Open() => string.Concat(Enumerable.Range(1, 7).Where(match =>
            _server.Send(ZRServiceAddress.Tournament.RequestMatchInfo, ("MATCH_SEQ", match))["REPLAY_URL"] is { } film && ((string)film).EndsWith("film", StringComparison.Ordinal)));
    }

    /// <summary>20 on the first boxer, and 50 on his victory in the second round.</summary>
    [TestCase(BettingFlag.Player1 | BettingFlag.Round2, 70)]
    [TestCase(BettingFlag.Player1 | BettingFlag.Round3, 20)]
    [TestCase(BettingFlag.Player2 | BettingFlag.Round2, 0)]
    public void EachBetPaysForItself(BettingFlag result, int gold) => Assert.That(new PlayerBettingData
    {
        matchBettingFlag = TournamentBetType.PLAYER1_WIN, win_rewardvalue = 20, roundBettingFlag = TournamentBetType.PLAYER1_2ROUND, round_rewardvalue = 50,
    }.WorthOf(result), Is.EqualTo(gold));

    [TestCase(false)]
    [TestCase(true, Description = "whoever stays away finds it in the mail")]
    public void ARightBetPaysOnceWhatItPromised(bool isAway)
    {
        Bet(1, TournamentBetType.PLAYER1_WIN);
        Bet(2, TournamentBetType.PLAYER1_WIN);
        var promised = _server.Account.Get<TournamentBets>().All.ToDictionary(bet => bet.match_idx, bet => bet.win_rewardvalue);
        _server.Now += TimeSpan.FromHours(8);
        var matches = Info().MatchDataList;
        var right = matches.Where(match => match.MatchSeq <= 2 && match.IsWin(PlayerType.Player1)).Sum(match => promised[match.MatchSeq]);
        var gold = PurchaseTests.Count(_server).Gold;

        if (isAway)
        {
            _server.Now += TimeSpan.FromDays(9);

            // Others go on meanwhile.
            var other = new Guest(_server);
            other.Begin("Ben");
            other.Send("Tournament/RequestTournamentInfo");
            _server.Login();
            _server.Send("Game/requestGameData");
            Assert.That(_server.Account.Get<LetterBox>().Letters.Where(letter => letter.MailContent == "Mail_Tournament").Sum(letter => letter.RewardItemValue), Is.EqualTo(right));
            return;
        }

        for (var time = 0; time < 2; time++)
        {
            Take(1);
            Take(2);
        }
        Assert.That(PurchaseTests.Count(_server).Gold - gold, Is.EqualTo(right));
    }

    /// <summary>The next tournament begins, and a match of the last one still goes on.</summary>
    [Test]
    public void ABetIsPaidAlsoWhenTheRingIsSlow()
    {
        _server.Account.Home.Ring = new(_ => new TaskCompletionSource<string>().Task);
        Bet(1, TournamentBetType.PLAYER1_WIN);
        var promised = _server.Account.Get<TournamentBets>().All[0].win_rewardvalue;
        _server.Now += TimeSpan.FromDays(1);
        _server.Login();
        _server.Send("Game/requestGameData");
        Assert.That(_server.GiftsOf("Mail_Tournament"), Is.EqualTo(new[] { promised }));
    }

    TournamentData Info() => _server.Send("Tournament/RequestTournamentInfo").ToObject<TournamentData>("TOURNAMENT_DATA")!;

    bool Bet(int match, int type) => Sent("RequestBetting", ("MATCH_SEQ", match), ("BET_TYPE", type));

    bool Take(int match) => Sent("RequestBettingReward", ("MATCH_SEQ", match));

    bool Sent(string request, params (string, object)[] body) => (int)_server.Send($"Tournament/{request}", body)["RESULT"] == 0;
}
