namespace Rules.Matches.Tournament;

/// <summary>On whom and on what somebody bets, and how a match ended.</summary>
[Flags]
public enum BettingFlag
{
    None = 0, Win = 1, Round1 = 2, Round2 = 4, Round3 = 8, Player1 = 64, Player2 = 128,
}

/// <summary>A side of a match.</summary>
public enum PlayerType
{
    Invalid = 0, Player1 = 1, Player2 = 2,
}

/// <summary>What there is to do about a match.</summary>
public enum TournamentMatchState
{
    Unknown = 0, Betting, Betted, Replay, OffReplay, Playing, Claim, Next,
}

/// <summary>The bets that there are: a side together with what it does.</summary>
public static class TournamentBetType
{
    public const int NONE = 0, PLAYER1_WIN = 65, PLAYER2_WIN = 129, PLAYER1_1ROUND = 66, PLAYER1_2ROUND = 68, PLAYER1_3ROUND = 72,
        PLAYER2_1ROUND = 130, PLAYER2_2ROUND = 132, PLAYER2_3ROUND = 136;

    public static readonly int[] All =
        [PLAYER1_WIN, PLAYER2_WIN, PLAYER1_1ROUND, PLAYER1_2ROUND, PLAYER1_3ROUND, PLAYER2_1ROUND, PLAYER2_2ROUND, PLAYER2_3ROUND];
}

/// <summary>Somebody who fights in the tournament.</summary>
public sealed class TournamentUserProfile : IProfileBase, IProfileLeague, IProfileSocial
{
    [JsonAttrib] public long MemberIdx { get; set; }
    [JsonAttrib] public string UserName { get; set; } = "";
    [JsonAttrib] public short Level { get; set; }
    [JsonAttrib] public string Country { get; set; } = "";
    [JsonAttrib] public long Score { get; set; }
    [JsonAttrib(Name = "Message")] public string IntroMessage { get; set; } = "";
    [JsonAttrib(Name = "ImageUrl")] public string ProfileImageUrl { get; set; } = "";
}

public sealed class TournamentMatchInfo
{
    [JsonAttrib] public int MatchSeq { get; set; }

    /// <summary>From then on one may bet, until the match begins.</summary>
    [JsonAttrib] public DateTime bet_start_date { get; set; }
    [JsonAttrib] public DateTime match_time { get; set; }

    /// <summary>Until then the bets of it can be collected here; later they come by letter.</summary>
    [JsonAttrib] public DateTime pay_time { get; set; }

    /// <summary>Who won, and in which round; nothing while it is open.</summary>
    [JsonAttrib] public BettingFlag MatchResult { get; set; }

    /// <summary>Nobody yet where the number is 0.</summary>
    [JsonAttrib] public TournamentUserProfile Player1 { get; set; } = new();
    [JsonAttrib] public TournamentUserProfile Player2 { get; set; } = new();

    /// <summary>It can be watched.</summary>
    [JsonAttrib] public bool HasReplay { get; set; }

    public bool IsFinished => MatchResult != 0;

    /// <summary>Both sides are known.</summary>
    public bool IsValid => Player1.MemberIdx != 0 && Player2.MemberIdx != 0;

    public TournamentUserProfile? GetUserProfile(PlayerType target) => target switch { PlayerType.Player1 => Player1, PlayerType.Player2 => Player2, _ => null };

    public PlayerType GetPlayerType(long memberIdx) => memberIdx == 0 ? PlayerType.Invalid
        : memberIdx == Player1.MemberIdx ? PlayerType.Player1 : memberIdx == Player2.MemberIdx ? PlayerType.Player2 : PlayerType.Invalid;

    public bool IsWin(PlayerType target) => MatchResult.HasFlag(target == PlayerType.Player1 ? BettingFlag.Player1 : BettingFlag.Player2) && target != PlayerType.Invalid;
}

/// <summary>The tournament of a day.</summary>
public sealed class TournamentData
{
    Dictionary<int, TournamentMatchInfo>? matchTable;

    [JsonAttrib] public List<TournamentMatchInfo> MatchDataList { get; set; } = [];
    [JsonAttrib] public int GameIdx { get; set; }

    /// <summary>The next one that begins; 0 after the last.</summary>
    [JsonAttrib] public int match_idx { get; set; }
    [JsonAttrib] public DateTime finalmatch_start_time { get; set; }
    [JsonAttrib] public DateTime update_time { get; set; }

    public TournamentMatchInfo? Get(int matchSeq) => (matchTable ??= MatchDataList.ToDictionary(match => match.MatchSeq)).GetValueOrDefault(matchSeq);
}

/// <summary>How many have bet on each side of a match, and what a right bet brings.</summary>
public sealed class MatchWinBettingData
{
    [JsonAttrib] public int player1_bet_win_count { get; set; }
    [JsonAttrib] public int player1_bet_win_reward { get; set; }
    [JsonAttrib] public int player2_bet_win_count { get; set; }
    [JsonAttrib] public int player2_bet_win_reward { get; set; }

    public int GetCount(PlayerType side) => side switch { PlayerType.Player1 => player1_bet_win_count, PlayerType.Player2 => player2_bet_win_count, _ => 0 };

    public int GetReward(PlayerType side) => side switch { PlayerType.Player1 => player1_bet_win_reward, PlayerType.Player2 => player2_bet_win_reward, _ => 0 };
}

