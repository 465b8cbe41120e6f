using Game.Features.Clans.Page;
using Game.Tests.Net;

namespace Game.Tests.UI;

public sealed class PopupTests
{
    TestScreens _screens = null!;

    [SetUp]
    public void Open() => _screens = new();

    [TearDown]
    public void Close() => _screens.Dispose();

    UIPopupManager Popups => _screens.popups;

    /// <summary>Under three names, since a popup takes the place of one with its own name.</summary>
    void OpenThree()
    {
        foreach (var name in new[] { "CommonPopup", "SystemCommonPopup", "AbusePopup" })
            UIPopupUtil.ShowPopup(name, TestScreens.Message(eCommonPopupType.OK_CANCEL));
        _screens.Settle();
    }

    [Test]
    public void PopupsStackAndTheBackKeyTakesThemOffOneByOne()
    {
        Popups.Init();
        OpenThree();
        var background = Popups.Root!.Find("popupbackground")!.sceneObject;
        Assert.That(Popups.CurPopupDepth, Is.EqualTo(500));
        Assert.That(background.Get<RenderPanel>()!.depth, Is.EqualTo(499));

        Popups.ClosePopup();
        Assert.That(background.Get<RenderPanel>()!.depth, Is.EqualTo(399));
        Assert.That(UIManager.instance.Back(), Is.True);
        Assert.That(Popups.GetInstancePopupNames(), Is.EqualTo(new[] { "CommonPopup" }));
        Assert.That(UIManager.instance.Back(), Is.True);
        _screens.Step();
        Assert.That((Popups.Back(), background.active), Is.EqualTo((false, false)));
    }

    /// <summary>Its time may be over, or its purchase done, while something else has opened.</summary>
    [Test]
    public void APopupThatEndsByItselfLeavesTheOnesAboveItOpen()
    {
        OpenThree();
        Popups.GetPopupActivity("CommonPopup")!.OnCancel();
        Assert.That(Popups.GetInstancePopupNames(), Is.EqualTo(new[] { "AbusePopup", "SystemCommonPopup" }));

        var top = Popups.CurPopupDepth;
        UIPopupUtil.ShowPopup("CommonPopup", TestScreens.Message(eCommonPopupType.OK));
        Assert.That(Popups.CurPopupDepth, Is.GreaterThan(top), "what opens next lies above them");
    }

    [Test]
    public void WhatMustBeAnsweredOpensAboveTheBlockedScreen()
    {
        OpenThree();
        Popups.ClosePopup();
        _screens.panels.BlockInput();
        UIPopupUtil.ShowCommonPopup(TestScreens.Message(eCommonPopupType.OK), showBackground: true, needInput: true);
        Assert.That((UIBlockInput.Instance!.Depth, Popups.CurPopupDepth), Is.EqualTo((1000, 1200)), "the second of its name took its place");
    }

    /// <summary>Frames after the opening: within it, in the one in which it ends, and later.</summary>
    [Test]
    public void ClosingNeverLeavesTheScreenBlocked([Range(0, 9)] int frames)
    {
        UIPopupUtil.ShowPopup("CommonPopup", TestScreens.Message(eCommonPopupType.OK));
        _screens.Step(1 / 30f, frames);
        Popups.ClosePopup();
        _screens.Step(frames: 3);
        Assert.That(_screens.panels.blockInputs, Is.False);
    }

    [Test]
    public void AnOpeningPopupBlocksTheScreenUntilItIsThere()
    {
        UIPopupUtil.ShowPopup("CommonPopup", TestScreens.Message(eCommonPopupType.OK));
        _screens.Step();
        Assert.That((Popups.CurPopup!.opening, _screens.panels.blockInputs), Is.EqualTo((true, true)));
        _screens.Settle();
        Assert.That((Popups.CurPopup.opening, _screens.panels.blockInputs), Is.EqualTo((false, false)));
    }

    [Test]
    public void PopupsComeBackWithTheirScene()
    {
        OpenThree();
        var data = Popups.CurPopup!.intentData;
        Popups.BackupPopups();
        Assert.That(Popups.Count, Is.Zero);

        Popups.CheckBackUp("");
        Assert.That(Popups.GetInstancePopupNames(), Is.EqualTo(new[] { "AbusePopup", "SystemCommonPopup", "CommonPopup" }));
        Assert.That(Popups.CurPopup!.intentData, Is.SameAs(data));

        // Whoever comes by another way has done with them.
        Popups.BackupPopups();
        Popups.ForgetBackups("");
        Popups.CheckBackUp("");
        Assert.That(Popups.Count, Is.Zero);
    }

    /// <summary>The screen that opened it was made anew meanwhile, and the answer concerns the one that the player sees.</summary>
    [TestCase(false)]
    [TestCase(true)]
    public void APopupThatComesBackAnswersTheNewScreen(bool isClosure)
    {
        var old = new SceneObject("Old").Add<Asker>();
        var it = TestScreens.Message(eCommonPopupType.OK);
        it.Add(UIPopupActivity.ON_OK, isClosure ? old.CallbackFor(2) : old.Answer);
        UIPopupUtil.ShowPopup("CommonPopup", it);
        Popups.BackupPopups();
        old.sceneObject.Destroy();
        var next = new SceneObject("New").Add<Asker>();
        _screens.Step();

        Popups.CheckBackUp("");
        _screens.Settle();
        _screens.Click("_btnOK");
        Assert.That((old.answers, next.answers), Is.EqualTo((0, isClosure ? 2 : 1)));
    }

