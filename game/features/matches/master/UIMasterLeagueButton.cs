namespace Game.Features.Matches.Master;

/// <summary>The way into the master league: it tells which phase runs.</summary>
public sealed class UIMasterLeagueButton : SceneComponent
{
    const string FEEDBACK_TOAST_ML_GAME_NOT_SETTING = "FeedbackToast_MLGameNotSetting";

    /// <summary>What it tells in each state of the league.</summary>
    static readonly string[] MASTER_LEAGUE_SUB_TEXT_KEY_ARRAY =
    [
        "Scene_SubMatch_Button_MasterLeague_SubText_UnlockCondition", "Scene_SubMatch_Button_MasterLeague_SubText_SeasonReady",
        "Scene_SubMatch_Button_MasterLeague_SubText_TryoutReady", "Scene_SubMatch_Button_MasterLeague_SubText_TryoutStart",
        "Scene_SubMatch_Button_MasterLeague_SubText_finalsReady", "Scene_SubMatch_Button_MasterLeague_SubText_finalsStart",
    ];

    public UICustomButton _masterLeagueButton = null!;
    public UILabel _masterLeagueGuideText = null!;

    static MasterLeagueManager League => MasterLeagueManager.instance;

    /// <summary>Not at once: the gate writes its own line first.</summary>
    protected override void Enabled() => CallEvery(nameof(Refresh), 0, 5);

    protected override void Disabled() => CancelCalls(nameof(Refresh));

    void Refresh()
    {
        // Until the league opens, the gate itself says when that will be.
        if (_masterLeagueButton.sceneObject.Get<UIContentsUnlock>()?.IsUnlock() != true)
            return;

        _masterLeagueButton.isEnabled = League.CurrentMasterLeagueSeason > 0;
        _masterLeagueButton.SetDisableToastText("");
        _masterLeagueButton.SetDisableToastStringID(FEEDBACK_TOAST_ML_GAME_NOT_SETTING);
        _masterLeagueGuideText.SetTextWithId(MASTER_LEAGUE_SUB_TEXT_KEY_ARRAY[(int)League.CurrentMasterLeagueState], [League.CurrentPreliminaryRound]);
    }
}
