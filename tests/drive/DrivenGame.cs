using System.Diagnostics;
using Engine;

namespace Drive;

/// <summary>The real program without a window, in a fresh home, for one test. An error in its log fails the test.</summary>
public sealed class DrivenGame : IDisposable
{
    /// <summary>
    /// Tests begin on a Wednesday at noon, whenever they run: for hours no day, week or season ends in the middle of a match. Those that want an end go there.
    /// <c>DRIVE_DATE=2027-01-31T23:59 ./test</c> begins at another moment, to see what the game makes of it.
    /// </summary>
    static readonly DateTime _start = Environment.GetEnvironmentVariable("DRIVE_DATE") is { Length: > 0 } date
        ? PlayOptions.Read(["--user", "", "--date", date], out var fault)?.Date ?? throw new ArgumentException(fault) : new(2027, 2, 10, 12, 0, 0, DateTimeKind.Utc);

    static readonly long _begin = Stopwatch.GetTimestamp();

    readonly string _home;
    readonly bool _isOwnHome;
    readonly RunningGame _game;

    /// <param name="stage">Null: the game itself, with its server.</param>
    /// <param name="with">Further options of the program.</param>
    /// <param name="home">A folder in which an earlier game has left something. It stays.</param>
    /// <param name="language">Of the player's device.</param>
    public DrivenGame(string? stage = null, int width = 1280, int height = 720, Func<PlayOptions, PlayOptions>? with = null, string? home = null, string language = "en")
    {
        (_home, _isOwnHome) = (home ?? Directory.CreateTempSubdirectory("drive-").FullName, home == null);
        Log.TakeErrors();
        Server.Account.FindsLostChanges = true;

        // A program asks its device once; here several follow each other in one.
        QuorinsLocale.userLanguage = QuorinsLocale.ConvertToLangId(language);
        var options = new PlayOptions { Stage = stage, Headless = true, Width = width, Height = height, UserFolder = _home, Seed = 1, KeepsAssets = true };
        options = with?.Invoke(options) ?? options;
        _game = Play.Open(options with { Date = options.Date ?? Now });
        Driver = new(_game.Loop);
    }

    /// <summary>When a game begins that is started now: the later ones of a test follow the earlier.</summary>
    public static DateTime Now => _start + Stopwatch.GetElapsedTime(_begin);

    public Driver Driver { get; }

    /// <summary>Of a script beside these tests, without its pictures: they would need a window.</summary>
    public static IEnumerable<string> LinesOf(string script) =>
        File.ReadLines(Path.Combine(TestContext.CurrentContext.TestDirectory, script)).Where(line => !line.StartsWith("picture", StringComparison.Ordinal));

    public void PassTitle() => Driver.PassTitle();

    public void EnterLobby() => Driver.EnterLobby();

    /// <summary>From the title into the first round against somebody of the league.</summary>
    public void BeginLeagueMatch()
    {
        EnterOpenLobby();
        Driver.CloseGreetings();
        Driver.Press("MainPanel/League");
        Driver.Press("League/found/start");
        Driver.Press("IntroPlayerPanel/_skipButton");
        Driver.WaitUntil(() => GameManager.rounding, () => "the first round does not begin");
    }

    /// <summary>The match that runs ends with a knock-out, as if the player had fought for it: the server believes in no victory that comes at once, or without a blow.</summary>
    public static void Win()
    {
        Clock.SkipTime(TimeSpan.FromSeconds(20));
        GameManager.player!.gameResultAttribute.successfulAttacksCount++;
        GameManager.ForceEndGameV2(win: true, ko: true);
    }

    /// <summary>Enters as a new player who may go wherever his level would lead him one day.</summary>
    /// <param name="meanwhile">Done until he is there: the title reads all tables anew.</param>
    public void EnterOpenLobby(Action? meanwhile = null)
    {
        Driver.Walk(() =>
        {
            meanwhile?.Invoke();
            foreach (var row in ContentsUnlockTable.Items.Values)
            {
                row.AchvId = "-1";
                row.AchvIdList.Clear();
            }
            return Driver.Sees("MainPanel");
        });

        // On a busy machine the lobby may have come before the last look at the table.
        foreach (var part in SceneObject.FindAll<ContentsUnlockObject>())
            part.Refresh();
    }

    public void Dispose()
    {
        var sounds = TestContext.CurrentContext.Result.Assertions.Any() ? [] : EndlessSounds();
        _game.Dispose();
        if (_isOwnHome)
            Directory.Delete(_home, recursive: true);
        var errors = Log.TakeErrors();
        if (!TestContext.CurrentContext.Result.Assertions.Any())
            Assert.That(errors.Concat(sounds), Is.Empty);
    }

    /// <summary>Nobody hears these games. Outside the ring only music and the air of a place go on for ever.</summary>
    List<string> EndlessSounds()
    {
        for (var seconds = 0; ; seconds++)
        {
            var loops = SoundBank.all.SelectMany(bank => bank.items).Where(one => one.Value is { loops: true, category: not ("BGM" or "Ambience") } && Sounds.IsPlaying(one.Key))
                .Select(one => $"{one.Key} never ends").ToList();
            if (loops.Count == 0 || GameManager.IsFightMode)
                return [];
            if (seconds == 10)
                return loops;
            Driver.Wait(1);
        }
    }
}
