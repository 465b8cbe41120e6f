using Rules.Matches.Tournament;

namespace Rules.Tests.Matches;

/// <summary>What the screen of a match shows beside each side.</summary>
public sealed class TournamentRecordTests
{
    static readonly TournamentBetData _bets = new()
    {
        Win_Bet_Info = new() { player1_bet_win_count = 1, player1_bet_win_reward = 110, player2_bet_win_count = 2, player2_bet_win_reward = 120 },
        Round_Bet_Info = new()
        {
            player1_bet_round1_count = 10, player1_bet_round1_reward = 210, player1_bet_round2_count = 20, player1_bet_round2_reward = 220, player1_bet_round3_count = 40,
            player1_bet_round3_reward = 230,
            player2_bet_round1_count = 100, player2_bet_round1_reward = 310, player2_bet_round2_count = 200, player2_bet_round2_reward = 320, player2_bet_round3_count = 400,
            player2_bet_round3_reward = 330,
        },
    };

    [TestCase(PlayerType.Player1, "71 of 10 20 40, for 110 210 220 230")]
    [TestCase(PlayerType.Player2, "702 of 100 200 400, for 120 310 320 330")]
    [TestCase(PlayerType.Invalid, "0 of 0 0 0, for 0 0 0 0")]
    public void EachSideHasItsOwnBets(PlayerType side, string expected)
    {
        var rewards = new[] { BettingFlag.Round1, BettingFlag.Round2, BettingFlag.Round3 }.Select(round => _bets.GetReward(side, round)).Prepend(_bets.GetReward(side));
        Assert.That($"{_bets.GetCount(side)} of {string.Join(' ', Enumerable.Range(0, 3).Select(round => _bets.GetCount(side, round)))}, for {string.Join(' ', rewards)}", Is.EqualTo(expected));
        Assert.That((new TournamentBetData().GetCount(side), new TournamentBetData().GetReward(side)), Is.EqualTo((0, 0)), "nobody has bet yet");
    }

    [TestCase(7, 8, true, "Invalid Player1 Player2 Invalid")]
    [TestCase(0, 8, false, "Invalid Invalid Player2 Invalid")]
    [TestCase(7, 0, false, "Invalid Player1 Invalid Invalid")]
    public void BothSidesMustBeKnown(int one, int other, bool isKnown, string sides)
    {
        var match = new TournamentMatchInfo { Player1 = new() { MemberIdx = one }, Player2 = new() { MemberIdx = other } };
        Assert.That((match.IsValid, string.Join(' ', new[] { 0, 7, 8, 9 }.Select(member => match.GetPlayerType(member)))), Is.EqualTo((isKnown, sides)));
    }

    [TestCase(0, 0, false)]
    [TestCase(1, 0, true)]
    [TestCase(0, 1, true)]
    public void AnyBetIsABet(int onSide, int onRound, bool isBet) =>
        Assert.That(new PlayerBettingData { matchBettingFlag = onSide, roundBettingFlag = onRound }.IsBetted, Is.EqualTo(isBet));
}
