namespace Game.Features.Matches.Tournament;

/// <summary>The tournament of the day: who meets whom, who goes on, and what there is to bet, to watch or to collect.</summary>
public sealed class UITournamentPanel : UIPanelActivity
{
    /// <summary>Seconds until the screen looks whether a match is over that should be.</summary>
    const float Patience = 5;

    /// <summary>By the server's clock: a computer may sleep meanwhile.</summary>
    DateTime _nextLook = DateTime.MaxValue;

    /// <summary>In the order of the matches.</summary>
    public UITournamentMatchItem[] matches = [];

    /// <summary>From the winner of a match to the next one.</summary>
    public SceneObject[] lines = [];
    public UILabel _guide = null!;

    static TournamentManager Manager => TournamentManager.instance;

    public override void OnEnter()
    {
        base.OnEnter();
        foreach (var part in matches.Select(match => match.sceneObject).Concat(lines))
            part.active = false;
        Look();
    }

    public override void Restore(IBackup? backup) => Look();

    protected override void EachFrame()
    {
        if (Constants.UTCNow < _nextLook)
            return;
        _nextLook = DateTime.MaxValue;
        Look();
    }

    void Look() => Manager.Load(ShowMatches);

    void ShowMatches()
    {
        if (isGone || Manager.Data is not { } data)
            return;

        foreach (var (place, item) in matches.Index())
        {
            var match = data.Get(place + 1);
            item.sceneObject.active = match != null;
            if (match != null)
                item.Show(match, Manager.StateOf(match), side => OnMatch(match, side));
        }
        foreach (var (place, line) in lines.Index())
            line.active = data.Get(place + 1) is { IsFinished: true };

        var states = data.MatchDataList.ConvertAll(Manager.StateOf);
        _guide.SetTextWithId(states.Contains(TournamentMatchState.Claim) ? "Tournament_Guide_Claim" : states.Contains(TournamentMatchState.Betting) ? "Tournament_Guide_Bet"
            : states.Contains(TournamentMatchState.Playing) ? "Tournament_Guide_Playing" : data.match_idx == 0 ? "Tournament_Guide_Over" : "Tournament_Guide_Wait");

        // Something changes by itself: a match is fought, or begins.
        _nextLook = states.Contains(TournamentMatchState.Playing) || states.Contains(TournamentMatchState.Unknown) ? Constants.UTCNow.AddSeconds(Patience)
            : data.MatchDataList.Select(match => match.match_time.AddSeconds(1)).Where(time => time > Constants.UTCNow).DefaultIfEmpty(DateTime.MaxValue).Min();
    }

    void OnMatch(TournamentMatchInfo match, PlayerType side)
    {
        if (match.IsValid)
            UIPopupShortcut.ShowTournamentBettingPopup(side, match, Manager.BetOn(match.MatchSeq), ShowMatches);
    }
}

/// <summary>One match of the tournament.</summary>
public sealed class UITournamentMatchItem : SceneComponent
{
    Action<PlayerType>? _onClick;

    /// <summary>One who fights.</summary>
    public sealed class TournamentSide : SceneComponent
    {
        public UIProfileIcon _profile = null!;
        public UILabel _name = null!, _score = null!;
        public SceneObject _won = null!, _known = null!, _lost = null!;

        public void Show(TournamentUserProfile who, TournamentMatchInfo match, PlayerType side)
        {
            _known.active = who.MemberIdx != 0;
            _name.text = who.MemberIdx == 0 ? StringTable.Instance.GetItem("Tournament_Nobody") : who.UserName;
            _score.text = who.MemberIdx == 0 ? "" : StringTable.Instance.Format("Tournament_Score", who.Score);
            (_won.active, _lost.active) = (match.IsWin(side), match.IsFinished && !match.IsWin(side));
            if (who.MemberIdx != 0)
                _profile.Set(who.ProfileImageUrl, who.MemberIdx);
        }
    }

    public TournamentSide one = null!, other = null!;
    public UILabel _title = null!, _state = null!;

    /// <summary>The player can do something here.</summary>
    public SceneObject _light = null!;

    /// <param name="onClick">Gets on whom he pressed.</param>
    public void Show(TournamentMatchInfo match, TournamentMatchState state, Action<PlayerType> onClick)
    {
        _onClick = onClick;
        one.Show(match.Player1, match, PlayerType.Player1);
        other.Show(match.Player2, match, PlayerType.Player2);
        _title.SetTextWithId(TournamentMatchTable.Instance.GetTournamentData(match.MatchSeq)?.TitleString ?? "");
        _light.active = state is TournamentMatchState.Betting or TournamentMatchState.Claim;
        _state.text = StringTable.Instance.Format($"Tournament_State_{state}", (match.match_time - Constants.UTCNow).GetCommonRemainTimeString(), TournamentManager.instance.WorthOf(match)) ?? "";
    }

    public void OnClickOne() => _onClick?.Invoke(PlayerType.Player1);

    public void OnClickOther() => _onClick?.Invoke(PlayerType.Player2);
}
