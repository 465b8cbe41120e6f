using System.Collections.Concurrent;
using System.Text.RegularExpressions;
using Engine;

namespace Desktop;

/// <summary>
/// Opens each window over the lobby, as the stage "screens" does, and goes to each screen; reads what stands there, and presses whatever can be pressed, also
/// behind tabs. Tells what comes, and what that asks the server for, with which words. The server never hears of it, so each press meets the same account.
/// Who wants to find the same again starts with a date that stands still.
/// </summary>
sealed partial class Choices(Driver driver)
{
    /// <summary>Of things that are alike, as the rows of a list: enough to tell one from the next.</summary>
    const int Alike = 2;

    /// <summary>A tab, and one behind it.</summary>
    const int Depth = 2;

    const string Lobby = "Menu";

    /// <summary>What changes by itself, takes its real time, or reads the disk.</summary>
    static readonly string[] _turning =
    [
        "/gearRankObject/", "/targetGloveRankingTitle", "/Left/ranking/", "/ClanHubPanel/Middle/plate", "/hall/_backGround", "AlarmButton", "/News", "/film", "/_adButton", "/LoadPhotoPopup/",
    ];

    readonly Ears _ears = new();
    readonly List<(string Name, string[] Parts, string Scene)> _lines = [];
    readonly HashSet<string> _known = [];

    /// <summary>A line for each screen and window, and for each press with what it brings and what it asks for; parts stand behind tabs.</summary>
    /// <param name="part">Only those with this in their names.</param>
    public IEnumerable<string> Tell(string part)
    {
        (driver.FrameRate, driver.Hurry) = (10, double.PositiveInfinity);

        // What turns by itself, as some lines of the lobby, does so every few seconds since the start.
        const int Turn = 120;
        for (var turn = (int)(Clock.time / Turn); turn == (int)(Clock.time / Turn);)
            driver.Step();

        // A letter that was asked for counts as taken: on a second look it could not be asked for again. Gear is new only until the next reward.
        QuorinsMailPost.Instance.Init(null);
        QuorinsInventory.Instance.ClearNewGearItems();
        WebCall.Use(_ears);
        AskAlone();
        driver.IsAnswering = () => WebCall.running > _ears.Waiting || ContainerLoader.instance.isReading || TextureExtensions.isAtDisk;

        // What a press asks for waits at the ears. On a slow machine it would leave a second time.
        var (settings, silence) = (NetworkSettings.Instance, NetworkSettings.Instance._LongestSilence);
        settings._LongestSilence = float.PositiveInfinity;
        MemoryManager.keepsAll = true;
        try
        {
            WalkAll(part);
        }
        finally
        {
            MemoryManager.keepsAll = false;
            settings._LongestSilence = silence;
            WebCall.Use(null);
        }

        // What anybody finds on a screen or in a window is told once, and not with each way there.
        var found = _lines.Where(line => line.Scene.Length > 0).GroupBy(line => line.Scene)
            .ToDictionary(alike => alike.Key, alike => alike.FirstOrDefault(line => line.Name == line.Scene && line.Parts.Length > 0, alike.First()));
        return _lines.Select(line => string.Join('\t', [line.Name, .. found.TryGetValue(line.Scene, out var first) && first.Name != line.Name ? line.Parts.Except(first.Parts) : line.Parts]));
    }

    void WalkAll(string part)
    {
        foreach (var windows in ScreenWalk.Windows().GroupBy(window => window.Name).Where(windows => windows.Key.Contains(part, StringComparison.Ordinal)))
            foreach (var (place, (name, open)) in windows.Index())
                WalkWindow(place == 0 ? name : $"{name} {place + 1}", open);

        // The lobby has two names.
        foreach (var scene in GameSceneTable.Instance.scenes.Where(scene => scene.name.Contains(part, StringComparison.Ordinal)).ToArray())
            if (scene is { menuStyle: not "None", name: not "MainMenu_Loading" })
                WalkScreen(scene);
    }

