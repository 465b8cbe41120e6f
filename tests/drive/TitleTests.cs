using Engine;
using static Game.Telemetry.LogBase.ActionName;

namespace Drive;

/// <summary>The way from the first frame into the game, and what can stand in it.</summary>
public sealed class TitleTests
{
    /// <summary>What a player can press when something went wrong.</summary>
    static readonly string[] _waysOn = ["Foot/_btnOK", "Foot/_btnYes"];

    [Test]
    public void EachStepWaitsForTheOneBefore()
    {
        using var game = new DrivenGame();
        var diary = new Diary();
        LogManager.instance.Start(diary);
        diary.Actions.Clear();

        game.EnterLobby();
        Assert.That(diary.Actions, Is.SupersetOf(_road).And.Ordered.Using<LogBase.ActionName>(Place));

        // A returning player needs neither platform nor button for his login.
        diary.Actions.Clear();
        QuorinsKitController.Instance.Restart();
        game.Driver.WaitUntilGone("MainPanel");
        game.Driver.WaitFor("touchInput/Start");
        Assert.That(GameManager.curSceneName, Is.Empty, "what stands in the lobby goes by it, and would stand on the title");
        game.Driver.Press("touchInput/Start");
        game.Driver.WaitFor("MainPanel");
        Assert.That(diary.Actions, Does.Not.Contain(AUTH).And.Contain(ALREADY_PROFILE));
    }

    static readonly LogBase.ActionName[] _road =
        [SPLASH_PLAY, SERVER_CHECK, RESOURCE_CHECK, RESOURCE_DOWNLOAD, AUTH, LOGIN_END, GAME_MANAGER_INIT, CHARACTER_CREATE];

    /// <summary>Actions that belong to no step may come at any time.</summary>
    static int Place(LogBase.ActionName a, LogBase.ActionName b) =>
        Array.IndexOf(_road, a) is >= 0 and var first && Array.IndexOf(_road, b) is >= 0 and var second ? first.CompareTo(second) : 0;

    [Test]
    public void TheBackKeyAsksBeforeItLeaves()
    {
        using var game = new DrivenGame();
        game.Driver.WaitFor("Guest/loginButton");
        game.Driver.GoBack(to: "ExitPopup");
        game.Driver.Press("ExitPopup/Frame/Foot/stay");
        game.Driver.Press("Guest/loginButton");

        // Once everything is ready it starts the game, as a touch does.
        game.Driver.WaitFor("touchInput/Start");
        game.Driver.GoBack(to: "TutorialIntroPanel");
    }

    /// <summary>Enter leaves the account alone, and whoever deletes it has seven days to think again, also as a guest.</summary>
    [Test]
    public void ADeletedAccountCanBeOpenedAgain()
    {
        using var game = new DrivenGame();
        var driver = game.Driver;
        game.EnterOpenLobby();
        driver.CloseGreetings();
        var player = GameService.memberIdx;
        driver.Press("Bar/Settings");
        driver.Press("deleteAccount");
        driver.WaitFor("CommonPopup/Frame/Foot/_button1");
        driver.Wait(1);
        driver.Type(Key.Return);
        driver.WaitUntilGone("CommonPopup");
        Assert.That(GameService.memberIdx, Is.EqualTo(player));

        driver.Press("deleteAccount");
        driver.Press("CommonPopup/Frame/Foot/_button2");
        driver.Press("CommonPopup/Frame/Foot/_btnOK");
        driver.WaitUntilGone("MainPanel");
        game.EnterLobby();
        Assert.That(GameService.memberIdx, Is.EqualTo(player));
    }

    [Test]
    public void MaintenanceIsToldUntilItIsOver()
    {
        using var game = new DrivenGame(with: options => options with { Service = ServiceState.Maintenance });
        for (var i = 0; i < 2; i++)
        {
            Assert.That(game.Driver.TextOf("Frame/title"), Is.EqualTo("Maintenance"));
            game.Driver.Press("Foot/_btnOK");
            game.Driver.WaitUntilGone("SystemCommonPopup");
        }
    }

