namespace Game.Features.Matches.Master;

/// <summary>Once a day for who takes part: which phase runs, and what there is to do in it.</summary>
public sealed class UIMasterLeagueProgressAlarmPopup : UIPopupActivity
{
    /// <summary>Each has texts of its own.</summary>
    enum eStateKeyType { TryoutReady, TryoutProgress, FinalsReady, FinalsProgress }

    public static readonly IntentKey<eMasterLeagueState> MASTERLEAGUE_STATE = new();
    public static readonly IntentKey<Action> ON_CLOSE = new();

    public const string NAME = "MasterLeagueProgressAlarmPopup";

    const string Texts = "Popup_MLProgressGuide_";

    static readonly string[] _popupTitleKeyArray = [$"{Texts}Title_TryoutReady", $"{Texts}Title_TryoutProgress", $"{Texts}Title_finalsReady", $"{Texts}Title_finalsProgress"];
    static readonly string[] _participantDescKeyArray =
        [$"{Texts}Desc_TryoutReady_Participant", $"{Texts}Desc_TryoutProgress_Participant", $"{Texts}Desc_finalsReady_Participant", $"{Texts}Desc_finalsProgress_Participant"];
    static readonly string[] _spectatorDescKeyArray =
        [$"{Texts}Desc_TryoutReady_Spectator", $"{Texts}Desc_TryoutProgress_Spectator", $"{Texts}Desc_finalsReady_Spectator", $"{Texts}Desc_finalsProgress_Spectator"];

    Action? _onCloseCallback;

    public UILabel _title = null!, _desc = null!;

    /// <summary>One for each phase.</summary>
    public SceneObject[] _images = [];

    static MasterLeagueManager League => MasterLeagueManager.instance;

    public override void OnCreate(Intent it)
    {
        var state = (eStateKeyType)Math.Clamp(it.Get(MASTERLEAGUE_STATE) - eMasterLeagueState.PRELIMINARY_READY, 0, 3);
        _onCloseCallback = it.Get(ON_CLOSE);
        _title.SetTextWithId(_popupTitleKeyArray[(int)state]);
        _desc.SetTextWithId((League.IsMasterLeagueParticipant ? _participantDescKeyArray : _spectatorDescKeyArray)[(int)state], [League.CurrentPreliminaryRound]);
        for (var i = 0; i < _images.Length; i++)
            _images[i].active = i == (int)state;
    }

    public override void OnClose() => _onCloseCallback?.Invoke();

    public void OnGotoHubScene()
    {
        _onCloseCallback = null;
        OnCancel();
        League.SendMasterLeagueHub(() => GameManager.Goto(GameSceneType.MasterLeagueHub));
    }
}