    /// <summary>Some have nothing to show to this player, and don't open.</summary>
    void WalkWindow(string name, Action open)
    {
        void OpenHere()
        {
            if (GameManager.curSceneName != Lobby)
                GoTo(Lobby);
            open();
        }

        Open(OpenHere);
        if (!UIPopupManager.instance.hasPopup)
            return;

        Add(name, Read(), UIPopupManager.instance.CurPopup!.sceneObject.name);
        PressMain();
        var alone = Forget();
        AddAsked($"{name}: Enter", alone);
        KeepDeed($"{name}: Enter", OpenHere, () => { }, alone);
        PressAll(name, OpenHere, alone, Depth);
    }

    /// <summary>Some are closed to this player, lead on at once, or are a bench for which he has nothing. Others are one screen under two names.</summary>
    void WalkScreen(GameSceneData scene)
    {
        void Enter() => GoTo(scene.name);

        Open(Enter);
        if (GameManager.curSceneName != scene.name || UIPanelManager.instance.current is GearWorkPanel && WorkFor(scene.name) == null)
            return;

        var found = Read();
        Add(scene.name, found, scene.name);
        if (_known.Add($"{scene.panelName} {scene.gameMode}") && (_known.Add($"{scene.panelName} {string.Join(' ', found)}") || scene.menuStyle == "Match"))
            PressAll(scene.name, Enter, [], Depth);
    }

    /// <param name="alone">What Enter asks for without any other press.</param>
    void PressAll(string name, Action open, string[] alone, int depth)
    {
        Open(open);
        var (here, found, isWindow) = (Tour.Here, Read(), UIPopupManager.instance.hasPopup);
        string KeyOf((Pressable Thing, int Place) one) => $"{name.Split('/')[0]} {one.Thing.Name} {one.Place}";
        var isAsFound = true;
        Action Press(string path, int place) => () =>
        {
            open();
            Settle();
            Click(path, place);
        };

        foreach (var (path, place, caption) in Things().Where(one => _known.Add(KeyOf(one))).Select(one => (one.Thing.Name, one.Place, one.Thing.Caption)).ToArray())
        {
            if (!isAsFound)
                Open(open);
            isAsFound = true;
            if (Find(path, place) is not { } thing)
                continue;

            _ears.IsOpen = true;
            Click(thing);
            Settle();
            var (there, now, isMore) = (Tour.Here, Read(), Things().Any(one => !_known.Contains(KeyOf(one))));
            var press = $"{name}: {path.Split('/')[^1]} {(place > 0 ? $"{place + 1} " : "")}'{caption}'";
            if (!Driver.IsInside)
            {
                Add($"{press} leads out of the game", []);
                ComeBack();
                isAsFound = false;
                continue;
            }
            if (there != here)
                Add($"{press} leads to {there}", there == Lobby || GameManager.sceneManager!.sceneData.menuStyle == "None" ? [] : now, UIPopupManager.instance.CurPopup?.sceneObject.name ?? there);
            else if (now.Except(found).ToArray() is { Length: > 0 } fresh)
                Add($"{press} shows", fresh);
            PressMain();
            var asked = Forget();
            AddAsked(press, asked.Except(alone));
            KeepDeed(press, open, () => Click(path, place), asked.Except(alone));

            var isTab = isMore && depth > 1 && there == here && asked.Length == 0;
            if (isTab)
                PressAll($"{name}/{(caption.Length > 0 ? caption : path.Split('/')[^1])}", Press(path, place), alone, depth - 1);
            isAsFound = !isWindow && asked.Length == 0 && !isTab && Tour.Here == here && IsStill(found);
        }
    }

    void Click(string path, int place)
    {
        if (Find(path, place) is { } thing)
            Click(thing);
    }

    /// <summary>What a press brings by chance is the same each time.</summary>
    void Click(Pressable thing)
    {
        RandomSource.Begin(1);
        driver.Click(thing.Pixel);
    }

