namespace Game.Features.Leagues.Revenge;

/// <summary>A challenge: who came, how it ended and how long it took. The player may pay it back.</summary>
public sealed class UIDefenseRecordListItem : SceneComponent
{
    MatchLogItem? _matchLog;

    public UIProfileIcon socialTexture = null!;
    public UISprite flagSprite = null!;
    public UILabel nameLabel = null!;

    /// <summary>Their texts have places: the round and its seconds, how long ago it was, and the points of the league.</summary>
    public UILabelHelper labelRoundTime = null!, labelMatchDate = null!, labelScore = null!;
    public SceneObject _win = null!, _lose = null!, _new = null!;
    public UICustomButton _revengeButton = null!;
    public UIReplayButton _replayButton = null!;

    public void Init(MatchLogItem match)
    {
        _matchLog = match;
        socialTexture.Set(match.Profile_ImgURL, match.TARGET_MEMBER_IDX);
        flagSprite.SetFlagImage(match.Country);
        nameLabel.text = match.MemberName;
        labelMatchDate.DoRefresh([(CommonUtil.UTCNow - match.MATCH_DATE).ToString(1)]);
        (_win.active, _lose.active, _new.active) = (match.WIN, !match.WIN, match.MATCH_TYPE == eMatchType.DEFEND_MATCH && RevengeMatchManager.instance.IsNewMatchLog(match));
        labelScore.sceneObject.active = match.LEADER_SCORE != 0;
        labelScore.DoRefresh([match.LEADER_SCORE]);

        var (round, seconds) = RoundOf(match.PLAYED_ROUND_TIME);
        labelRoundTime.DoRefresh([round, seconds]);

        _replayButton.Show(match);
        _revengeButton.sceneObject.active = match.MATCH_TYPE == eMatchType.DEFEND_MATCH;
        _revengeButton.isEnabled = match.CanRevenge;
        _revengeButton.SetDisableToastStringID(match.WIN ? "FeedbackToast_RevengeEnd2" : "FeedbackToast_RevengeEnd");
    }

    public void OnRevengeClick()
    {
        if (_matchLog != null)
            RevengeMatchManager.instance.OnRevengeMatch(_matchLog, () => UIPopupManager.instance.ClosePopup());
    }

    /// <summary>The round in which it ended, and its seconds by then. A match that went the distance ended with the last round.</summary>
    public static (int Round, int Seconds) RoundOf(int playedTime)
    {
        var (length, count) = ((int)ConstantTable.Instance[ConstantsType.RoundTime], (int)ConstantTable.Instance[ConstantsType.RoundCount]);
        var done = length > 0 ? playedTime / length : 0;
        return done < count ? (done + 1, playedTime - done * length) : (count, length);
    }
}
