namespace Game.Features.Matches.Rival;

/// <summary>The way into the rival league: it tells the player's grade and place, or why the league is closed to him.</summary>
public sealed class UIRivalLeagueButtonController : SceneComponent
{
    // Names of texts: why a click leads nowhere, and what stands at the button.
    enum eToastStrings { FeedbackToast_RivalLeagueUnlockCondition, FeedbackToast_MasterLeagueParticipantRequired, FeedbackToast_RivalLeagueLockedByUnspecified }

    enum eGuideStrnig
    {
        Scene_SubMatch_Button_RivalLeague_SubText_UnlockCondition, Scene_SubMatch_Button_RivalLeague_SubText_MasterLeagueParticipant,
        Scene_SubMatch_Button_RivalLeague_SubText_RivalLeagueLockedByUnspecified,
    }

    public UICustomButton _rivalLeagueButton = null!;

    /// <summary>Where the player stands, or why he can't enter.</summary>
    public UILabel _guideText = null!;

    /// <summary>Another win of this cycle brings something.</summary>
    public SceneObject _rivalLeagueWinReward = null!;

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
        if (!ContentsUnlock.IsReached(RivalLeagueManager.CONTENTS_KEY))
            SetLockState(eToastStrings.FeedbackToast_RivalLeagueUnlockCondition, eGuideStrnig.Scene_SubMatch_Button_RivalLeague_SubText_UnlockCondition);
        else if (League.IsMasterGameUser)
            SetLockState(eToastStrings.FeedbackToast_MasterLeagueParticipantRequired, eGuideStrnig.Scene_SubMatch_Button_RivalLeague_SubText_MasterLeagueParticipant);
        else if (!League.IsUnlockContents)
            SetLockState(eToastStrings.FeedbackToast_RivalLeagueLockedByUnspecified, eGuideStrnig.Scene_SubMatch_Button_RivalLeague_SubText_RivalLeagueLockedByUnspecified);
        else
            SetLockStateNone();
    }

    void SetLockState(eToastStrings toast, eGuideStrnig guide)
    {
        // The gate speaks of the level, which he may have long since.
        if (ContentsUnlock.IsReached(RivalLeagueManager.CONTENTS_KEY))
            _rivalLeagueButton.SetDisableToastText("");
        _rivalLeagueButton.SetDisableToastStringID(toast);
        _rivalLeagueButton.isEnabled = false;
        _guideText.SetTextWithId($"{guide}");
        _rivalLeagueWinReward.active = false;
    }

    void SetLockStateNone()
    {
        _rivalLeagueButton.isEnabled = true;

        // Only the cycle tells whether a match waits, of which the badge speaks.
        QuorinsKitController.Instance.AskUnpressed(() => League.WithCycle(_ => League.SendRivalMatchRankData(_ =>
        {
            if (isGone)
                return;
            _guideText.text = League.Standing;
            _rivalLeagueWinReward.active = League.IsRemainWinReward;
            NotificationManager.instance.RefreshSoon();
        })));
    }
}
