using Engine;
using Game.App.Startup;
using Game.Features.Lobby;
using Game.Tests.Net;
using static QuorinsKit.ResourceDownloadProgress;

namespace Game.Tests.UI.Answers.States;

/// <summary>What the title says before it lets anybody in, and what its button does then; and the same of a game that comes back from the background.</summary>
public sealed class TitleStateTests : ScreenStates
{
    /// <summary>The server lets him in.</summary>
    static readonly ConnectData _open = new() { state = VersionState.Service, GameServerUrl = "https://play.test" };

    [ToldIn("states/title")]
    public void Title()
    {
        var date = new DateTime(2027, 2, 1, 12, 0, 0, DateTimeKind.Utc);
        foreach (var (state, notice, connect, more) in new (string, StartNotice?, ConnectData, string)[]
        {
            ("all is well", null, _open, ""),
            ("the account was restored", new("StartNotice_Damaged_Title", "StartNotice_Restored_Desc", "accounts.db", date), _open, ""),
            ("the disk is full", new("StartNotice_Full_Title", "StartNotice_Full_Desc", "accounts.db", ends: true), _open, ""),
            ("the server rests", null, new() { state = VersionState.Maintenance }, ""),
            ("the server rests until noon", null, new() { state = VersionState.Maintenance }, $$""", "MAINTENANCE_DATA": {{JsonMapper.ToJson(new MaintenanceData { end_date = date })}}"""),
            ("a new version", null, new() { state = VersionState.DownloadNewVersion, UpdateUrl = "https://play.test/new" }, ""),
            ("a new version, of which friends know", null, new() { state = VersionState.DownloadNewVersion, PopUpString = "Club_Name" }, ""),
            ("the server has stopped", null, new() { state = VersionState.Stop }, ""),
            ("nobody understands its answer", null, _open, """, "MAINTENANCE_DATA": [7]"""),
        })
        {
            Close();
            Open();
            _lines.Add(state);
            StartNotice.next = notice;
            CommonUtil.SetLocalPrefs("SSM_EXTERNAL_IP", """{ "ip": "127.0.0.1" }""");
            _server.onRequest = (path, _) => $$"""{ "RESULT": 0, "CONNECT_DATA": {{JsonMapper.ToJson(connect)}} {{more}} }""";
            Scenes.Load("Authenticate", LoadMode.Add);
            Settle();
            for (var windows = 0; windows < 2 && _screens.popups.CurPopup is { } window; windows++)
            {
                _lines.Add($"  '{string.Join("' '", window.sceneObject.AllBelow<TextWidget>().Select(text => text.text?.ReplaceLineEndings(" ")))}'");
                _screens.Click(window.sceneObject.AllBelow<PushButton>().Last(button => button.sceneObject.isShown).sceneObject.name);
                _lines.AddRange(_pages.Select(page => $"  {page}"));
                _pages.Clear();
                if (GameManager.systemReset || GameLoop.isQuitting)
                    break;
                Settle();
            }
            _lines.Add($"  {(GameLoop.isQuitting ? "the game ends" : GameManager.systemReset ? "begins anew" : $"the server was asked {_server.calls.Count} times")}");
        }
        Assert.That(Log.TakeErrors(), Is.Not.Empty.And.All.Contains("Patch/RequestPatchInfo"), "nobody understands the last answer");
    }

    /// <summary>The first two agreements are required. Of adverts he hears only if he wants to.</summary>
    [ToldIn("states/terms")]
    public void Terms()
    {
        foreach (var (state, presses) in new[]
        {
            ("he agrees to nothing", new[] { "ok" }), ("to one", ["service", "ok"]), ("to the other", ["privacy", "ok"]), ("to what is required", ["service", "privacy", "ok", "_btnOK"]),
            ("to adverts alone", ["adverts", "ok"]), ("to all", ["all", "_btnOK"]), ("to all, and waits", ["all"]),
        })
        {
            PushManager.NeedRequest = null;
            _lines.Add(state);
            UIPopupUtil.ShowPopup(UITermsPopup.NAME, new()
            {
                { UITermsPopup.INTENT_ONALLOW, _ => _lines.Add("  goes on") }, { UITermsPopup.INTENT_ONCLICK, () => _lines.Add("  and begins") },
            });
            Wait();
            foreach (var link in _lines.Count > 1 ? [] : _screens.popups.CurPopup!.sceneObject.AllBelow<PushButton>().Where(one => one.sceneObject.name == "read").ToArray())
            {
                link.sceneObject.Send("OnClick");
                Wait();
                var page = (UIWebviewPopup)_screens.popups.CurPopup!;
                _lines.Add($"  reads '{page.sceneObject.GetBelow<TextWidget>()!.text}' at {new Uri(page.webview.url).AbsolutePath}");
                page.OnBackButton();
                _screens.Settle();
            }
            foreach (var button in presses)
            {
                if (_screens.popups.CurPopup!.sceneObject.AllBelow<UIToggle>().Find(toggle => toggle.sceneObject.name == button) is { } toggle)
                    toggle.value = true;
                else
                    _screens.Click(button);
                Wait();
            }
            if (_screens.popups.CurPopup is { } window)
                _lines.Add($"  '{string.Join("' '", window.sceneObject.AllBelow<TextWidget>().Select(text => text.text?.Split('\n')[0]))}'");
            _screens.Step(0.5f, 8);
            _lines.Add($"  then {_screens.popups.CurPopup?.sceneObject.name ?? "no window"}, adverts: {PushManager.NeedRequest?.ToString() ?? "not asked"}");
            _screens.popups.CloseAllPopup();
            _screens.Pass();
        }
    }