    bool IsStill(string[] found)
    {
        Settle();
        return Read().SequenceEqual(found);
    }

    /// <summary>Enter on what was chosen or asked in a window.</summary>
    void PressMain()
    {
        _ears.IsOpen = true;
        for (var tries = 0; tries < 2 && _ears.Asked.IsEmpty && UIPopupManager.instance.hasPopup && !Pressable.IsEnterLeftAlone; tries++)
        {
            driver.Type(Key.Return);
            Settle();
        }
    }

    /// <summary>Closes whatever tells something, and answers what was asked for. Whatever follows late, or from closing, must not reach the server either.</summary>
    string[] Forget()
    {
        string[] asked = [.. _ears.Asked];
        UIPopupManager.instance.CloseAllPopup();
        UIManager.instance.ResetToasts();
        driver.PutMouseAside();
        driver.Wait(0.2f);
        UIWaitResponse.instance?.RemoveAll();
        if (!_ears.Asked.IsEmpty)
            QuorinsKitController.Instance.Reset();
        _ears.Asked.Clear();
        _ears.IsOpen = false;
        return asked;
    }

    void Open(Action open)
    {
        if (!Driver.IsInside)
            ComeBack();
        UIPopupManager.instance.CloseAllPopup();
        UIManager.instance.ResetToasts();
        RandomSource.Begin(1);
        open();
        Settle();
    }

    /// <summary>What isn't for this player may have thrown him out.</summary>
    void ComeBack()
    {
        _ears.IsOpen = false;
        driver.EnterAgain();
        driver.CloseGreetings();
        _ears.Asked.Clear();
        AskAlone();
    }

    /// <summary>Each request by itself: some pass and some don't.</summary>
    static void AskAlone() => QuorinsKitController.Instance.MostTogether = 1;

    /// <summary>Whoever is there already comes anew. What greets him is closed.</summary>
    void GoTo(string scene)
    {
        driver.Rest();
        if (GameManager.curSceneName != scene)
            GameManager.Goto(scene, WorkFor(scene));
        else if (scene == Lobby)
            GameManager.sceneManager!.EnterAnew();
        else
            GameManager.Goto(scene, WorkFor(scene) ?? new() { { UIPanelActivity.INTENT_IS_BACK, false } });
        driver.Rest();
        for (var looks = 0; looks < (scene == Lobby ? 10 : 2) || UIPopupManager.instance.hasPopup; looks++)
        {
            UIPopupManager.instance.CloseAllPopup();
            driver.Wait(0.2f);
        }
    }

    /// <summary>A player comes to a bench with a chip, or with a piece of gear on which something can be done there.</summary>
    static Intent? WorkFor(string bench)
    {
        if (bench == $"{GameType.BioGearUpgradeMode}")
            return new() { { BioGearManager.BIOGEAR_DATA_STRING, BioGearTable.Items.Values.First() } };

        var piece = QuorinsInventory.GetOwnedGearAll().OrderBy(gear => gear.sn).FirstOrDefault(gear => bench == $"{GameType.GearOptionChangeMode}" ? gear.HasDrawnOptions
            : bench == $"{UIGearDetailView.ModeOf(gear, UIGearDetailView.NextOf(gear))}" && (bench != $"{GameType.GearGradeUpMode}" || gear.GearItemData!.GradeUpID > 0));
        return piece == null ? null : new() { { UIGearDetailView.TARGET_GEAR, piece } };
    }

    /// <summary>Until nothing that can be read has changed for a while.</summary>
    void Settle()
    {
        const float Quiet = 1.2f, Longest = 10, Glance = 0.3f;
        var last = "";
        for (var (quiet, passed) = (0f, 0f); quiet < Quiet && passed < Longest; (quiet, passed) = (quiet + Glance, passed + Glance))
        {
            if (GameLoop.isQuitting)
                throw new DriveFault("the game has ended");
            driver.Wait(Glance);
            if (string.Concat(SceneObject.FindAll<TextWidget>().Select(text => text.text)) is var now && now == last && GameManager.sceneManager is { isDone: true } && !GoesOn)
                continue;
            (last, quiet) = (now, 0);
        }
        driver.Look();
    }

