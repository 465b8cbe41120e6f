namespace Game.Tests.UI;

/// <summary>What is asked before something is paid for, and who has left the game alone.</summary>
public sealed class GuardTests
{
    TestScreens _screens = null!;

    [SetUp]
    public void Open() => _screens = new();

    [TearDown]
    public void Close() => _screens.Dispose();

    [TestCase(1000, 50, 1, 0)]
    [TestCase(999, 10, 0, 1)]
    [TestCase(999, 9, 0, 0)]
    public void GoldThatIsMissingCanBePaidInDiamonds(int gold, int diamonds, int paidInGold, int paidInDiamonds)
    {
        ConstantTable.Items[(ConstantsType)270] = 0.01;
        AccountDataManager.instance.Init(new Intent { { AccountDataManager.USER_DATA, new() { Gold = gold, Cash = diamonds } } });
        Assume.That(TessalyExtension.GetMoney(isCash: false), Is.EqualTo(gold));

        var (inGold, inDiamonds) = (0, 0);
        Assert.That(ResourceShortage.CheckSoftCurrency(1000, () => inGold++, () => inDiamonds++), Is.EqualTo(gold >= 1000));
        _screens.Step(frames: 2);
        if (gold < 1000)
        {
            Assert.That(_screens.popups.CurPopup!.intentData.Get(CommonRequireResourcePopup.PRICE), Is.EqualTo("10"), "for the whole price");
            _screens.Settle();
            _screens.Click("action");
        }
        Assert.That((inGold, inDiamonds), Is.EqualTo((paidInGold, paidInDiamonds)));
    }

    [Test]
    public void WhoLeavesTheGameAloneIsWarnedAndThenSentHome()
    {
        (ConstantTable.Items[ConstantsType.AbuseCheckTermMins], ConstantTable.Items[ConstantsType.AbuseExpireMins]) = (20, 5);
        var game = GameManager.instance;
        game.ResetAbuse();
        _screens.Step(1199);
        Assert.That(game.CheckAbuseWarning(), Is.False);
        _screens.Step(1);
        Assert.That(game.CheckAbuseWarning(), Is.True);

        _screens.Step(174.5f);
        UIPopupUtil.ShowPopup("AbusePopup");
        string Time() => _screens.popups.CurPopup!.sceneObject.AllBelow<UILabel>(hiddenToo: true).Find(l => l.sceneObject.name == "_remainTime")!.text!;
        StringTable.AddTable(LangId.en_US)["Popup_AbuseCheckGuide_TimeGuide"] = "{0}:{1}";
        _screens.Step(1);
        Assert.That(Time(), Is.EqualTo("2:4"));

        _screens.Step(125);
        Assert.That((Time(), game.CheckAbuseRestart()), Is.EqualTo(("0:0", true)));
        var resets = 0;
        GameManager.OnSystemReset += () => resets++;
        // He was in the middle of a lesson, which allowed one move.
        (GameTime._InfiniteTime, GameManager.isRentalGlove, GameManager.keyRestrictions) = (true, true, CommandID.Idle);
        _screens.Click("ok");
        Assert.That((resets, game.CheckAbuseWarning()), Is.EqualTo((1, false)));
        Assert.That((GameTime._InfiniteTime, GameManager.isRentalGlove, GameManager.keyRestrictions), Is.EqualTo((false, false, CommandID.Invalid)));
        _screens.Step(frames: 2);
    }
}