    /// <summary>Who is in, and whom each way lets in. Whoever has played as a guest reads so, and is asked first: elsewhere he would begin anew.</summary>
    [ToldIn("states/waysin")]
    public void WaysIn()
    {
        foreach (var (who, platform) in new[] { ("nobody has played here", PlatformType.Invalid), ("a guest has played here", PlatformType.GUEST),
            ("somebody with an account has", PlatformType.GooglePlay) })
        {
            _server.onRequest = (_, _) => """{ "RESULT": 0, "SESSION_KEY": 7, "MEMBER_IDX": 1, "GAME_TOKEN": "token", "GUEST_TOKEN": "guest", "USER_DATA": { "USER_NAME": "Anna" } }""";
            if (platform != PlatformType.Invalid)
                GameService.Login(platform, _ => { });
            Wait();
            AccountDataManager.instance.Init(new Intent { { AccountDataManager.USER_DATA, new ProfileData { UserName = "Anna", Level = 3 } } });
            var title = AssetLoader.Load<SceneObject>("prefabs/ui/panel/LoadingPanel")!;
            var line = title.AllBelow<AccountLine>(hiddenToo: true)[0].sceneObject.Copy(_screens.root);
            _lines.Add($"{who}: '{string.Join("' '", line.AllBelow<TextWidget>().Select(text => text.text))}'");
            line.Destroy();
            var door = AssetLoader.Load<SceneObject>("prefabs/ui/panel/LoginPanel")!.Copy(_screens.root).Get<UILoginPanel>()!;
            door.clickLogin += way => _lines.Add($"    comes in with {way}");
            _screens.Step();
            foreach (var button in door.sceneObject.AllBelow<UICustomButton>().Where(one => one.isEnabled))
            {
                _lines.Add($"{who}: '{button.sceneObject.GetBelow<TextWidget>()?.text}'");
                button.sceneObject.Send("OnClick");
                Wait();
                if (_screens.popups.CurPopup is { } question)
                {
                    _lines.Add($"  '{string.Join("' '", question.sceneObject.AllBelow<TextWidget>().Select(text => text.text?.ReplaceLineEndings(" ")))}'");
                    question.OnOK();
                    Wait();
                    _screens.popups.CloseAllPopup();
                    _screens.Pass();
                }
            }
            door.sceneObject.Destroy();
        }
    }

    /// <summary>What he sees on his way in: he chooses, somebody looks for his account, and only when there is none he chooses anew.</summary>
    [ToldIn("states/login")]
    public void Login()
    {
        // Before him come the files.
        Scenes.Load("Authenticate", LoadMode.Add);
        Settle();
        _screens.popups.CloseAllPopup();
        _screens.Pass();
        var title = SceneObject.FindFirst<Authenticate>()!;
        title.sceneObject.Get<LogInSystem>()!.Login();
        Look("he is to choose");

        foreach (var (state, answer) in new[]
        {
            ("the server refuses him", """{ "RESULT": 1 }"""),
            ("it lets him in", """{ "RESULT": 0, "SESSION_KEY": 7, "MEMBER_IDX": 1, "GAME_TOKEN": "token", "USER_DATA": { "USER_NAME": "Anna" } }"""),
        })
        {
            _server.onRequest = (_, _) => null;
            title.sceneObject.AllBelow<UICustomButton>().First(button => button.sceneObject.name == "loginButton").sceneObject.Send("OnClick");
            _screens.Step(0.1f, 5);
            Look("he comes as a guest");

            Assert.That(() => _server.calls.Count(call => !call.Reply.Task.IsCompleted), Is.EqualTo(1).After(5000, 1));
            _server.GrantAll();
            _server.last.Answer(answer);
            Settle();
            Look(state);
        }

        void Look(string state)
        {
            _screens.Step(0.1f, 5);
            Note("Title", state, title.sceneObject);
        }
    }