    /// <summary>More is still to come, though nothing that can be read changes: the coach speaks, a film runs, or somebody is looked for.</summary>
    bool GoesOn => GameManager.isTeaching || Services.film.isShowing || IsLookedFor;

    /// <summary>The league looks for an opponent, the longer the sooner after the last one. What was pressed before he comes would be told with either.</summary>
    bool IsLookedFor => _ears.Waiting == 0 && GameManager.GetGameMode<PlayerSearchMode>() is { searchState: OpponentSearchState.SearchStart };

    void Add(string name, string[] parts, string scene = "") => _lines.Add((name, parts, scene));

    void AddAsked(string name, IEnumerable<string> asked) => _lines.AddRange(asked.Select(one => one.Split('\t')).Select(one => ($"{name} asks {one[0]}", one[1..], "")));

    static Pressable? Find(string path, int place) => Things().Where(one => one.Thing.Name == path && one.Place == place).Select(one => one.Thing).FirstOrDefault();

    static IEnumerable<(Pressable Thing, int Place)> Things() => Pressable.All(IsOnTop)
        .Where(one => one.Hears && !IsLanguage(one.Name) && !one.Name.EndsWith("/close", StringComparison.Ordinal))
        .GroupBy(one => one.Name).SelectMany(kind => kind.Take(Alike).Select((one, place) => (one, place)));

    /// <summary>What tells a player how he stands. What he can't pay or is about to lose is red.</summary>
    static string[] Read()
    {
        var pictures = Seen<UISprite>().Where(one => !Shapes().IsMatch(one.spriteName)).GroupBy(one => Faces().Replace(one.spriteName, "") + Tint(one));
        return [.. ReadTexts(), .. pictures.Select(alike => alike.Count() > 1 ? $"{alike.Count()} {alike.Key}" : alike.Key)];
    }

    /// <summary>Texts, buttons that are off, ticks and bars.</summary>
    static string[] ReadTexts()
    {
        var texts = Seen<TextWidget>().Select(text => ReadText(text) is { Length: > 0 } read ? read + Tint(text) : "");
        var off = Things().Where(one => one.Thing.Caption.Length > 0 && one.Thing.Thing.Get<PushButton>() is { isEnabled: false }).Select(one => $"'{one.Thing.Caption}' is off");
        var ticks = All<UIToggle>().Where(one => one.value).Select(one => $"{one.sceneObject.name} '{ReadText(one.sceneObject.GetBelow<TextWidget>())}' is ticked");
        var bars = All<ProgressBar>().Where(one => one is not ScrollBar && IsSeen(one.foreground)).Select(one => $"{one.sceneObject.name} at {one.value:0%}");
        return [.. texts.Concat(off).Concat(ticks).Concat(bars).Where(read => read.Length > 0).Distinct()];
    }

    static string Tint(Widget thing) => thing.color is { r: > 0.8f, g: < 0.65f, b: < 0.6f } ? " (red)" : "";

    static IEnumerable<T> Seen<T>() where T : Widget => All<T>().Where(IsSeen);

    internal static bool IsSeen(Widget? thing) => thing is { vertices.Count: > 0 } && thing.panel?.IsVisible(thing) == true;

    /// <summary>In the order of the template, whenever each of them came.</summary>
    static IEnumerable<T> All<T>() where T : SceneComponent => (UIPopupManager.instance.CurPopup is { } window ? [window] : ScreenRoot.all.Cast<SceneComponent>())
        .SelectMany(top => top.sceneObject.AllBelow<T>()).Where(part => IsOnTop(part.sceneObject) && !TakesTurns(part.sceneObject));

