namespace Game.Features.Matches.Master;

/// <summary>The way into the master league: it tells which phase runs.</summary>
public sealed class UIMasterLeagueButton : SceneComponent
{
    public UICustomButton _masterLeagueButton = null!;
    public UILabel _masterLeagueGuideText = null!;

    static MasterLeagueManager League => MasterLeagueManager.instance;

    /// <summary>Not at once: the gate writes its own line first.</summary>
    protected override void Enabled() => CallEvery(nameof(Refresh), 0, 5);

    protected override void Disabled() => CancelCalls(nameof(Refresh));

    void Refresh()
    {
        // Until the league opens, the gate itself says when that will be.
        if (!MasterLeagueManager.IsMasterLeagueContentsUnlocked)
            return;

        _masterLeagueButton.isEnabled = League.CurrentMasterLeagueSeason > 0;
        _masterLeagueButton.SetDisableToastStringID("FeedbackToast_MLGameNotSetting");
        _masterLeagueGuideText.SetTextWithId($"Scene_SubMatch_MasterLeague_{League.CurrentMasterLeagueState}", [League.CurrentPreliminaryRound]);
    }
}