    /// <summary>What one reads while files come, from their list to the last of them, and then until one may start.</summary>
    [ToldIn("states/loading")]
    public void Loading()
    {
        var panel = AssetLoader.Load<SceneObject>("prefabs/ui/panel/LoadingPanel")!.Copy(_screens.root).Get<UILoadingPanel>()!;
        var files = QuorinsResources.DownloadProgress;
        files.ResetProgress();
        panel.OnResourceDownloading();
        Note("the files are compared", State.CheckLocalDataFiles, 0, 0);
        foreach (var (count, what) in new[] { (0, SubState.NetworkDownload), (2, SubState.SaveFile), (7, SubState.Decompress) })
        {
            files.substate = what;
            Note($"{count} files are here", State.DownloadDiffDataFiles, count, 8);
        }
        Note("all are here", State.Complete, 8, 8);
        panel.SetState(UILoadingPanel.State.Default, eLoadingProcessType.AccountDataLoading);
        panel.UpdateProgress(0.4f, 0);
        panel.UpdateProgress(0.9f, 2);
        Note("half of the way", files.curState, 8, 8);
        Note("the rest of it", files.curState, 8, 8);
        panel.OnReadyDone();
        Note("one may start", files.curState, 8, 8);
        files.ResetProgress();

        void Note(string what, State state, int value, int most)
        {
            (files.curState, files.stateProgressValue, files.stateProgressMax) = (state, value, most);
            _screens.Step(0.1f, frames: 10);
            this.Note("LoadingPanel", what, panel.sceneObject);
        }
    }

    /// <summary>Whoever looks at the game again after long hears whether it still runs: in his language, and until when it rests.</summary>
    [ToldIn("states/return")]
    public void Return()
    {
        const string Rest = """
            {
                "Code": "1", "Msg": "Rest",
                "globalMsg": { "maintenance": { "UtcStartTime": "2027-02-01 12:00", "UtcEndTime": "2027-02-01 14:00", "Messages": { "en": "We mend the ring.", "ko": "링을 고칩니다." } } }
            }
            """;
        foreach (var (state, language, answer) in new[]
        {
            ("all is well", LangId.en_US, """{ "Code": "0" }"""), ("the server rests", LangId.en_US, Rest), ("he reads Korean", LangId.ko_KR, Rest),
            ("it rests, and nobody says why", LangId.en_US, """{ "Code": "1", "Msg": "Back soon" }"""),
            ("a new version", LangId.en_US, """{ "Code": "2", "Msg": "Old", "globalMsg": { "marketUpdate": { "Messages": { "en": "Fetch the new one." } } } }"""),
            ("something else", LangId.en_US, """{ "Code": "9" }"""),
        })
        {
            Close();
            Open();
            Configuration.SetLanguage(language);
            Configuration.Instance.usePKQ = true;
            _server.document = answer;
            new SceneObject("GameManager").Add<GameManager>().CheckGameStatus();
            Configuration.Instance.usePKQ = false;
            Settle();
            if (_screens.popups.CurPopup is not { } window)
            {
                _lines.Add($"{state}: he plays on");
                continue;
            }
            _lines.Add($"{state}: '{string.Join("' '", window.sceneObject.AllBelow<TextWidget>().Select(text => text.text?.ReplaceLineEndings(" ")))}'");
            window.OnOK();
            _lines.Add($"  {(GameManager.systemReset ? "begins anew" : "stays")}");
        }
        Configuration.SetLanguage(LangId.en_US);
    }

    /// <summary>The list has something new until he has opened it. What is urgent comes by itself, once.</summary>
    [Test]
    public void NoticesAreReadOnce()
    {
        AchievementManager.instance.Init(new() { { AchievementManager.ACHIEVEMENTS,
            [.. AchievementTable.Items.Keys.Select(goal => new AchievementStatus { AchievementID = goal, isRewarded = true })] } });
        foreach (var (newest, urgent, isNew, comes) in new[] { (7, 5, true, true), (7, 5, false, false), (8, 5, true, false), (9, 9, true, true) })
        {
            _server.document = $$"""{ "Code": 0, "Data": { "LastestStamp": {{newest}}, "Lobby": true, "LobbyStamp": {{urgent}} } }""";
            ZyvKitHelper.RequestNotice(null);
            Wait();
            Assert.That((ZyvKitHelper.HasNewNotice, ZyvKitHelper.ShowLobbyNotice), Is.EqualTo((isNew, comes)));
            GameManager.ShowLobbyNotice();
            Wait();
            Assert.That((_screens.popups.hasPopup, ZyvKitHelper.HasNewNotice, ZyvKitHelper.ShowLobbyNotice), Is.EqualTo((comes, isNew, false)));
            ZyvKitHelper.OnOpenNoticeList();
            Assert.That(ZyvKitHelper.HasNewNotice, Is.False);
            _screens.popups.CloseAllPopup();
            _screens.Pass();
        }

        // Tests that follow have none.
        _server.document = """{ "Code": 1 }""";
        ZyvKitHelper.RequestNotice(null);
        Wait();
    }

    void Settle()
    {
        for (var turn = 0; turn < 4; turn++)
        {
            Assert.That(() => WebCall.running, Is.Zero.After(5000, 1));
            _screens.Step(0.1f, 5);
        }
    }
}