    /// <summary>Nobody at the title would ask again by himself.</summary>
    [TestCase($"/{ZRServiceAddress.url_requestPatchInfo}", "CONNECT_DATA"), TestCase($"/{ZRServiceAddress.Auth.requestLogin}", "USER_DATA")]
    public void WhoHearsNonsenseAtTheTitleBeginsAgain(string path, string key)
    {
        using var game = new DrivenGame();
        using var server = new SilentServer();
        server.SayOnce(path, $$"""{ "RESULT": 0, "SEQ": 0, "SERVER_TIME": "soon", "{{key}}": 7 }""");
        if (key == "USER_DATA")
            game.Driver.Press("Guest/loginButton");
        Assert.That(game.Driver.TextOf("Frame/title"), Is.EqualTo("Something went wrong"));
        game.Driver.Press("Foot/_btnOK");
        game.EnterLobby();
        Assert.That(Log.TakeErrors(), Has.Length.EqualTo(1), "it says what was wrong");
    }

    [Test]
    public void AnOldClientIsLedToTheNewOne()
    {
        using var game = new DrivenGame(with: options => options with { Service = ServiceState.Update });
        var opened = "";
        Log.onMessage += Hear;
        Assert.That(game.Driver.TextOf("Frame/title"), Is.EqualTo("New version"));
        game.Driver.Press("Foot/_btnOK");
        game.Driver.WaitFor("Foot/_btnOK");
        Log.onMessage -= Hear;
        Assert.That(opened, Does.EndWith("/pages/update"));

        void Hear(LogLevel level, string message) => opened = message.StartsWith("Would open", StringComparison.Ordinal) ? message : opened;
    }

    /// <summary>The home market asks for the terms, once.</summary>
    [Test]
    public void PlayersOfTheHomeMarketAcceptTheTerms()
    {
        using var game = new DrivenGame(with: options => options with { Device = new Dictionary<string, string> { ["country"] = "KR" } });
        var driver = game.Driver;

        // Neither the back key nor a half consent leads past them.
        driver.WaitFor("UITermsPopup");
        driver.GoBack(to: "SystemCommonPopup");
        Assert.That(driver.TextOf("SystemCommonPopup/Frame/title"), Is.EqualTo("Two are required"));
        driver.Press("Foot/_btnOK");
        driver.WaitUntilGone("SystemCommonPopup");
        driver.Press("UITermsPopup/Frame/Foot/all");
        driver.Press("Foot/_btnOK");
        game.EnterLobby();
        Assert.That(CommonUtil.GetIntLocalPrefs("AcceptTerms"), Is.EqualTo(1));
    }

    [Test]
    public void ANewFirmNeedsTheConsentOfItsPlayers()
    {
        using var game = new DrivenGame(with: options => options with { Service = ServiceState.Handover });
        game.Driver.Press("Guest/loginButton");
        game.Driver.Press("ServiceProviderChangePanel/Sheet/Foot/agree");
        game.EnterLobby();

        QuorinsKitController.Instance.Restart();
        game.Driver.WaitUntilGone("MainPanel");
        game.EnterLobby();
    }

    /// <summary>Somebody else played on the device meanwhile, and without a sound.</summary>
    [Test]
    public void EachAccountKeepsItsOwnVolume()
    {
        using var game = new DrivenGame();
        game.EnterLobby();
        Options.SetVolume(0.5f, isBgm: false);
        Options.SetVolume(0.25f, isBgm: true);

        QuorinsKitController.Instance.Restart();
        LocalStore.SetFloat("GlobalSoundVolume", 0);
        LocalStore.SetFloat("GlobalBgmVolume", 0);
        game.Driver.WaitUntilGone("MainPanel");
        game.EnterLobby();
        Assert.That((Options.soundVolume, Options.bgmVolume), Is.EqualTo((0.5f, 0.25f)));
    }

    /// <summary>A damaged table is fetched anew.</summary>
    [Test]
    public void ADamagedTableIsMended()
    {
        using var game = new DrivenGame();
        game.EnterLobby();
        var table = Game.App.Startup.ContainerLoader.GetTablePathName("LevelTable");
        var bytes = File.ReadAllBytes(table);
        Array.Fill(bytes, (byte)7, bytes.Length / 2, 40);
        File.WriteAllBytes(table, bytes);

        QuorinsKitController.Instance.Restart();
        game.Driver.WaitUntilGone("MainPanel");
        game.EnterLobby();
    }

