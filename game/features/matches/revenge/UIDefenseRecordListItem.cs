namespace Game.Features.Matches.Revenge;

/// <summary>A match of the log: against whom, how it ended and how long it took. Whoever came to the player can be paid back.</summary>
public sealed class UIDefenseRecordListItem : SceneComponent
{
    MatchLogItem? _matchLog;
    Action? _onRefreshScrollView;
    Action<long>? _onSelectListItem;

    public UIProfileIcon socialTexture = null!;
    public UISprite flagSprite = null!;
    public UILabelGradient nameLabel = null!;
    public UILabel labelMatchType = null!;

    /// <summary>Their texts have places: how long ago it was, and the points of the league.</summary>
    public UILabelHelper labelMatchDate = null!, labelScore = null!;

    /// <summary>The round and its seconds; one of them shows.</summary>
    public UILabelHelper labelRoundTimeWin = null!, labelRoundTimeLose = null!;

    /// <summary>What the player took, or lost.</summary>
    public UILabelHelper labelGold = null!;
    public SceneObject _win = null!, _lose = null!, toggleNew = null!, purse = null!;
    public UICustomButton _revengeButton = null!;
    public UILabel _revengeBtnLabel = null!;

    /// <summary>In place of the revenge, until he can be attacked again.</summary>
    public SceneObject _shieldButton = null!;
    public UIRemainTime shieldTime = null!;
    public UIReplayButton _replayButton = null!;

    public void Init(MatchLogItem match, Action onRefreshScroll, Action<long> onSelectListItem)
    {
        (_matchLog, _onRefreshScrollView, _onSelectListItem) = (match, onRefreshScroll, onSelectListItem);
        var isDefence = match.MATCH_TYPE == eMatchType.DEFEND_MATCH;
        socialTexture.Set(match.Profile_ImgURL, match.TARGET_MEMBER_IDX, match.FrameID);
        flagSprite.SetFlagImage(match.Country);
        nameLabel.text = match.OpponentName();
        nameLabel.ApplyNickNameStyle(match.NickID);

        labelMatchDate.DoRefresh([(CommonUtil.UTCNow - match.MATCH_DATE).ToString(1)]);
        (_win.active, _lose.active, toggleNew.active) = (match.WIN, !match.WIN, isDefence && RevengeMatchManager.instance.IsNewMatchLog(match));
        var slotType = match.LEADER_SCORE != 0 ? UIDefenseRecordPanel.eRecordSlotType.TrophyColor : UIDefenseRecordPanel.eRecordSlotType.TrophyZero;
        labelScore.SetTextWithId(UIDefenseRecordPanel.LABEL_SCORE_STRING_KEY_ARRAY[(int)slotType], [match.LEADER_SCORE]);
        labelGold.sceneObject.active = purse.active = match.LOOTED_GOLD != 0;
        labelGold.DoRefresh([match.LOOTED_GOLD]);
        labelMatchType.SetTextWithId($"Popup_NewsDefense_RecordList_MatchKind_{match.MODE_TYPE}");

        var (round, seconds) = MatchRules.Of(match.MODE_TYPE == eModeType.KNOCKOUT_MODE ? MatchType.KNOCKOUT : MatchType.CHALLENGER).RoundOf(match.PLAYED_ROUND_TIME);
        (labelRoundTimeWin.sceneObject.active, labelRoundTimeLose.sceneObject.active) = (match.WIN, !match.WIN);
        (match.WIN ? labelRoundTimeWin : labelRoundTimeLose).DoRefresh([round, seconds]);
        _replayButton.Show(match);
        ShowRevenge(match, isDefence);
    }

    public void OnRevengeClick()
    {
        if (_matchLog is not { } match)
            return;

        Notify();
        _revengeButton.isEnabled = false;
        RevengeMatchManager.instance.OnRevengeMatch(match, null, () => RevengeMatchManager.instance.RefreshRevengeMatchLog(match.MATCH_SN, _onRefreshScrollView));
    }

    public void OnReplayClick()
    {
        Notify();
        LogManager.UserAction(LogBase.ActionName.REPLAY_VIEW, [.. LogManager.Player, _matchLog is { WIN: true } ? "win" : "lose"]);
        _replayButton.OnReplayClick();
    }

    public void OnProfileClick()
    {
        Notify();
        if (_matchLog is { } match && match.IsLeaguesOwn())
            UIPopupUtil.ShowCommonPopupWithStringID("Popup_CannotShowOthersProfile_RivalLeague_Title", "Popup_CannotShowOthersProfile_RivalLeague_Desc", isOK: true, null);
        else if (_matchLog != null)
            UIPanelManager.ShowProfilePanel(_matchLog.TARGET_MEMBER_IDX);
    }

    protected override void Created() => shieldTime.Finished += () =>
    {
        if (_matchLog is { } match)
            ShowRevenge(match, match.MATCH_TYPE == eMatchType.DEFEND_MATCH);
    };

    void ShowRevenge(MatchLogItem match, bool isDefence)
    {
        var isShielded = isDefence && match.CanRevenge && !RevengeMatchManager.instance.OnlineRevenge && match.ProtectedUntil > CommonUtil.UTCNow;
        _shieldButton.active = isShielded;
        shieldTime.Set(match.ProtectedUntil);
        _revengeButton.sceneObject.active = isDefence && match.IsForStarPoints && !isShielded;
        _revengeButton.isEnabled = match.CanRevenge;
        _revengeButton.SetDisableToastStringID(match.WIN ? "FeedbackToast_RevengeEnd2" : "FeedbackToast_RevengeEnd");

        // Whom the player's boxer has held off can be met all the same, but there is nothing to avenge.
        _revengeBtnLabel.SetTextWithId($"Popup_DefenseRecord_RecordSlot_Button_{(!match.CanRevenge ? "RevengeEnd" : match.WIN ? "Challenge" : "Revenge")}");
    }

    /// <summary>The list comes back to this row.</summary>
    void Notify() => _onSelectListItem?.Invoke(_matchLog?.MATCH_SN ?? 0);
}
