using Game.Features.Matches.Votes;

namespace Game.Features.Matches.Tournament;

/// <summary>A match from near: bets on who wins and in which round, what came of them, and its record.</summary>
public sealed class UITournamentBettingPopup : UIPopupActivity
{
    public const string NAME = "TournamentBettingPopup";

    public static readonly IntentKey<PlayerType> SIDE = new("PlayerType");
    public static readonly IntentKey<TournamentMatchInfo> MatchInfo = new();
    public static readonly IntentKey<PlayerBettingData> BettingInfo = new();
    public static readonly IntentKey<Action> CHANGED = new();

    static readonly BettingFlag[] _rounds = [BettingFlag.Round1, BettingFlag.Round2, BettingFlag.Round3];

    TournamentMatchInfo _match = null!;
    TournamentBetData _odds = new();
    PlayerBettingData? _own;
    Action? _onChanged;

    public UILabel _matchTitle = null!, _roundGuide = null!;
    public UIBallot _ballot = null!;

    /// <summary>What each side pays, beside it, and how strong it is.</summary>
    public UILabel[] _prizes = [], _powers = [];
    public UICustomButton[] _roundButtons = [];
    public UILabel[] _roundPrizes = [];
    public SceneObject _watch = null!;

    static TournamentManager Manager => TournamentManager.instance;

    public override void OnCreate(Intent it)
    {
        if (it.Get(MatchInfo) is not { } match)
        {
            OnCancel();
            return;
        }

        (_match, _own, _onChanged) = (match, it.Get(BettingInfo), it.Get(CHANGED));
        _ballot.Chosen = match.GetUserProfile(it.Get(SIDE))?.MemberIdx ?? 0;
        _matchTitle.SetTextWithId(TournamentMatchTable.Instance.GetTournamentData(match.MatchSeq)?.TitleString ?? "");
        Refresh();
        TournamentService.RequestTournamentBetInfo(match.MatchSeq, odds =>
        {
            _odds = odds;
            Refresh();
        });
        TournamentService.RequestTournamentProfileInfo(match.MatchSeq, (one, other) =>
        {
            if (!isGone)
                (_powers[0].text, _powers[1].text) = (PowerOf(one), PowerOf(other));
        });
    }

    public override void OnClose()
    {
    }

    public void OnClickRound1() => BetOnRound(0);

    public void OnClickRound2() => BetOnRound(1);

    public void OnClickRound3() => BetOnRound(2);

    public void OnClickWatch()
    {
        OnCancel();
        TournamentManager.Watch(_match.MatchSeq);
    }

    static string PowerOf(MatchUserProfile profile) =>
        new BasePlayerDataBuilder(profile).Build() is { } player ? StringTable.Instance.Format("Tournament_Power", UIStatsPopup.GetUITotalValue(player.StatSystem, player.MainCharacterID)) ?? "" : "";

    void BetOnRound(int round)
    {
        var side = _match.GetPlayerType(_ballot.Chosen);
        if (side == PlayerType.Invalid)
        {
            "Tournament_Choose".ShowToast();
            return;
        }

        var type = (int)(SideOf(side) | _rounds[round]);
        var price = TournamentMatchTable.Instance.GetBettingCost(_match.MatchSeq, _rounds[round]);
        ResourceShortage.CheckSoftCurrency(price, () => Bet(type, false), () => Bet(type, true));
    }

    void Bet(int type, bool isCash) => Manager.Bet(_match.MatchSeq, type, isCash, OnChanged);

    void OnChanged()
    {
        _own = Manager.BetOn(_match.MatchSeq);
        _onChanged?.Invoke();
        Refresh();
    }

    void Refresh()
    {
        if (isGone)
            return;

        var (isOpen, row) = (Manager.StateOf(_match) is TournamentMatchState.Betting or TournamentMatchState.Betted, TournamentMatchTable.Instance.GetTournamentData(_match.MatchSeq));
        var result = _match.IsFinished ? _own?.Settle(_match.MatchResult) : null;
        _ballot.Set(new([CandidateOf(PlayerType.Player1), CandidateOf(PlayerType.Player2)])
        {
            Words = "Tournament", IsOpen = isOpen, Price = row?.BettingWin ?? 0, Prize = _own?.win_rewardvalue ?? 0, CanTake = Manager.WorthOf(_match) > 0,
            Pick = MemberOf(_own?.bettingDone ?? 0), Winner = MemberOf(_match.MatchResult),
        }, (member, isCash) => Bet((int)(SideOf(_match.GetPlayerType(member)) | BettingFlag.Win), isCash), () => Manager.Collect(_match.MatchSeq, OnChanged));
        ShowPrize(0, PlayerType.Player1);
        ShowPrize(1, PlayerType.Player2);
        ShowRounds(isOpen, row, result);
        _watch.active = _match.HasReplay;
    }

    void ShowPrize(int place, PlayerType side) => _prizes[place].text = _odds.GetReward(side) is > 0 and var prize ? StringTable.Instance.Format("Tournament_Pays", prize) ?? "" : "";

    void ShowRounds(bool isOpen, TournamentMatchData? row, TournamentBettingInfo? result)
    {
        var (own, side) = (_own?.roundDone ?? 0, _match.GetPlayerType(_ballot.Chosen));
        for (var round = 0; round < _rounds.Length; round++)
        {
            _roundButtons[round].sceneObject.active = isOpen && own == 0;
            _roundPrizes[round].text = StringTable.Instance.Format("Tournament_RoundPays", row?.GetBettingCost(_rounds[round]) ?? 0,
                _odds.GetReward(side == PlayerType.Invalid ? PlayerType.Player1 : side, _rounds[round])) ?? "";
        }

        var name = _match.GetUserProfile(own.HasFlag(BettingFlag.Player1) ? PlayerType.Player1 : PlayerType.Player2)?.UserName;
        var words = own == 0 ? isOpen ? "" : "None" : result == null ? "Done" : result.round_result > 0 ? "Right" : "Wrong";
        _roundGuide.SetTextWithId($"Tournament_Round{words}", [name, Array.FindIndex(_rounds, round => own.HasFlag(round)) + 1, _own?.round_rewardvalue ?? 0]);
    }

    Candidate CandidateOf(PlayerType side) => _match.GetUserProfile(side) is { } who ? new(who.MemberIdx, who.UserName, 0, who.ProfileImageUrl, 0, _odds.GetCount(side)) : new(0, "", 0, "", 0, 0);

    static BettingFlag SideOf(PlayerType side) => side == PlayerType.Player1 ? BettingFlag.Player1 : BettingFlag.Player2;

    long MemberOf(BettingFlag flag) =>
        flag.HasFlag(BettingFlag.Player1) ? _match.Player1.MemberIdx : flag.HasFlag(BettingFlag.Player2) ? _match.Player2.MemberIdx : 0;
}
