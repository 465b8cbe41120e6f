using System.Numerics;

namespace Engine.Tests;

public sealed class TouchTests
{
    [Test]
    public void AClickGoesToTheTopmostObject()
    {
        using var screen = new TestScreen();
        var (low, high) = (screen.Panel("Popup", 300), screen.Panel("Over it", 301));
        var below = screen.Touchable<TouchDiary>(parent: low.transform);
        var above = screen.Touchable<TouchDiary>(parent: high.transform);

        screen.Click(0, 0);
        Assert.That((below.Take(), above.Take()), Is.EqualTo(("", "over selected press release click")));

        above.sceneObject.Get<TouchArea>()!.enabled = false;
        screen.Click(0, 0);
        Assert.That((below.Take(), above.Take()), Is.EqualTo(("over selected press release click", "out deselected")));
    }

    /// <summary>It is hidden, or the player goes to another window with the button down.</summary>
    [TestCase(true)]
    [TestCase(false)]
    public void WhatIsLostUnderTheFingerIsLetGo(bool isHidden)
    {
        using var screen = new TestScreen();
        var button = screen.Touchable<TouchDiary>();
        screen.Press(0, 0);
        button.Take();

        if (isHidden)
            button.sceneObject.active = false;
        else
            ((ScriptedInput)Backend.input).isFocused = false;
        screen.Release();

        Assert.That(button.Take(), Is.EqualTo("release"));
    }

    [Test]
    public void AFingerDragsFromTenUnitsOn()
    {
        using var screen = new TestScreen();
        var card = screen.Touchable<TouchDiary>();
        screen.Press(0, 0);
        card.Take();

        screen.MoveTo(6, 0);
        Assert.That(card.Take(), Is.Empty);
        screen.MoveTo(12, 0);
        screen.MoveTo(12, 60);
        screen.Release();
        Assert.That(card.Take(), Is.EqualTo("start drag 6,0 drag 0,60 out end release"), "outside, it is no click");

        screen.Press(0, 0);
        screen.MoveTo(20, 0);
        screen.Release();
        Assert.That(card.Take(), Does.EndWith("release click"));
    }

    [Test]
    public void TwoQuickClicksAreADoubleClick()
    {
        using var screen = new TestScreen();
        var card = screen.Touchable<TouchDiary>();
        screen.Click(0, 0);
        screen.Click(0, 0);
        Assert.That(card.Take(), Does.EndWith("release click double"));

        screen.Click(0, 0);
        screen.Step(0.4f);
        screen.Click(0, 0);
        Assert.That(card.Take(), Does.Not.Contain("double"));
    }

    /// <summary>Who clicks twice wears it, and has not taken it off again. Steps are as quick as the finger.</summary>
    [TestCase("Wear it", "Take off", 1)]
    [TestCase("2 of 9", "3 of 9", 2)]
    public void ADoubleClickIsForWhatItsFirstClickMet(string before, string after, int counted)
    {
        using var screen = new TestScreen();
        var (button, clicks) = (screen.Touchable<TouchEvents>(), 0);
        var words = screen.Add<UILabel>(parent: button.transform);
        words.text = before;
        button.onClick.Add(() =>
        {
            clicks++;
            words.text = after;
        });
        screen.Click(0, 0);
        screen.Click(0, 0);
        Assert.That(clicks, Is.EqualTo(counted));

        screen.Step(0.4f);
        screen.Click(0, 0);
        Assert.That(clicks, Is.EqualTo(counted + 1));
    }

    [Test]
    public void QuickPressesAreKnownWhereWhatTheFirstOneMetMadeWay()
    {
        using var screen = new TestScreen();
        var (cover, below) = (screen.Touchable<TouchDiary>(), new List<bool>());
        TouchDispatcher.onPress += (_, isDown) =>
        {
            if (isDown)
                below.Add(TouchDispatcher.current!.isLeftOver);
        };
        screen.Click(0, 0);
        cover.sceneObject.active = false;
        screen.Click(2, 0);
        screen.Click(2, 0);
        screen.Click(40, 0);
        Assert.That(below, Is.EqualTo(new[] { false, true, true, false }));
    }

    [Test]
    public void WhatAPanelDoesNotShowCantBeTouched()
    {
        using var screen = new TestScreen();
        var view = screen.Panel("View", 1);
        (view.clipping, view.baseClipRegion) = (ClipMode.SoftClip, new(0, 0, 50, 50));
        var card = screen.Touchable<TouchDiary>(parent: view.transform);

        screen.MoveTo(40, 0);
        Assert.That(TouchDispatcher.hovered, Is.Null);
        screen.MoveTo(20, 0);
        Assert.That(TouchDispatcher.hovered, Is.EqualTo(card.sceneObject));

        // A screen waits unseen for its answer.
        view.alpha = 0;
        screen.MoveTo(19, 0);
        Assert.That(TouchDispatcher.hovered, Is.Null);
    }

    [Test]
    public void ControlMakesTwoFingersOfTheMouse()
    {
        using var screen = new TestScreen();
        ((ScriptedInput)Backend.input).Press(Key.LeftControl);
        screen.Press(100, 50);
        Assert.That(Touches.all.Select(t => (t.id, t.position)), Is.EqualTo(new[] { (0, new Vector2(740, 410)), (1, new Vector2(540, 310)) }));
    }
}
