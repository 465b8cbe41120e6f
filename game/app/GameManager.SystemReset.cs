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

    /// <summary>Runs on the request controller, since the title has no game manager.</summary>
    public static IEnumerator SystemReset()
    {
        systemReset = true;
        try
        {
            OnEventReset();
            yield return null;

            QuorinsKitController.Instance.Reset();
            GameService.OnReset();
            Scenes.Load("Authenticate");
        }
        finally
        {
            systemReset = false;
        }
    }

    static void OnEventReset()
    {
        var listeners = OnSystemReset;
        OnSystemReset = null;
        listeners?.Invoke();
    }
}
