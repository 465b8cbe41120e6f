namespace Game.Features.Leagues.Promotion;

/// <summary>The series is over: the player is in another tier, or fell back a little.</summary>
public sealed class UILeagueUpMatchTotalResultPanel : UIPanelActivity, IBackable
{
    public static readonly IntentKey<bool> TIERUP_SUCCESS = new();

    /// <summary>Seconds after which the sheet comes, whether all boxers are there or not.</summary>
    const float LongestWait = 5;

    bool _isTierUpSuccess;
    int _earnPoint;
    LeagueUpSceneController? _stage;

    /// <summary>The sheet. First the ring fills.</summary>
    public SceneObject _rootAnchor = null!;
    public UILabel _tierTitle = null!, _targetDivision = null!, _starPoint = null!;
    public UISprite _tierIcon = null!;
    public UIArcadeRewardContainer _rewards = null!;
    public RoundData[] _rounds = [];

    static LeagueUpManager Series => LeagueUpManager.Instance;

    public override void HandleContext(Intent it) => (_isTierUpSuccess, _earnPoint) = (it.Get(TIERUP_SUCCESS), it.Get(UILeagueUpMatchEachResultPanel.EARN_POINT));

    public override void OnEnter()
    {
        base.OnEnter();
        _rootAnchor.active = false;
        CallLater(nameof(TurnOnRootAnchor), LongestWait);
        var tier = _isTierUpSuccess ? Series.TARGET_DIVISION : Series.MY_DIVISION;
        _tierIcon.SetSprite(TierTable.Instance.GetTierData(tier)?.TierImage);
        _targetDivision.SetTextWithId($"Tier_{tier}");
        _tierTitle.SetTextWithId(_isTierUpSuccess ? "Scene_LeagueUpMatchTotalResult_LeagueUp_Success" : "Scene_LeagueUpMatchTotalResult_LeagueUp_Fail");
        _starPoint.SetTextWithId(_isTierUpSuccess ? "Common_RewardLabel_LeagueMatchUp_WinStarValue" : "Common_RewardLabel_LeagueMatchUp_LoseStarValue", [Math.Abs(_earnPoint)]);
        _rewards.Set(_isTierUpSuccess ? Series.Rewards : []);
        for (var i = 0; i < _rounds.Length; i++)
            _rounds[i].Set(i + 1, 0, null);
        if (GameManager.sceneManager is { isDone: false })
            GameManager.onSceneChanged += FillRing;
        else
            FillRing();
    }

    /// <summary>The ring comes after the panel, and whoever stood in the last one goes with it. It is still dark then.</summary>
    void FillRing(GameSceneData? scene = null)
    {
        GameManager.onSceneChanged -= FillRing;
        _stage = new();
        _stage.Make(() => StartRoutine(ShowSheet()));
    }

    IEnumerator ShowSheet()
    {
        while (GameManager.sceneManager is { isDone: false })
            yield return null;
        TurnOnRootAnchor();
    }

    void TurnOnRootAnchor()
    {
        if (isGone || _rootAnchor.active)
            return;

        _rootAnchor.active = true;
        _rewards.Play();
    }

    public override void OnExit()
    {
        GameManager.onSceneChanged -= FillRing;
        _stage?.Remove();
        base.OnExit();
    }

    public void OnClick_Next() => GameManager.ForceBack(GameSceneType.Menu);

    /// <summary>Once he has seen the sheet.</summary>
    public bool Back()
    {
        if (_rootAnchor.active && !UIPopupManager.instance.hasPopup)
            OnClick_Next();
        return true;
    }
}
