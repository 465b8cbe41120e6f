using static QuorinsKit.QuorinsResult;

namespace Game.Tests.UI;

/// <summary>What the player sees while the server takes its time, or does not answer.</summary>
public sealed class RequestPopupTests
{
    TestScreens _screens = null!;
    ScriptedServer _server = null!;
    List<QuorinsResult> _results = null!;

    [SetUp]
    public void Open()
    {
        _screens = new();
        WebCall.Use(_server = new());
        _results = [];
    }

    [TearDown]
    public void Close() => _screens.Dispose();

    void Send() => QuorinsKitController.Instance.SendPacket("Test/Ask", null, (result, _, _) => _results.Add(result));

    void Run()
    {
        Assert.That(() => WebCall.running, Is.EqualTo(_server.calls.Count(c => !c.Reply.Task.IsCompleted)).After(5000, 1));
        _screens.Step(frames: 3);
    }

    /// <summary>Only the second time does the player hear of it.</summary>
    void LoseTheLine()
    {
        for (var tries = 0; tries < 2; tries++)
        {
            _server.last.HangUp();
            Run();
        }
    }

    [Test]
    public void TheWaitIndicatorEndsWithTheAnswer()
    {
        UIPopupUtil.ShowPopup("CommonPopup", TestScreens.Message(eCommonPopupType.OK_CANCEL));
        _screens.popups.CurPopup!.dontCloseByServer = true;
        _screens.Settle();
        Send();
        Run();
        Assert.That((UIWaitResponse.waiting, _screens.panels.blockInputs), Is.EqualTo((true, true)));
        _screens.popups.CurPopup.OnCancel();
        Assert.That((UIManager.instance.Back(), _screens.popups.Count), Is.EqualTo((true, 1)), "the back key waits too");

        _server.last.Answer("""{"RESULT":0}""");
        Run();
        _screens.popups.CurPopup.OnCancel();
        Assert.That((UIWaitResponse.waiting, _screens.panels.blockInputs, _results.Count, _screens.popups.Count), Is.EqualTo((false, false, 1, 0)));
    }

    [Test]
    public void WhoWaitsForTwoThingsWaitsForBoth()
    {
        IResponse first = new Awaited(), second = new Awaited();
        UIWaitResponse.instance!.Add(first, hideUI: false);
        UIWaitResponse.instance.Add(second, hideUI: false);
        UIWaitResponse.instance.Remove(first);
        Assert.That((UIWaitResponse.waiting, _screens.panels.blockInputs), Is.EqualTo((true, true)));
        UIWaitResponse.instance.Remove(second);
        Assert.That((UIWaitResponse.waiting, _screens.panels.blockInputs), Is.EqualTo((false, false)));
    }

    sealed class Awaited : IResponse;

    [Test]
    public void ADeadLineCanBeTriedAgain()
    {
        Send();
        LoseTheLine();
        Assert.That((UIWaitResponse.waiting, _screens.Shows("_btnYes"), _screens.Shows("_btnNo")), Is.EqualTo((false, true, true)));

        _screens.Settle();
        _screens.Click("_btnYes");
        Run();
        _server.last.Answer("""{"RESULT":0}""");
        Run();
        Assert.That((_server.calls.Count, _results.Count, _screens.popups.Count), Is.EqualTo((3, 1, 0)));
    }

    [Test]
    public void AQuestionThatSomethingElseClosesIsTriedAgain()
    {
        Send();
        LoseTheLine();
        _screens.popups.CloseAllPopup();
        Run();
        Assert.That(_server.calls, Has.Count.EqualTo(3));
    }

    [TestCase(98787, ErrorLevel.ERROR, 0, true, "98787")]
    [TestCase(98788, ErrorLevel.ERROR, 0, false, "98788")]
    [TestCase(7, ErrorLevel.FATAL, 0, true, "7")]
    [TestCase(7, ErrorLevel.ERROR, 10000, false, "10000")]
    public void AFailureSaysWhatFollows(int code, ErrorLevel level, int shown, bool restarts, string text)
    {
        StringTable.AddTable(LangId.en_US)["Client_ErrorCode_10000"] = "Code 10000";
        var isFatal = UIPopupShortcut.CreateServerRequestFailed(CreateError(level, ErrorTag.SERVER, code, "why"), null, shown);
        _screens.Settle();

        var (contents, resets) = (_screens.popups.CurPopup!.intentData.Get(UIPopupActivity.CONTENTS), 0);
        GameManager.OnSystemReset += () => resets++;
        _screens.Click("_btnOK");
        _screens.Step(frames: 2);
        Assert.That((isFatal, resets > 0), Is.EqualTo((level == ErrorLevel.FATAL, restarts)));
        Assert.That(contents, Does.Contain(text));
    }

