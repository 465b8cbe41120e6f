namespace Game.Features.Matches.Rival;

/// <summary>The way into the rival league: it tells the player's grade and place, or why the league is closed to him.</summary>
public sealed class UIRivalLeagueButtonController : SceneComponent
{
    public UICustomButton _rivalLeagueButton = null!;

    /// <summary>Its text has places for the grade, the place, and the size of the group.</summary>
    public UILabel _guideText = null!;

    /// <summary>A win still brings something in this cycle.</summary>
    public SceneObject _noticeIcon = null!;

    static RivalLeagueManager League => RivalLeagueManager.Instance;

    public void OnClickRivalLeagueButton() => League.SendRivalMatchRankData(isSuccess =>
    {
        if (isSuccess)
            GameManager.Goto(GameSceneType.RivalLeagueMemberList);
    });

    /// <summary>Not at once: the gate writes its own line first.</summary>
    protected override void Enabled() => CallEvery(nameof(UpdateState), 0, 30);

    protected override void Disabled() => CancelCalls(nameof(UpdateState));

    void UpdateState()
    {
        _noticeIcon.active = false;

        // Until the league opens, the gate itself says when that will be.
        if (!League.IsUnlockContents)
            Close("FeedbackToast_RivalLeagueUnlockCondition", "Scene_SubMatch_Button_RivalLeague_SubText_UnlockCondition");
        else if (League.IsMasterGameUser)
            Close("FeedbackToast_MasterLeagueParticipantRequired", "Scene_SubMatch_Button_RivalLeague_SubText_MasterLeagueParticipant");
        else if (RivalLeagueManager.IsBlocked)
            Close("FeedbackToast_RivalLeagueLockedByUnspecified", "Scene_SubMatch_Button_RivalLeague_SubText_RivalLeagueLockedByUnspecified");
        else
            Open();
    }

    void Close(string toast, string guide)
    {
        _rivalLeagueButton.SetDisableToastStringID(toast);
        _rivalLeagueButton.isEnabled = false;
        _guideText.SetTextWithId(guide);
    }

    void Open()
    {
        _rivalLeagueButton.isEnabled = true;
        League.SendRivalMatchRankData(_ =>
        {
            if (isGone)
                return;
            _noticeIcon.active = League.IsRemainWinReward;
            _guideText.SetTextWithId("Scene_SubMatch_Button_RivalLeague_SubText_RivalRankInfo", [StringTable.Instance.GetItem(League.MyGradeData?.GradeName ?? ""),
                RivalLeagueManager.GetRankExpressWay(League.INFO.CurrentMyRanking), League.MyGradeRankerList.Count]);
        });
    }
}