/// <summary>The same for the round in which a side wins.</summary>
public sealed class MatchRoundBettingData
{
    [JsonAttrib] public int player1_bet_round1_count { get; set; }
    [JsonAttrib] public int player1_bet_round1_reward { get; set; }
    [JsonAttrib] public int player1_bet_round2_count { get; set; }
    [JsonAttrib] public int player1_bet_round2_reward { get; set; }
    [JsonAttrib] public int player1_bet_round3_count { get; set; }
    [JsonAttrib] public int player1_bet_round3_reward { get; set; }
    [JsonAttrib] public int player2_bet_round1_count { get; set; }
    [JsonAttrib] public int player2_bet_round1_reward { get; set; }
    [JsonAttrib] public int player2_bet_round2_count { get; set; }
    [JsonAttrib] public int player2_bet_round2_reward { get; set; }
    [JsonAttrib] public int player2_bet_round3_count { get; set; }
    [JsonAttrib] public int player2_bet_round3_reward { get; set; }

    /// <param name="roundIndex">From 0.</param>
    public int GetCount(PlayerType side, int roundIndex) => (side, roundIndex) switch
    {
        (PlayerType.Player1, 0) => player1_bet_round1_count, (PlayerType.Player1, 1) => player1_bet_round2_count, (PlayerType.Player1, 2) => player1_bet_round3_count,
        (PlayerType.Player2, 0) => player2_bet_round1_count, (PlayerType.Player2, 1) => player2_bet_round2_count, (PlayerType.Player2, 2) => player2_bet_round3_count,
        _ => 0,
    };

    public int GetCount(PlayerType side) => GetCount(side, 0) + GetCount(side, 1) + GetCount(side, 2);

    /// <summary>Of the first round that the bet names.</summary>
    public int GetReward(PlayerType side, BettingFlag round) => (side, round.HasFlag(BettingFlag.Round1) ? 1 : round.HasFlag(BettingFlag.Round2) ? 2 : round.HasFlag(BettingFlag.Round3) ? 3 : 0) switch
    {
        (PlayerType.Player1, 1) => player1_bet_round1_reward, (PlayerType.Player1, 2) => player1_bet_round2_reward, (PlayerType.Player1, 3) => player1_bet_round3_reward,
        (PlayerType.Player2, 1) => player2_bet_round1_reward, (PlayerType.Player2, 2) => player2_bet_round2_reward, (PlayerType.Player2, 3) => player2_bet_round3_reward,
        _ => 0,
    };
}

/// <summary>All bets on a match.</summary>
public sealed class TournamentBetData
{
    [JsonAttrib] public MatchWinBettingData? Win_Bet_Info { get; set; }
    [JsonAttrib] public MatchRoundBettingData? Round_Bet_Info { get; set; }

    public int GetCount(PlayerType side) => (Win_Bet_Info?.GetCount(side) ?? 0) + (Round_Bet_Info?.GetCount(side) ?? 0);

    public int GetCount(PlayerType side, int roundIndex) => Round_Bet_Info?.GetCount(side, roundIndex) ?? 0;

    public int GetReward(PlayerType side) => Win_Bet_Info?.GetReward(side) ?? 0;

    public int GetReward(PlayerType side, BettingFlag round) => Round_Bet_Info?.GetReward(side, round) ?? 0;
}

/// <summary>What came of the player's bets on a match: 1 for a right one, −1 for a wrong one, 0 for none.</summary>
public sealed class TournamentBettingInfo
{
    [JsonAttrib] public int match_seq { get; set; }
    [JsonAttrib] public int win_result { get; set; }

    /// <summary>It was paid.</summary>
    [JsonAttrib] public bool win_reward { get; set; }
    [JsonAttrib] public int win_value { get; set; }
    [JsonAttrib] public int round_result { get; set; }
    [JsonAttrib] public bool round_reward { get; set; }
    [JsonAttrib] public int round_value { get; set; }
}

/// <summary>The player's bets on a match: one on a side, and one on a round.</summary>
public sealed class PlayerBettingData
{
    [JsonAttrib] public int game_idx { get; set; }
    [JsonAttrib] public int match_idx { get; set; }

    /// <summary>What they bring if they are right, as it was promised.</summary>
    [JsonAttrib] public int win_rewardvalue { get; set; }
    [JsonAttrib] public int round_rewardvalue { get; set; }

    /// <summary>On a side to win.</summary>
    [JsonAttrib] public int matchBettingFlag { get; set; }

    /// <summary>On the round: its side may be the other one.</summary>
    [JsonAttrib] public int roundBettingFlag { get; set; }

    /// <summary>The player has collected what they brought.</summary>
    [JsonAttrib] public bool IsPaid { get; set; }

    public BettingFlag bettingDone => (BettingFlag)matchBettingFlag;

    public BettingFlag roundDone => (BettingFlag)roundBettingFlag;

    public bool IsBetted => matchBettingFlag != 0 || roundBettingFlag != 0;

    /// <summary>What there is to collect for them; 0 as long as the match is open.</summary>
    public int WorthOf(BettingFlag result) => !IsPaid && Settle(result) is var info ? info.win_value + info.round_value : 0;

    /// <summary>What they were worth, once the match is over.</summary>
    public TournamentBettingInfo Settle(BettingFlag result)
    {
        var (win, round) = (IsRight(bettingDone & ~BettingFlag.Win), IsRight(roundDone));
        return new()
        {
            match_seq = match_idx, win_result = win, round_result = round, win_value = win > 0 ? win_rewardvalue : 0, round_value = round > 0 ? round_rewardvalue : 0,
        };

        int IsRight(BettingFlag bet) => bet == 0 ? 0 : result.HasFlag(bet) ? 1 : -1;
    }
}