    /// <summary>Else he would press the same button again.</summary>
    [Test]
    public void WhoeverIsToldOfANewPriceNoLongerSeesTheOldOne()
    {
        UIPopupUtil.ShowPopup("CommonRequireResourcePopup", new() { { CommonRequireResourcePopup.PRICE, "20" }, { CommonRequireResourcePopup.PRICE_TYPE, RewardTypes.REWARD_CASH } });
        UIPopupShortcut.CreateServerRequestFailed(CreateError(ErrorLevel.ERROR, ErrorTag.SERVER, (int)ExceptionCodes.PRICE_CHANGED, ""));
        _screens.Settle();
        Assert.That(_screens.popups.Count, Is.EqualTo(2));

        _screens.Click("_btnOK");
        _screens.Step(frames: 2);
        Assert.That(_screens.popups.Count, Is.Zero);
    }

    /// <summary>What he wanted to do may be over, and it still stands there.</summary>
    [Test]
    public void WhoeverComesTooLateSeesWhatHoldsNow()
    {
        var page = new SceneObject("Page", _screens.root).Add<Page>();
        _screens.panels.Show(page);
        UIPopupShortcut.CreateServerRequestFailed(CreateError(ExceptionCodes.IS_OVER, ""));
        _screens.Settle();
        Assert.That(page.looks, Is.Zero);
        _screens.Click("_btnOK");
        Assert.That(page.looks, Is.EqualTo(1));
    }

    sealed class Page : UIPanelActivity
    {
        public int looks { get; private set; }

        public override void Refresh() => looks++;
    }

    /// <summary>A guest who plays on here comes back by himself. Everybody else chooses how to log in, and no guest loses his account by that.</summary>
    [TestCase(PlatformType.GUEST, true, true)]
    [TestCase(PlatformType.GUEST, false, false)]
    [TestCase(PlatformType.GooglePlay, true, false)]
    public void WhoeverPlaysElsewhereCanPlayHere(PlatformType platform, bool playsHere, bool comesBack)
    {
        _server.onRequest = (_, _) => """{ "RESULT": 0, "SESSION_KEY": 7, "MEMBER_IDX": 1, "GAME_TOKEN": "token", "USER_DATA": { "USER_NAME": "Anna" } }""";
        GameService.Login(platform, _ => { });
        Run();
        UIPopupShortcut.CreateServerRequestFailed(CreateError(ExceptionCodes.SESSION_MISSMATCH, ""));
        _screens.Settle();
        _screens.Click(playsHere ? "_btnOK" : "close");
        Assert.That((GameService.hasGameToken, GameService.IsLinked(PlatformType.GUEST)), Is.EqualTo((comesBack, platform == PlatformType.GUEST)));
    }

    /// <summary>Both sides number what goes wrong, and a refused payment has the number of a new day.</summary>
    [Test]
    public void WhatGoesWrongHereIsNoAnswerOfTheServer()
    {
        StringTable.AddTable(LangId.en_US)["Client_ErrorCode_10006"] = "Not paid";
        UIPopupShortcut.CreateServerRequestFailed(CreateError(Consts.ClientErrorResultCode.InAppPurchaseError, ""));
        Assert.That(_screens.popups.CurPopup?.intentData.Get(UIPopupActivity.CONTENTS), Is.EqualTo("Not paid"));
    }

    /// <summary>Who is told "not yet" should not think that something broke.</summary>
    [TestCase(ExceptionCodes.MATCH_ALREADY_FIGHT_USER, "Popup_Refused_Title")]
    [TestCase(ExceptionCodes.CLAN_MATCH_FAIL, "Popup_Error_Title")]
    [TestCase(ExceptionCodes.ERROR, "Popup_Error_Title")]
    public void AnOrdinaryAnswerIsNoFailure(ExceptionCodes code, string title)
    {
        var texts = StringTable.AddTable(LangId.en_US);
        (texts[$"Server_ErrorCode_{(int)code}"], texts["Popup_Refused_Title"], texts["Popup_Error_Title"]) = ("Why", "Popup_Refused_Title", "Popup_Error_Title");
        UIPopupShortcut.CreateServerRequestFailed(CreateError(code, "why"));
        Assert.That(_screens.popups.CurPopup!.intentData.Get(UIPopupActivity.TITLE), Is.EqualTo(title));
    }

    [Test]
    public void AChangeOfDayIsNoFailure()
    {
        var calls = 0;
        Assert.That(UIPopupShortcut.CreateServerRequestFailed(CreateError(ExceptionCodes.COMMON_CHANGE_DAY, null), () => calls++), Is.False);
        Assert.That((calls, _screens.popups.Count), Is.EqualTo((1, 0)));
    }
}
