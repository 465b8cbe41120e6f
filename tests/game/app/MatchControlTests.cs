namespace Game.Tests.App;

/// <summary>What the game manager does with a match, with two real boxers.</summary>
public sealed class MatchControlTests
{
    TestRing _ring = null!;

    [SetUp]
    public void Start() => _ring = new();

    [TearDown]
    public void End() => _ring.Dispose();

    [Test]
    public void BoxersFaceEachOtherOverTheMiddle()
    {
        _ring.Player.transform.localPosition = new(3, 0, 9);

        GameManager.ResetPosition();

        var half = Constants.instance.DistanceBoxers / 2;
        Assert.That((_ring.Player.transform.localPosition, _ring.Enemy.transform.localPosition), Is.EqualTo((new Vector3(0, 0, half), new Vector3(0, 0, -half))));
        Assert.That(_ring.Player.transform.forward.Z, Is.EqualTo(-1).Within(1e-4));
        Assert.That(_ring.Enemy.transform.forward.Z, Is.EqualTo(1).Within(1e-4));
    }

    /// <summary>Only whole seconds of each pause count.</summary>
    [Test]
    public void APauseStopsTheMatchAndItsClocks()
    {
        GameManager.PAUSED_TIME = 0;
        var time = GameTime.totalTime;
        foreach (var seconds in new[] { 2.875f, 1.125f, 0.75f })
        {
            GameManager.Pause();
            _ring.Run(seconds);
            GameManager.Resume(false);
        }

        Assert.That((GameManager.PAUSED_TIME, GameTime.totalTime, GameManager.paused, Clock.scale), Is.EqualTo((3, time, false, 1f)));
    }

    [Test]
    public void AMatchGoesOnAfterAShortCount()
    {
        GameManager.Pause();
        GameManager.Resume();
        _ring.Run(1.5f);
        Assert.That(GameManager.paused, Is.True);

        _ring.Run(1);
        Assert.That(GameManager.paused, Is.False);
    }

    /// <summary>Whoever stopped the match to look at a fist has to read it anew.</summary>
    [Test]
    public void AFistThatAPauseHeldIsTakenBackAndComesAnew()
    {
        var hands = new HashSet<SideType>();
        for (var n = 0; n < 20; n++)
        {
            _ring.Enemy.staminaSystem!.staminaGauge = 1;
            _ring.Enemy.Command(CommandID.Hook_L);
            var length = _ring.Enemy.hitBeginDelay;
            _ring.Run(length - 0.1f);
            GameManager.Pause();
            GameManager.Resume(false);

            hands.Add(_ring.Enemy.curSide);
            Assert.That(_ring.Until(() => _ring.Enemy.attackState == AttackState.Hit), Is.EqualTo(length).Within(0.05f));
            _ring.Until(() => _ring.Enemy.curState == BoxerState.Idle);
        }

        Assert.That(hands, Is.EquivalentTo([SideType.Left, SideType.Right]));
    }

    [Test]
    public void TheCountWaitsForWhoeverLooksAway()
    {
        var hands = (ScriptedInput)Backend.input;
        GameManager.Pause();
        GameManager.Resume();
        hands.isFocused = false;
        _ring.Run(4);
        hands.isFocused = true;
        Assert.That(GameManager.paused);

        _ring.Run(2.5f);
        Assert.That(GameManager.paused, Is.False);
    }

    [Test]
    public void WhoPausesAgainDuringTheCountStaysInThePause()
    {
        GameManager.Pause();
        GameManager.Resume();
        _ring.Run(1);

        GameManager.Pause();
        _ring.Run(3);

        Assert.That(GameManager.paused, Is.True);
        GameManager.ForceResume();
    }

    /// <summary>The referee counts to ten in eight seconds. The boxer gets up at four, or not at all.</summary>
    [TestCase(4, 3.2f, true)]
    [TestCase(20, 8, false)]
    public void TheRefereeCounts(int getsUpAt, float seconds, bool up)
    {
        var heard = _ring.Listen<eInGameEvent.OnDownReocveryFinish>();
        _ring.Enemy.curDP = 0;
        _ring.Enemy.downRecoverySystem!.recoveryTime = getsUpAt;

        GameManager.CountDownStart();

        Assert.That(_ring.Until(() => heard.Count > 0), Is.EqualTo(seconds).Within(0.2f));
        Assert.That(heard[0].IsUp, Is.EqualTo(up));
    }

    [Test]
    public void GivingUpIsAKnockOutAndCountsOnce()
    {
        var end = new Ends();
        EventDelegateManager.instance.AddListener(EventExecuteID.GameEnd, end);

        GameManager.ForceForgiveGame();
        _ring.Run(0.5f);
        GameManager.GameResult();
        GameManager.ForceForgiveGame();
        _ring.Run(3);

        var record = _ring.Player.gameResultAttribute;
        Assert.That((record.isSurrender, record.isKoDown, _ring.Player.isDown, GameManager.isPlayerWin, end.Count), Is.EqualTo((true, true, true, false, 1)));
    }

    /// <summary>Shares count, not points: the player has twice the other's health. A draw is lost, and so is a lead where only a knock-out counts.</summary>
    [TestCase(0.5f, 0.2f, 0.4f, 0.4f, true)]
    [TestCase(0.4f, 0.4f, 0.5f, 0.2f, false)]
    [TestCase(0.5f, 0.3f, 0.5f, 0.2f, true)]
    [TestCase(0.5f, 0.2f, 0.5f, 0.2f, false)]
    [TestCase(0.5f, 0.2f, 0.4f, 0.4f, false, true)]
    public void AfterTheLastBellMoreHealthWinsThenMoreDefence(float hp, float dp, float otherHP, float otherDP, bool wins, bool needsKnockOut = false)
    {
        TestRing.Rules = new() { needsKnockOut = needsKnockOut };
        _ring.Player.SetReplayMaxHP((int)TestRing.MaxHP * 2);
        foreach (var (boxer, health, defence) in new[] { (_ring.Player, hp, dp), (_ring.Enemy, otherHP, otherDP) })
        {
            boxer.curHP = boxer.maxHP;
            boxer.curHP = boxer.maxHP * health;
            boxer.curDP = boxer.maxHP * defence;
        }

        GameManager.GameResult();
        _ring.Run(2);

        Assert.That((GameManager.isOver, GameManager.isPlayerWin), Is.EqualTo((true, wins)));
    }

    [TestCase("Hook_L", SideType.Left)]
    [TestCase("Jab_R", SideType.Right)]
    [TestCase("Evade_B", SideType.Back)]
    [TestCase("Idle", SideType.Invalid)]
    public void NamesTellTheirSide(string name, SideType side) => Assert.That(GameManager.ParseDirectionFromTypeName(name), Is.EqualTo(side));

    sealed class Ends : MatchEventHandler
    {
        public int Count { get; private set; }

        public void OnEndGame() => Count++;

        public void OnStartGame(MatchType type) { }

        public void OnRefreshEvent() { }

        public void OnDetachEvent() { }

        public void OnAttachEvent() { }
    }
}
