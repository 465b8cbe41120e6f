using Engine.Tests;

namespace Game.Tests.App;

/// <summary>The ways between scenes, without a screen.</summary>
public sealed class SceneFlowTests
{
    TestLoop _loop = null!;
    SceneTable _table = null!;
    GameSceneManager _scenes = null!;
    readonly List<string> _told = [];

    [SetUp]
    public void Start()
    {
        _told.Clear();
        _loop = new();
        _table = new([
            new() { name = "Weighing", showTags = ["Player"], hideTags = ["NPC"], parentPlayer = "Scales", parentEnemy = "Corner" }, new() { name = "Fight", type = CameraSelectType.InGame },
        ], [
            new() { name = "PreMenu", canBack = true },
            new() { name = "Menu", canBack = true, canBackupPopup = true },
            new() { name = "ClanHub", canBack = true, resetBackup = true },
            new() { name = "ClanMainMode", canBack = true },
            new() { name = "Credits", resetBackup = true },
            new() { name = "Far", panelName = "NotBuilt" },
            new() { name = "DefenseRecordMode", canBack = true },
            new() { name = "RevengeWaitMode", gameMode = "RevengeWaitMode", canBack = true },
            new() { name = "ProfileMode", canBack = true },
            new() { name = "SocialmatchWaitMode", gameMode = "SocialMatchWaitMode", canBack = true },
            new() { name = "Ring" },
            new() { name = "Stage", useFade = true },
            new() { name = "Podium", useFade = true },
            new() { name = "Weighing", cameraMode = "Weighing" },
            new() { name = "Bout", cameraMode = "Fight" }]);
        _scenes = new SceneObject("GameManager").Add<GameManager>().sceneObject.Get<GameSceneManager>()!;
        GameManager.onSceneChangeEnd += scene => _told.Add(scene.name);
    }

    [TearDown]
    public void End()
    {
        _loop.Dispose();
        _table.Dispose();
    }

    [Test]
    public void TheWayBackLeadsThroughTheTopMenuToTheLobby()
    {
        Go("Menu", "ClanHub", "ClanMainMode");
        Assert.That(_told, Is.EqualTo(["Menu", "ClanHub", "ClanMainMode"]));

        Assert.That((Back(), Back(), Back()), Is.EqualTo(("ClanHub", "Menu", "Menu")));
        Assert.That(_scenes.canBack, Is.False);
    }

    [Test]
    public void ASceneStaysDarkUntilItsPeopleStandThereButNotForEver()
    {
        var boxer = new SceneObject("Boxer");
        Arrivals.Expect(boxer);
        _scenes.Goto("Stage");
        Wait(0.5f);
        Assert.That(_scenes.isDone, Is.False);

        Arrivals.Welcome(boxer);
        Wait(0.2f);
        Assert.That(_scenes.isDone, Is.True);

        Arrivals.Expect(boxer);
        _scenes.Goto("Podium");
        Wait(1.5f);
        Assert.That(_scenes.isDone, Is.True, "somebody never came");

        void Wait(float seconds)
        {
            for (var passed = 0f; passed < seconds; passed += 0.05f)
                _loop.Step(0.05f);
        }
    }

    [Test]
    public void NobodyReturnsToTheSceneBeforeTheLobby()
    {
        Go("PreMenu", "Menu");

        Assert.That(GameManager.ForceBack(null), Is.False);
    }

    /// <summary>A match can't be entered from behind, but from it the player comes back to where he was.</summary>
    [Test]
    public void TheWayBackLeavesOutTheRing()
    {
        Go("Menu", "ProfileMode", "Ring");
        Assert.That(Back(), Is.EqualTo("ProfileMode"));

        Go("Ring", "ClanMainMode");
        Assert.That((Back(), Back()), Is.EqualTo(("ProfileMode", "Menu")));
    }

    /// <summary>And where they stand. In the ring the camera follows them.</summary>
    [Test]
    public void EachSceneSaysWhoIsSeen()
    {
        var (anna, other, guest, scales, corner) = (Tagged("Player"), Tagged("Enemy"), Tagged("NPC"), Tagged("Respawn", "Scales"), Tagged("Respawn", "Corner"));
        anna.active = false;
        var camera = GameCamera.instance;
        camera.enabled = camera.isFollowing = false;

        Go("Menu", "Weighing");
        Assert.That((anna.active, anna.transform.parent, other.transform.parent, guest.active), Is.EqualTo((true, scales.transform, corner.transform, false)));
        Assert.That(camera.isFollowing, Is.False);

        Go("Bout");
        Assert.That((camera.enabled, camera.isFollowing), Is.EqualTo((true, true)));

        static SceneObject Tagged(string tag, string name = "") => new(name.Length > 0 ? name : tag) { tag = tag };
    }

