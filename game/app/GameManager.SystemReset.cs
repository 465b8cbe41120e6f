namespace Game.App;

/// <summary>The way back to the title without ending the program.</summary>
public partial class GameManager
{
    /// <summary>An advert was due when the last match ended.</summary>
    public static bool IsAdShowOnResult { get; private set; }

    /// <summary>Set while the way back runs.</summary>
    public static bool systemReset { get; private set; }

    /// <summary>Screens clean up here. Each is called once.</summary>
    public static event Action? OnSystemReset;

    /// <summary>Where the player was when the game had to start again, until he is there once more or goes elsewhere.</summary>
    static readonly OfPlayer<string?> _returnsTo = new(null);

    public static bool isReturning => _returnsTo.Value != null;

    /// <summary>Starts again by itself, which brings what the server has new, and leads back to this screen.</summary>
    public static void RestartHere()
    {
        _returnsTo.Value = curSceneName;
        QuorinsKitController.Instance.Restart();
    }

    static void ReturnAfterRestart()
    {
        if (_returnsTo.Value is not { } scene || systemReset || !IsLoadingDone || !IsAtRest || IsServerAwaited)
            return;

        _returnsTo.Value = null;
        if (isInLobby && scene != curSceneName)
            Goto(scene);
    }

    /// <summary>Runs on the request controller, since the title has no game manager.</summary>
    public static IEnumerator SystemReset()
    {
        systemReset = true;
        try
        {
            ForceStopFight();
            ForgetFight();
            GameTime.Reset();
            TimeEx.Reset();
            if (UIPanelManager.available)
                UIPanelManager.instance.ReleaseCurPanel();
            OnEventReset();
            InGameEventBusManager.Instance.RemoveAll();
            OutGameEventBusManager.Instance.RemoveAll();
            yield return null;

            QuorinsKitController.Instance.Reset();
            MonoSingleton.ResetAll();
            EffectObject.DestroyPool();
            GameService.OnReset();
            _useAutoMode = null;
            FriendInviteManager.Destroy();
            SuperRichManager.Destroy();
            ForgetScenes();
            Scenes.Load("Authenticate");
        }
        finally
        {
            systemReset = false;
        }
    }

    /// <summary>Whoever is called away from a lesson never leaves it, and no later match may keep its clock without an end, nor the one move that it allowed.</summary>
    static void ForgetFight()
    {
        StopResuming();
        (GameTime._InfiniteTime, isRentalGlove, keyRestrictions) = (false, false, CommandID.Invalid);
    }

    static void OnEventReset()
    {
        var listeners = OnSystemReset;
        OnSystemReset = null;
        listeners?.Invoke();
    }

    /// <summary>The first lesson is over: everything runs at its usual speed again.</summary>
    public static void EndTutorialSystemReset()
    {
        ForceStopFight();
        GameTime.Reset();
        TimeEx.Reset();
    }

    public static void Quit()
    {
        gameComponents.ForEach(component => component.OnQuit());
        GameLoop.Quit();
    }
}