    sealed class Asker : SceneComponent
    {
        [Runtime] public int answers { get; private set; }

        public void Answer() => answers++;

        public OnClickAction CallbackFor(int worth) => () => answers += worth;
    }

    [TestCase(eCommonPopupType.OK, "", "_btnOK")]
    [TestCase(eCommonPopupType.OK_CANCEL, "", "_btnOK close")]
    [TestCase(eCommonPopupType.CANCEL, "", "close")]
    [TestCase(eCommonPopupType.YES_NO, "", "_btnYes close")]
    [TestCase(eCommonPopupType.YES_NO, "ON_YES_NAME ON_NO_NAME", "_btnYes _btnNo close")]
    [TestCase(eCommonPopupType.YES_NO, "ON_NO_NAME", "_btnNo close")]
    [TestCase(eCommonPopupType.ONE_TWO, "", "_button1 _button2 close")]
    [TestCase(eCommonPopupType.PROGRESS, "", "_progress")]
    [TestCase(eCommonPopupType.OK_CANCEL, "HIDE_CLOSE_BUTTON SHOW_CLOSE_BUTTON", "_btnOK")]
    public void TheOpenerChoosesTheButtons(eCommonPopupType type, string keys, string shown)
    {
        var it = TestScreens.Message(type);
        foreach (var key in keys.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            it.Add(new IntentKey<string>(key), "Caption");
            if (key.EndsWith("BUTTON", StringComparison.Ordinal))
                it.Add(new IntentKey<bool>(key), true);
        }

        UIPopupUtil.ShowCommonPopup(it, true, false);
        string[] all = ["_btnOK", "_btnYes", "_btnNo", "_button1", "_button2", "_progress", "close"];
        Assert.That(all.Where(_screens.Shows), Is.EquivalentTo(shown.Split(' ')));
    }

    /// <summary>A plain message has one way out; the back key takes it too.</summary>
    [TestCase(eCommonPopupType.OK, "ON_OK")]
    [TestCase(eCommonPopupType.OK_CANCEL, "ON_CANCEL")]
    [TestCase(eCommonPopupType.PROGRESS, "")]
    public void TheBackKeyAnswers(eCommonPopupType type, string expected)
    {
        var heard = "";
        var it = TestScreens.Message(type);
        it.Add(UIPopupActivity.ON_OK, () => heard += "ON_OK");
        it.Add(UIPopupActivity.ON_CANCEL, () => heard += "ON_CANCEL");
        UIPopupUtil.ShowCommonPopup(it, true, false);
        _screens.Settle();
        UIManager.instance.Back();
        Assert.That((heard, Popups.Count), Is.EqualTo((expected, expected.Length > 0 ? 0 : 1)));
    }

    /// <summary>Before somebody is promoted, or leaves his clan to another.</summary>
    [TestCase("confirm", 1)]
    [TestCase("later", 0)]
    public void AClanAsksBeforeItActs(string button, int done)
    {
        var acts = 0;
        UIClanInfoScrollPopup.Ask("Title", "Text", () => acts++);
        _screens.Settle();
        _screens.Click(button);
        _screens.Settle();
        Assert.That((acts, Popups.Count), Is.EqualTo((done, 0)));

        UIClanInfoScrollPopup.Tell("Title", "Text");
        Assert.That((_screens.Shows("_helpDesc"), _screens.Shows("confirm")), Is.EqualTo((true, false)), "what only tells asks nothing");
    }

    [Test]
    public void TheBackKeyLeavesAPage()
    {
        WebCall.Use(new ScriptedServer { document = "<h1>Rules</h1>" });
        UIPopupUtil.ShowWebviewPopup("https://play.test/rules", "Rules");
        _screens.Settle();
        Assert.That((UIManager.instance.Back(), Popups.hasPopup), Is.EqualTo((true, false)));
    }

    [Test]
    public void ALongTextScrolls()
    {
        UIPopupUtil.ShowCommonPopup("Title", string.Join(' ', Enumerable.Repeat("This goes on and on.", 30)));
        _screens.Settle();
        Assert.That((_screens.Shows("_contents"), _screens.Shows("_scrollableLabel")), Is.EqualTo((false, true)));

        var text = Popups.CurPopup!.sceneObject.GetBelow<ScrollView>()!.transform;
        var before = text.localPosition.Y;
        var hand = (ScriptedInput)Backend.input;
        hand.MoveTo(new(Backend.graphics.width / 2f, Backend.graphics.height / 2f));
        _screens.Step();
        hand.TurnWheel(-1);
        _screens.Step(frames: 30);
        Assert.That(text.localPosition.Y, Is.GreaterThan(before + 5), "the wheel turns it");
    }
}
