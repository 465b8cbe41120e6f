namespace Game.App;

/// <summary>How the main scene comes up: the match, then all that the player owns, then the lobby.</summary>
public partial class GameManager
{
    static bool isInit;

    internal readonly List<GameManagerComponent> managers = [];

    /// <summary>The scene starts the game by itself, once its objects stand.</summary>
    public bool startsGame;

    public static ContentsUnlock? contentsUnlock { get; private set; }

    /// <summary>The player's data are there, and nothing is on its way any more.</summary>
    public static bool IsLoadingDone { get; private set; }

    /// <summary>Whether something opened.</summary>
    public static bool RefreshContentsUnlock() => contentsUnlock?.Refresh() ?? false;

    /// <summary>Starts all that the main scene needs. Once until the way back to the title.</summary>
    public override void Init()
    {
        CultureInfo.CurrentCulture = Constants.DateTimeFomatter;
        if (isInit)
            return;

        isInit = true;
        Clock.targetFrameRate = 30;
        Device.sleepTimeout = Constants.instance._ScreenNeverSleep ? -1 : 0;
        if (Options.defaultWidth == 0 || Options.defaultHeight == 0)
            (Options.defaultWidth, Options.defaultHeight) = (Device.screenWidth, Device.screenHeight);

        Constants.instance.Init();
        UIPopupManager.instance.Init();
        InputManager.instance.Init();
        InitCharacter();
        GameModeManager.instance.Init();
        UIPanelManager.instance.Init();
        UIManager.instance?.InitForGame();
        FlashEffectManager.instance.Init();
        InitSystemComponent();
        if (SceneObject.FindFirst<GameCamera>() != null)
            GameCamera.instance.Init();
        SequenceManager.instance.Init();
        ReplayManager.instance.Init();
        NewReplayManager.instance.Init();
        OvercomingDefeatManager.instance.Init();
        AiManager.instance.Init();
        managers.ForEach(manager => manager.Init());
        if (GameService.isLogin)
            LoadGameDataProcess();
        LogManager.UserAction(LogBase.ActionName.GAME_MANAGER_INIT);
    }

    public void LoadGameDataProcess() => StartRoutine(GameDataProcess());

    /// <summary>Fetches what the player owns. Screens that change much ask for it again.</summary>
    public void LoadGameData(Action<QuorinsResult>? afterLoadCallback = null) => RequestGameData(GameDataReaders.Read, afterLoadCallback);

    void RequestGameData(Action<Intent> read, Action<QuorinsResult>? done)
    {
        var source = AttributionTool.GetAttribution();
        GameService.LoadGameData(AttributionTool.GetInviterMemberIndex(source), source, (result, it) =>
        {
            if (result.isSuccess)
            {
                _toldDay = CommonUtil.UTCNow.Date;
                read(it);
            }
            done?.Invoke(result);
        });
    }

    static void InitCharacter()
    {
        (player, enemy) = (Character.FindWithTag("Player"), Character.FindWithTag("Enemy"));
        foreach (var step in new Action<Character>[] { boxer => boxer.Init(), boxer => boxer.PostInit(), boxer => boxer.Reset() })
        {
            foreach (var boxer in Boxers())
                step(boxer);
        }
        ResetPosition();
    }

    static void InitSystemComponent()
    {
        gameComponents.Clear();
        gameComponents.AddRange([roundSystem = new(), breakTimeSystem = new(), new ConditionSystem()]);
        foreach (var component in gameComponents)
            component.Init();
    }
}
