namespace Game.App;

/// <summary>
/// The hub of the client in the scene "main": it holds the two boxers and the match, moves between screens and starts all
/// managers. Everybody reaches it through static members, which answer defaults while no main scene lives.
/// </summary>
/// <remarks>
/// GameManager.Startup.cs      how the main scene comes up
/// GameManager.Loading.cs      the loading screen, up to the first screen of the game
/// GameManager.Match.cs        what a match is about, and what can be asked of it
/// GameManager.Rounds.cs       the clock of the match, and the ways through its rounds
/// GameManager.Pause.cs        holding the match, and letting the computer play
/// GameManager.PausePopups.cs  what the pause button shows
/// GameManager.Listeners.cs    what boxers and scenes tell the match
/// GameManager.Result.cs       the end of a match; FightMode leads on to its result
/// GameManager.OldReplay.cs    what the older replays write down
/// GameManager.Placement.cs    where the boxers stand
/// GameManager.Navigation.cs   the ways between scenes, forward and back
/// GameManager.SystemReset.cs  the way back to the title
/// GameManager.Idle.cs         a game that nobody touches
/// GameManager.Foreground.cs   a game that is minimised, and comes back
/// GameManager.Notifications.cs  what the player hears while he is away
/// GameManager.Days.cs         midnight, while the program runs
/// What a punch does lies in Punches, who gets the game data in GameDataReaders.
/// </remarks>
public sealed partial class GameManager : MonoSingleton<GameManager>
{
    GameSceneManager _sceneManager = null!;

    protected override void Created()
    {
        // Everybody reaches it through static members, which only ask whether it is there.
        _ = instance;
        _sceneManager = sceneObject.GetOrAddComponent<GameSceneManager>();
        contentsUnlock = new();
        managers.AddRange(sceneObject.AllBelow<GameManagerComponent>(hiddenToo: true));
    }

    protected override void Started()
    {
        // Toasts, fades and messages of failures need it from the first frame on.
        _ = UIManager.instance;
        if (startsGame)
            Init();
    }

    protected override void Destroyed()
    {
        contentsUnlock = null;
        player = null;
        enemy = null;
        roundSystem = null;
        breakTimeSystem = null;
        playing = false;
        paused = false;
        isInit = false;
        IsLoadingDone = false;
        gameComponents.Clear();
        LeaveMatch();
        base.Destroyed();
    }
}
