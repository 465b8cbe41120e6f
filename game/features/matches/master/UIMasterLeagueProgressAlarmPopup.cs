namespace Game.Features.Matches.Master;

/// <summary>Once a day: which phase runs, and what there is to do in it.</summary>
public sealed class UIMasterLeagueProgressAlarmPopup : UIPopupActivity
{
    public static readonly IntentKey<eMasterLeagueState> MASTERLEAGUE_STATE = new();
    public static readonly IntentKey<Action> ON_CLOSE = new();

    public const string NAME = "MasterLeagueProgressAlarmPopup";

    const string Texts = "Popup_MLProgressGuide_";

    /// <summary>As the texts call the phases, from the first vote on.</summary>
    static readonly string[] _phases = ["TryoutReady", "TryoutProgress", "finalsReady", "finalsProgress"];

    Action? _onCloseCallback;

    public UILabel _title = null!, _desc = null!;

    /// <summary>One for each phase.</summary>
    public SceneObject[] _images = [];

    static MasterLeagueManager League => MasterLeagueManager.instance;

    public override void OnCreate(Intent it)
    {
        var phase = Math.Clamp(it.Get(MASTERLEAGUE_STATE) - eMasterLeagueState.PRELIMINARY_READY, 0, 3);
        _onCloseCallback = it.Get(ON_CLOSE);
        _title.SetTextWithId($"{Texts}Title_{_phases[phase]}");
        var reader = League.IsFinalist ? "Finalist" : League.IsMasterLeagueParticipant ? "Participant" : "Spectator";
        _desc.SetTextWithId($"{Texts}Desc_{_phases[phase]}_{reader}", [League.CurrentPreliminaryRound]);
        _images.ShowOnly(phase);
    }

    public override void OnClose() => _onCloseCallback?.Invoke();

    public void OnGotoHubScene()
    {
        _onCloseCallback = null;
        OnCancel();
        League.SendMasterLeagueHub(() => GameManager.Goto(GameSceneType.MasterLeagueHub));
    }
}