    /// <summary>Whichever request of the way gets no answer: the player reads why, and can go on once the server is back.</summary>
    [Test]
    public void NoSilenceOfTheServerEndsInADeadScreen()
    {
        using var server = new SilentServer();
        using (var game = new DrivenGame())
            game.EnterLobby();

        foreach (var path in server.Asked)
        {
            server.KeepSilent(path, times: 2);
            using var game = new DrivenGame();
            try
            {
                game.EnterLobby();
            }
            catch (DriveFault fault)
            {
                Assert.Fail($"Without an answer to {path}: {fault.Message}");
            }
        }
    }

    /// <summary>Neither the match that was asked for nor its result gets lost.</summary>
    [Test]
    public void AFightOutlastsASilentServer()
    {
        using var server = new SilentServer();
        using var game = new DrivenGame();
        var driver = game.Driver;
        game.EnterLobby();

        server.KeepSilent("/ArcadeMatch/requestGameStart", times: 2);
        driver.CloseGreetings();
        driver.Press("Fight");
        driver.Press("Arcade/start");
        driver.Press("Foot/_btnYes");
        driver.Press("IntroPlayerPanel/_skipButton");

        server.KeepSilent("/ArcadeMatch/requestGameResult", times: 2);
        driver.WaitUntil(() => GameManager.rounding, () => "the first round does not begin");
        DrivenGame.Win();
        driver.Press("Foot/_btnYes");
        driver.WaitFor("DetailRecordGameResultPanel");
    }

    [TestCase(1280, 720, "en")]
    [TestCase(800, 600, "ko")]
    [TestCase(1920, 1080, "ko")]
    public void AllCanBeRead(int width, int height, string language)
    {
        using var game = new DrivenGame(width: width, height: height, with: options => options with { Device = new Dictionary<string, string> { ["language"] = language } });
        game.Driver.WaitFor("Guest/loginButton");
        Assert.That(TextFaults.Of(game.Driver), Is.Empty);
        game.Driver.Press("Guest/loginButton");
        game.Driver.WaitFor("touchInput/Start");
        Assert.That(TextFaults.Of(game.Driver), Is.Empty);
    }

    /// <summary>The window closes when the server has answered and the game has not heard it yet.</summary>
    [Test]
    public void ClosingAtAnyMomentLosesNothing()
    {
        var home = Directory.CreateTempSubdirectory("drive-").FullName;
        using var server = new SilentServer();
        using (var game = new DrivenGame())
            game.EnterLobby();

        foreach (var path in server.Asked)
        {
            server.KeepAnswer(path);
            using var game = new DrivenGame(home: home);
            game.Driver.Walk(() => server.HasKeptAnswer || game.Driver.Sees("MainPanel"));
        }

        server.KeepAnswer("");
        using (var game = new DrivenGame(home: home))
        {
            game.PassTitle();
            Assert.That(game.Driver.Sees("MainPanel"), "the boxer that the server confirmed is lost");
            Assert.That(GameService.memberIdx, Is.EqualTo(1), "the player has become another one");
        }
        Directory.Delete(home, recursive: true);
    }

    [Test]
    public void WithoutAnyServerThePlayerCanAlwaysTryAgain()
    {
        using var server = new SilentServer();
        server.KeepSilent("/Patch/RequestPatchInfo", int.MaxValue);
        using var game = new DrivenGame();
        for (var i = 0; i < 8; i++)
        {
            game.Driver.WaitUntil(() => _waysOn.Any(game.Driver.Sees), () => "The screen is dead");
            game.Driver.Press(_waysOn.First(game.Driver.Sees));
            game.Driver.Wait(0.3f);
        }
    }

    /// <summary>Keeps what the player did.</summary>
    sealed class Diary : LogBase
    {
        public List<ActionName> Actions { get; } = [];

        public override void UserAction(ActionName action, string[] args) => Actions.Add(action);
    }
}
