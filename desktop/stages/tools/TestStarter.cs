using Engine;

namespace Desktop;

/// <summary>Straight into the lobby: no title, no download, no press. The player of <c>--user</c> comes back, or a guest begins.</summary>
public sealed class LobbyStage : IStage
{
    public string Name => "lobby";
    public bool NeedsServer => true;

    public void Open() => TestStarter.Begin(() =>
    {
        Scenes.Load("main");
        var presser = new SceneObject("Presser");
        presser.KeepThroughLoads();
        presser.Add<Presser>();
    });

    /// <summary>Nobody waits for the loading screen.</summary>
    sealed class Presser : SceneComponent
    {
        protected override void EachFrame()
        {
            if (!GameManager.IsLoadingDone)
                return;
            GameManager.instance.OnTouchStart();
            sceneObject.Destroy();
        }
    }
}

/// <summary>Logs in without a title, for whatever needs a player.</summary>
public sealed class TestStarter : SceneComponent
{
    Action _next = static () => { };

    public static bool isWaiting => SceneObject.FindAll<TestStarter>().Any();

    /// <param name="next">Once somebody is logged in.</param>
    public static void Begin(Action next)
    {
        StageTables.Load();
        ContainerLoader.ReadAll();
        new SceneObject("Starter").Add<TestStarter>()._next = next;
    }

    protected override void Started()
    {
        QuorinsCore.Instance.Init();
        ResourceManager.InitAssetBundleTable();
        SoundManager.Init();
        if (GameService.hasGameToken)
            GameService.Login(OnLogin);
        else
            GameService.Login(PlatformType.GUEST, OnLogin);
    }

    void OnLogin(QuorinsResult result)
    {
        sceneObject.Destroy();
        if (result.isSuccess)
            _next();
        else
            Log.Error($"Nobody can log in: {result}");
    }
}
