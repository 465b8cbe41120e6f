using Engine;

namespace Drive;

/// <summary>A player's way through a match, with the buttons and keys that he has there.</summary>
public sealed class BoutTests
{
    [Test]
    public void EveryButtonDoesWhatItSays()
    {
        using var bout = new Bout();
        var (driver, player, enemy) = (bout.Driver, GameManager.player!, GameManager.enemy!);

        foreach (var (key, punch) in new[] { (Key.A, AttackType.Jab), (Key.E, AttackType.Hook), (Key.Z, AttackType.Uppercut) })
        {
            var before = enemy.curDP;
            driver.Type(key);
            Assert.That(player.curAttack?.type, Is.EqualTo(punch));
            driver.WaitUntil(() => enemy.curDP < before, () => $"The {punch} does no harm");
            bout.Rest();
        }

        driver.Press("leftEvadeButton");
        Assert.That(player.curState, Is.EqualTo(BoxerState.Evade));
        // With luck he is out of the way of both fists.
        Assert.That(player.curSide, Is.EqualTo(SideType.Left).Or.EqualTo(SideType.Back));
        bout.Rest();

        driver.Hold(Key.Down);
        Assert.That(player.curState, Is.EqualTo(BoxerState.Block));
        driver.Release(Key.Down);
        Assert.That(player.curState, Is.Not.EqualTo(BoxerState.Block));

        driver.Press("pauseButton");
        var left = GameTime.leftRoundTime;
        driver.Wait(1);
        Assert.That(GameTime.leftRoundTime, Is.EqualTo(left));
        driver.Press("resume");
        driver.WaitUntil(() => GameTime.leftRoundTime < left, () => "The match does not go on");
    }

    [Test]
    public void TheSettingsLeadNobodyOutOfHisMatch()
    {
        using var bout = new Bout();
        var driver = bout.Driver;
        driver.Press("pauseButton");
        driver.Press("options");
        driver.Press("SupportTab");
        driver.Press("lesson");
        driver.WaitFor("After the match");
        Assert.That(GameManager.IsFightMode);
    }

    /// <summary>While a scene plays or somebody is counted, the finger leaves the button as well.</summary>
    [Test]
    public void AGuardThatWasLetGoDuringASceneWorksAfterwards()
    {
        using var bout = new Bout();
        var (driver, player) = (bout.Driver, GameManager.player!);
        var panel = SceneObject.FindAll<UIRoundPanel>().First();
        panel.OnGuardPress();
        bout.BeginScene();
        panel.OnGuardRelease();
        SequenceManager.instance.Stop();
        driver.WaitUntil(() => GameManager.rounding, () => "The match does not go on");
        bout.Rest();

        panel.OnGuardPress();
        Assert.That(player.curState, Is.EqualTo(BoxerState.Block));
        panel.OnGuardRelease();
        Assert.That(player.curState, Is.Not.EqualTo(BoxerState.Block));
    }

    [Test]
    public void RageOpensTheMegaPunch()
    {
        using var bout = new Bout();
        bout.Driver.WaitFor("megaPunchWaiting");

        GameManager.player!.ProcForceGauge(1);
        bout.Driver.WaitFor("megaPunchButton");
        bout.Driver.Type(Key.Space);

        // Not each kind strikes by itself.
        bout.Driver.WaitUntil(() => GameManager.player.IsPlayingMegaPunch, () => "The mega punch does not begin");
    }

    /// <summary>A blow in the same moment may take the scene away that the whole ring waits for.</summary>
    [Test]
    public void TheFightGoesOnWhenTheSceneOfAMegaPunchIsCut()
    {
        using var bout = new Bout();
        bout.BeginScene();
        Assert.That(GameManager.rounding, Is.False);

        SequenceManager.instance.Stop();

        bout.Driver.WaitUntil(() => GameManager.rounding, () => "The match does not go on");
    }

    [Test]
    public void WhoeverHoldsTheMouseButtonHurriesTheScene()
    {
        using var bout = new Bout();
        bout.BeginScene();

        bout.Driver.Hold(Key.MouseLeft);
        Assert.That(TimeEx.gameSpeedBoostScale, Is.EqualTo(Constants.instance.megapunchSkippableSequencePlayRate));
        bout.Driver.Release(Key.MouseLeft);
        Assert.That(TimeEx.gameSpeedBoostScale, Is.EqualTo(TimeEx.DefaultTimeScale));
    }

    /// <summary>Whoever stood for a player in one match is himself again in the next.</summary>
    [Test]
    public void NobodyGoesOnDodgingLikeThePlayerForWhomHeStood()
    {
        using var bout = new Bout();
        var mind = AiManager.instance.FindAgent(GameManager.enemy)!;
        AiManager.instance.SelectAi(GameManager.enemy, 1);
        bout.Driver.Type(Key.E);
        var own = mind.GetEvadeChance();

        mind.Set(new GamePlayData { evade_hook = 100 });
        Assert.That(mind.GetEvadeChance(), Is.GreaterThan(own));
        AiManager.instance.SelectAi(GameManager.enemy, 1);

        Assert.That(mind.GetEvadeChance(), Is.EqualTo(own));
    }

    /// <summary>By taps on the button, or by any key that he boxes with.</summary>
    [TestCase(true)]
    [TestCase(false)]
    public void WhoeverTapsGetsUp(bool withKeys)
    {
        using var bout = new Bout();
        var (driver, player) = (bout.Driver, GameManager.player!);
        (player.curDP, player.curHP) = (1, player.maxHP * 0.6f);
        AiManager.instance.SetAgentEnabled(GameManager.enemy, true);
        driver.WaitFor("recoveryTouchButton");

        for (var tap = 0; tap < 60 && player.isDown; tap++)
        {
            if (withKeys)
                driver.Type(Key.Space);
            else
                driver.Press("recoveryTouchButton");
            driver.Wait(0.1f);
        }

        driver.WaitUntil(() => GameManager.rounding, () => "The match does not go on");
        Assert.That(player.curDP, Is.GreaterThan(1));
    }

    /// <summary>A round in which the opponent does nothing.</summary>
    sealed class Bout : IDisposable
    {
        readonly DrivenGame _game = new("bout");

        public Bout()
        {
            Driver.Patience = 60;
            Driver.WaitUntil(() => GameManager.rounding, () => "No round begins");
            GameManager.SetAutoMode(false);
            AiManager.instance.SetAgentEnabled(GameManager.enemy, false);
            Rest();
        }

        public Driver Driver => _game.Driver;

        /// <summary>Goes on until the player's mega punch shows its scene.</summary>
        public void BeginScene()
        {
            Driver.WaitFor("megaPunchWaiting");
            GameManager.player!.ProcForceGauge(1);
            Driver.WaitFor("megaPunchButton");
            Driver.Type(Key.Space);
            Driver.WaitUntil(() => GameManager.player.skillSystem!.MegaPunchHandler!.IsPlayingSkippableSequence, () => "The mega punch has no scene");
        }

        public void Rest() => Driver.WaitUntil(() => GameManager.player!.curState == BoxerState.Idle, () => "The player does not come to rest");

        public void Dispose() => _game.Dispose();
    }
}