    [Test]
    public void ASeasonLeavesEverythingAsItWas()
    {
        var menu = GameSceneTable.Instance.GetScene("Menu")!;
        (menu.bgm, menu.backgroundName) = ("BGM_Main", "Gym");
        SeasonEventTable.Items[1] =
        [
            new() { Name = "Menu", dataType = SeasonEventData.DataType.GameSceneBackgroundName, Param = "GymWinter" },
            new() { Name = "Menu", dataType = SeasonEventData.DataType.GameSceneBgm, Param = "BGM_Winter" },
        ];

        // Each day tells the season once more.
        GameManager.ApplySeasonEvent(1);
        GameManager.ApplySeasonEvent(1);
        Assert.That((menu.bgm, menu.backgroundName), Is.EqualTo(("BGM_Winter", "GymWinter")));

        GameManager.ApplySeasonEvent(0);
        Assert.That((menu.bgm, menu.backgroundName), Is.EqualTo(("BGM_Main", "Gym")));
        SeasonEventTable.Items.Clear();
    }

    /// <summary>Over all that came after it, which nobody returns to any more.</summary>
    [Test]
    public void AWayBackCanLeadFar()
    {
        Go("Menu", "ClanMainMode", "ProfileMode", "DefenseRecordMode");
        Assert.That(GameManager.Back("ClanMainMode"), Is.True);
        for (var frame = 0; frame < 5; frame++)
            _loop.Step();
        Assert.That((_scenes.SceneName, Back()), Is.EqualTo(("ClanMainMode", "Menu")));
    }

    [Test]
    public void AResetForgetsTheWay()
    {
        Go("Menu", "ClanMainMode", "Credits");

        Assert.That(_scenes.canBack, Is.False);
    }

    [Test]
    public void AScreenThatIsNotThereLeavesThePlayerWhereHeIs()
    {
        Go("Menu", "Far", "Nowhere", "menu");

        Assert.That((_scenes.SceneName, _scenes.isDone), Is.EqualTo(("Menu", true)));
    }

    [Test]
    public void WhoeverAsksForSomethingElseOfTheSameSceneGetsIt()
    {
        Go("Menu", "ClanMainMode", "ClanMainMode");
        Assert.That(_told, Has.Count.EqualTo(2));

        GameManager.Goto("ClanMainMode", new() { { UIProfilePanel.MEMBER_IDX, 7 } });
        _loop.Step(frames: 3);

        Assert.That((_told.Count, Back()), Is.EqualTo((3, "Menu")));
    }

    [Test]
    public void AForcedWayBackJumpsWhereThePlayerNeverWas()
    {
        Go("Menu", "ClanHub", "ClanMainMode");

        GameManager.ForceBack(GameSceneType.PreMenu, GameSceneType.ClanHub);
        _loop.Step();

        Assert.That((_scenes.SceneName, Back()), Is.EqualTo(("PreMenu", "ClanHub")));
    }

    /// <summary>In the room before a match nobody waits once it is over; not every room has its mode's name.</summary>
    [TestCase(GameType.RevengeFightMode, "DefenseRecordMode", "RevengeWaitMode")]
    [TestCase(GameType.SocialMatchFightMode, "ProfileMode", "SocialmatchWaitMode")]
    public void AMatchThatIsOverLeadsBackToWhereItWasChosen(GameType match, string chosenAt, string room)
    {
        Go("Menu", chosenAt, room, "Ring");

        ((FightMode)GameManager.FindModeByType(match)!).EndGameOnError();
        _loop.Step(frames: 3);

        Assert.That((_scenes.SceneName, Back()), Is.EqualTo((chosenAt, "Menu")));
    }

    [Test]
    public void AListenerThatFailsStopsNobody()
    {
        GameManager.onSceneChangeBegin += _ => throw new InvalidOperationException("the bell is broken");

        Go("Menu");

        Assert.That((_scenes.isDone, _told.Count), Is.EqualTo((true, 1)));
        Assert.That(Log.TakeErrors(), Has.Length.EqualTo(1));
    }

    void Go(params string[] scenes)
    {
        foreach (var scene in scenes)
        {
            GameManager.Goto(scene);
            _loop.Step(frames: 3);
        }
    }

    string Back()
    {
        GameManager.OnBackButton();
        _loop.Step(frames: 3);
        return _scenes.SceneName;
    }
}
