/*
 * Plays one headless session against a line that holds back each answer by 300 ms, and takes five
 * waiting times from it. The first figure to be measured starts the session; the others read the
 * same dictionary, in which each subclass finds its number under its own type. HeldTime sits in
 * the running game and adds up waits frame by frame while the player is held, and Play sets it
 * back to zero between the parts. The wait for a result comes from FarServer directly.
 */
using System.Diagnostics;
using Desktop;

namespace Bench;

/// <summary>
/// How long a player waits for a server whose answers take 300 ms. Only the line counts, not the machine: three answers one after another are 0.9 s anywhere,
/// so whoever asks one thing after another shows at once.
/// </summary>
public abstract class WaitFigure : IFigure
{
    /// <summary>Screens that ask something as they open.</summary>
    static readonly string[] _screens =
    [
        "InAppMode", "LeaderBoardMode", "SelectMatchMode", "SocialMode", "AchievementsMode", "ClanCreateMode", "CharacterMastery", "Staff", "HealthClubMode", "ProfileMode_Mine",
        "KnockoutMode", "MissionPass", "SuperRichMode", "ArcadeWorldMap", "TournamentWait", "BattleLaboratoryRankMode",
    ];

    /// <summary>
    /// Lazy runs Play at the first Value and keeps what it returns, so one session serves all
    /// subclasses.
    /// </summary>
    static readonly Lazy<Dictionary<Type, double>> _evening = new(Play);

    public abstract string Name { get; }
    public abstract double Limit { get; }
    /// <summary>
    /// GetType gives the concrete subclass, so a new figure also needs its entry written in Play,
    /// or this lookup throws.
    /// </summary>
    public double Measure() => _evening.Value[GetType()];

    /// <summary>A newcomer comes, comes once more, looks around and fights.</summary>
    static Dictionary<Type, double> Play()
    {
        var waits = new Dictionary<Type, double>();
        using var line = new FarServer();
        FreshGame.Play(driver =>
        {
            WebCall.Use(line);
            var held = new SceneObject(nameof(HeldTime)).Add<HeldTime>();
            held.line = line;
            // The same counter is read after each change of scene below, so it has to outlast
            // them.
            held.sceneObject.KeepThroughLoads();
            driver.EnterLobby();
            waits[typeof(FirstStartWait)] = held.seconds;
            driver.CloseGreetings();
            held.seconds = 0;
            driver.EnterAgain();
            waits[typeof(LoginWait)] = held.seconds;
            driver.CloseGreetings();
            (waits[typeof(ScreenWait)], waits[typeof(ReturnWait)]) = (0, 0);
            foreach (var screen in _screens)
            {
                Go<ScreenWait>(screen);
                UIPopupManager.instance.CloseAllPopup();
                Go<ReturnWait>("Menu");
            }

            DriveScript.Follow(driver, "press MainPanel/NextFight/Fight");
            driver.Press("Arcade/start");
            driver.Press("IntroPlayerPanel/_skipButton");
            driver.WaitUntil(() => GameManager.rounding, () => "no bout begins");
            // Counts all time with an answer on its way, whether the player is held or not.
            waits[typeof(ResultWait)] = line.Time(() => DriveScript.Follow(driver, "decide win"));
            return 0;

            void Go<T>(string scene)
            {
                held.seconds = 0;
                GameManager.Goto(scene);
                driver.WaitUntil(() => GameManager.curSceneName == scene && GameManager.sceneManager is { isDone: true }, () => $"{scene} does not come");
                driver.Rest();
                // Keeps the worst visit: 0.3, 0.6 and 0.3 s leave 0.6. The entry is read before it
                // is written, so it must already stand at zero.
                waits[typeof(T)] = Math.Max(waits[typeof(T)], held.seconds);
            }
        });
        WebCall.Use(null);
        return waits;
    }
}

public sealed class FirstStartWait : WaitFigure
{
    public override string Name => "answers until a newcomer is in the lobby, at 300 ms each, s";
    public override double Limit => 4;
}

public sealed class LoginWait : WaitFigure
{
    public override string Name => "answers until somebody is in the lobby again, at 300 ms each, s";
    public override double Limit => 2;
}

public sealed class ScreenWait : WaitFigure
{
    public override string Name => "the longest wait for a screen's answers, at 300 ms each, s";
    /// <summary>
    /// Two answers one after another take 0.6 s and fit; three take 0.9 s and do not.
    /// </summary>
    public override double Limit => 0.8;
}

public sealed class ReturnWait : WaitFigure
{
    public override string Name => "the longest wait for answers on the way back to the lobby, at 300 ms each, s";
    /// <summary>
    /// Less than a single answer, so the way back may not hold the player for a whole one.
    /// </summary>
    public override double Limit => 0.2;
}

public sealed class ResultWait : WaitFigure
{
    public override string Name => "answers from a match's end to its result, at 300 ms each, s";
    public override double Limit => 0.8;
}

/// <summary>Adds up how long answers keep the player from pressing anything, or out of the game.</summary>
sealed class HeldTime : SceneComponent
{
    long _last;

    [Runtime] public FarServer line { get; set; } = null!;
    [Runtime] public double seconds { get; set; }

    protected override void EachFrame()
    {
        var now = Stopwatch.GetTimestamp();
        if (GameManager.curSceneName.Length == 0 || UIPanelManager.available && UIPanelManager.instance.blockInputs)
            seconds += line.Waited(_last, now);
        // Moves on in free frames too; otherwise the next held frame would also add the time in
        // which the player could act.
        _last = now;
    }
}