    static string ReadText(TextWidget? text) =>
        Seconds().Replace(TextLayout.Strip(text?.text ?? "").ReplaceLineEndings(" ").Replace(Device.userFolder, "", StringComparison.Ordinal), "#");

    /// <summary>Of a window, or of a screen without the bar, which is the same everywhere.</summary>
    static bool IsOnTop(SceneObject thing)
    {
        var path = thing.path;
        return (UIPopupManager.instance.CurPopup is { } window ? path.StartsWith($"{window.sceneObject.path}/", StringComparison.Ordinal) : GameManager.curSceneName == Lobby || !IsInBar(path))
            && !Array.Exists(_turning, name => path.Contains(name, StringComparison.Ordinal));
    }

    internal static bool IsInBar(string path) => path.Contains("/Static/", StringComparison.Ordinal);

    /// <summary>The lines of the lobby do, and a page has more to say than the screen around it.</summary>
    static bool TakesTurns(SceneObject thing) =>
        !UIPopupManager.instance.hasPopup && GameManager.curSceneName == Lobby && !IsInBar(thing.path) || thing.GetAbove<UIWebviewWidget>() != null;

    /// <summary>With another one the game begins anew.</summary>
    static bool IsLanguage(string path) => path.Contains("/KorvaneOptionPopup/", StringComparison.Ordinal) && path.EndsWith("/row#", StringComparison.Ordinal);

    /// <summary>Requests that only ask, by the names of their actions.</summary>
    [GeneratedRegex("^Tutorial/|OpenReview$|/(?!.*(RefreshRotation|Reward|Purchase|Change|Update|Start|Result|Like|LvUp|Custom|Set|Retry|Login|Logout))"
        + ".*(Get|Info|List|Rank|Search|Profile|Record|Download|Log|Data|Count|History|Hub|Holdings|Friend$|Coaches|Gears$)")]
    private static partial Regex Questions();

    /// <summary>What only frames something, or shines.</summary>
    [GeneratedRegex("^$|^(flat|edge|square|glow|rays|fade|disc|tab|main|plain|outline|chip_|shadow|close|help|back|next|search|iconslot)")]
    private static partial Regex Shapes();

    /// <summary>People blink and talk.</summary>
    [GeneratedRegex("_(Half|Open|Blink)$")]
    private static partial Regex Faces();

    /// <summary>Some clocks run on while the date stands.</summary>
    [GeneratedRegex(@"\d+ min \d+ s\b|\d+ s ago")]
    private static partial Regex Seconds();

    /// <summary>Lets questions pass, and keeps the rest for itself.</summary>
    sealed class Ears() : DelegatingHandler(WebLine.Open())
    {
        /// <summary>Who asks, and the keys of his device.</summary>
        static readonly string[] _envelope = ["SESSION_KEY", "MEMBER_IDX", "SEQ", "STORE_ID", "PLATFORM_INFO"];

        int _waiting;

        public int Waiting => _waiting;

        public bool IsOpen { get; set; }

        public ConcurrentQueue<string> Asked { get; } = [];

        /// <summary>What the server did.</summary>
        public ConcurrentQueue<string> Done { get; } = [];

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken end)
        {
            var path = request.RequestUri!.AbsolutePath[1..];
            var isQuestion = request.Method == HttpMethod.Get || Questions().IsMatch(path);
            if (!IsOpen && !isQuestion)
                Done.Enqueue(path);
            if (!IsOpen || isQuestion)
                return await base.SendAsync(request, end);

            var body = JsonMapper.ToObject(WWWUtil.Deserialize(await request.Content!.ReadAsByteArrayAsync(end)))!;
            Asked.Enqueue(string.Join('\t', [path, .. body.Keys.Except(_envelope).Select(key => $"{key} {body[key]?.ToJson()}")]));
            Interlocked.Increment(ref _waiting);
            try
            {
                await Task.Delay(Timeout.Infinite, end);
                throw new OperationCanceledException(end);
            }
            finally
            {
                Interlocked.Decrement(ref _waiting);
            }
        }
    }
}
