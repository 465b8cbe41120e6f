/*
 * Plays a scripted mouse against a test ring and checks which command reaches the Player's boxer,
 * and when. Open makes a new ring for each test and switches the controls on; Close resets the
 * input before the ring goes. Touch plays a whole tap or slide, while tests about timing press,
 * move and release by hand. Input is handled as frames pass, so the ring has to run after each
 * step.
 */
namespace Game.Tests.Fight.Rules;

/// <summary>Touches and keys become commands of the player's boxer. The window is 1280 pixels wide.</summary>
public sealed class InputTests
{
    TestRing _ring = null!;
    ScriptedInput _hand = null!;

    [SetUp]
    public void Open()
    {
        _ring = new();
        // Read after the ring is made. The cast fails if Backend.input holds any other kind.
        _hand = (ScriptedInput)Backend.input;
        InputManager.instance.IsCharControlInputActivation = true;
    }

    [TearDown]
    public void Close()
    {
        GameManager.ResetInput();
        _ring.Dispose();
    }

    /// <summary>
    /// The middle, 640, belongs to the right hand. A slide counts from 64 pixels, and its longer
    /// side decides: 100 by 40 is a hook, 50 by 80 an uppercut.
    /// </summary>
    [TestCase(639, 0, 0, CommandID.Jab_L)]
    [TestCase(640, 0, 0, CommandID.Jab_R)]
    [TestCase(300, 63, 0, CommandID.Jab_L, TestName = "A short slide is a tap")]
    [TestCase(300, 64, 0, CommandID.Hook_L, TestName = "To the right strikes the left hand")]
    [TestCase(300, 100, 40, CommandID.Hook_L)]
    [TestCase(300, -100, 40, CommandID.Hook_R)]
    [TestCase(300, 50, 80, CommandID.Uppercut_L)]
    [TestCase(300, -50, 80, CommandID.Uppercut_R)]
    [TestCase(300, 0, 80, CommandID.Uppercut_R)]
    public void ATouchThrows(int x, int slideX, int slideY, CommandID expected)
    {
        Touch(new(x, 300), new(x + slideX, 300 + slideY));
        Assert.That(_ring.Player.lastCommand, Is.EqualTo(expected));
    }

    /// <summary>Whoever is new stops to think before he slides. That is no jab, and he need not let go for his hook.</summary>
    [Test]
    public void ASlideIsAHookHoweverLateItBegins()
    {
        _hand.MoveTo(new(300, 300));
        _hand.Press(Key.MouseLeft);
        _ring.Run(0.4f);
        Assert.That(_ring.Player.curState, Is.EqualTo(BoxerState.Idle));

        // Moves 20 pixels a frame with the button still down. At 360 the slide is 60 long and
        // still a tap, at 380 it is 80 and a hook.
        for (var x = 300; x <= 400; x += 20, _ring.Run(TestRing.Frame))
            _hand.MoveTo(new(x, 300));
        Assert.That(_ring.Player.lastCommand, Is.EqualTo(CommandID.Hook_L));

        _hand.Release(Key.MouseLeft);
        _ring.Run(2 * TestRing.Frame);
        Assert.That(_ring.Player.hasCommands, Is.False, "it strikes twice");
    }

    /// <summary>Until the button goes up a click may become a slide. The fist makes up for that, but not for a button that was held until the other opened himself.</summary>
    [TestCase(0.08f, 0)]
    [TestCase(0.4f, 0.4f)]
    public void AClickLandsWhenAKeyWouldHave(float held, float lost)
    {
        _hand.MoveTo(new(300, 300));
        _hand.Press(Key.MouseLeft);
        _ring.Run(TestRing.Frame);
        var pressed = Clock.time;
        _ring.Run(held);
        _hand.Release(Key.MouseLeft);
        _ring.Run(TestRing.Frame);
        // After 0.08 seconds of holding the blow lands as if ordered at the press. After 0.4 the
        // whole wait is lost.
        Assert.That(_ring.Player.hitBeginTime - pressed, Is.EqualTo(_ring.Player.hitBeginDelay + lost).Within(1.5f * TestRing.Frame));
    }

    [Test]
    public void AButtonTakesTheTouchFromTheRing()
    {
        _hand.MoveTo(new(300, 300));
        _hand.Press(Key.MouseLeft);
        _ring.Run(TestRing.Frame);
        InputManager.OnEvadeButtonPressed(left: true);
        // Letting go would normally throw a jab, which would then be the last command.
        _hand.Release(Key.MouseLeft);
        _ring.Run(2 * TestRing.Frame);

        Assert.That(_ring.Player.lastCommand, Is.EqualTo(CommandID.Evade_L));
    }

    [Test]
    public void OnlyTheAllowedCommandCounts()
    {
        GameManager.keyRestrictions = CommandID.Evade_L;
        Touch(new(300, 300), new(300, 300));
        Assert.That(_ring.Player.lastCommand, Is.Not.EqualTo(CommandID.Jab_L));
    }

    /// <summary>A button is no way around the rules of a match.</summary>
    [Test]
    public void AForbiddenMoveStaysAway()
    {
        TestRing.Forbidden.UnionWith([CommandID.Evade_L, CommandID.Jab_L]);
        InputManager.OnEvadeButtonPressed(left: true);
        _ring.Run(2 * TestRing.Frame);
        Touch(new(300, 300), new(300, 300));
        Assert.That(_ring.Player.lastCommand, Is.Not.EqualTo(CommandID.Evade_L).And.Not.EqualTo(CommandID.Jab_L));

        // The other dodge is not forbidden, which shows that the button itself still works.
        InputManager.OnEvadeButtonPressed(left: false);
        Assert.That(_ring.Player.lastCommand, Is.EqualTo(CommandID.Evade_R));
    }

    [Test]
    public void WhatComesTooEarlyWaitsForTheBell()
    {
        InputManager.instance.IsCharControlInputActivation = false;
        Touch(new(300, 300), new(300, 300));
        Assert.That(_ring.Player.lastCommand, Is.Not.EqualTo(CommandID.Jab_L));

        InputManager.instance.IsCharControlInputActivation = true;
        // No new touch is made. The early one was kept and is carried out now.
        _ring.Run(2 * TestRing.Frame);
        Assert.That(_ring.Player.lastCommand, Is.EqualTo(CommandID.Jab_L));
    }

    /// <summary>
    /// Press and release fall into different frames, so the press is seen by itself. The last move
    /// shares its frame with the release.
    /// </summary>
    void Touch(Vector2 from, Vector2 to)
    {
        _hand.MoveTo(from);
        _hand.Press(Key.MouseLeft);
        _ring.Run(TestRing.Frame);
        _hand.MoveTo(to);
        _hand.Release(Key.MouseLeft);
        _ring.Run(2 * TestRing.Frame);
    }
}
