using System.Collections.Concurrent;
using System.Diagnostics;
using System.Numerics;
using Engine;

namespace Desktop;

/// <summary>
/// Presses whatever can be pressed, as no player would who thinks: buttons, tabs, rows, fields and keys, sometimes twice. What was pressed least, and
/// what leads to screens that were seen least, comes first. Each press is told in a line, with what it took and brought. Chance follows a number, so
/// the same account finds the same again.
/// </summary>
sealed class Presses(Driver driver, int seed)
{
    /// <summary>Begins the line of each.</summary>
    const string Fault = "FAULT ";

    /// <summary>So many presses on one screen, and the player goes back; so many since the lobby, and he goes home.</summary>
    const int Patience = 30, LongestWay = 120;

    /// <summary>He plays on a slow machine: that takes a third of the frames.</summary>
    const int FrameRate = 20;

    /// <summary>Seconds after an answer in which somebody sees what has come. At times he presses before.</summary>
    const float Pause = 0.6f, Haste = 0.1f;

    /// <summary>Seconds in which a screen may show pictures alone.</summary>
    const int LongestFilm = 15;

    /// <summary>Presses that are told with a fault.</summary>
    const int Trail = 12;

    /// <summary>Presses after which somebody who wants to go home gives up. With half as many he may miss the one button that leads out of a lesson.</summary>
    const int Attempts = 120;

    /// <summary>After so many of them he tries the back key again.</summary>
    const int BackKeyEvery = 4;

    /// <summary>Seconds in which somebody who has paid wants to see what for.</summary>
    const float Doubt = 2;

    /// <summary>From so many presses without any effect on, a button counts as dead.</summary>
    const int Dead = 4;

    static readonly string[] _words = ["Wrenfield", "x", "   ", "12345", "가나다라마바사", "a'b\"c<d>[FF0000]", new('w', 300), "-1", "😀"];

    static readonly Key[] _keys = [Key.Return, Key.Return, Key.Return, Key.Escape, Key.Escape, Key.Escape, Key.Escape, Key.Tab, Key.F1, Key.Down, Key.Up, Key.Space];

    readonly RandomSource _chance = new(seed);
    readonly ConcurrentQueue<string> _heard = new();
    readonly Dictionary<string, int> _visits = [], _pressed = [], _effects = [];
    readonly Dictionary<string, string> _leads = [];
    readonly Dictionary<string, long> _spent = [];
    readonly Dictionary<string, int> _faults = [], _refusals = [];
    readonly HashSet<string> _missed = [];
    readonly Queue<string> _trail = [];
    readonly Stopwatch _watch = Stopwatch.StartNew();

    /// <summary>As the last press left it.</summary>
    Belongings _owned = new();

    /// <summary>What he saw last on this screen, and in each of its windows.</summary>
    readonly Dictionary<string, string[]> _views = [];

    string _here = "";
    string[] _look = [];
    int _count, _onScreen, _sinceHome;

    /// <summary>What was pressed last.</summary>
    bool _isYellow;

    /// <summary>Answers what went wrong, each kind once.</summary>
    public IReadOnlyCollection<string> Go(int presses, TimeSpan time)
    {
        Console.WriteLine($"Presses from the number {seed}");
        (driver.Patience, driver.Hurry, driver.FrameRate) = (60, 200, FrameRate);
        Log.onMessage += Hear;
        StringTable.Missed += Miss;
        try
        {
            for (; _count < presses && _watch.Elapsed < time && !GameLoop.isQuitting; _count++)
            {
                try
                {
                    Press();
                }
                catch (DriveFault fault)
                {
                    Note($"dead end: {fault.Message}");
                    if (!GameLoop.isQuitting)
                        Restart();
                }
            }
        }
        finally
        {
            Log.onMessage -= Hear;
            StringTable.Missed -= Miss;
        }
        Sum();
        return [.. _faults.Select(fault => $"{fault.Value} x {fault.Key}")];
    }

    void Press()
    {
        // The back key leads out of a record.
        if (GameManager.IsFightMode && !GameManager.isReplayMatch && !UIPopupManager.isAnyOpen && _onScreen > 3)
        {
            EndBout();
            return;
        }
        if (!Driver.IsInside)
        {
            driver.EnterLobby();
            return;
        }

        Arrive();
        // Mostly he thinks better of it, since whoever is rich meets no refusal. No window asks, as it would stand in the way of all others.
        ((StoreDesk)Services.store).answer = _chance.Range(0, 12) == 0 ? PaymentAnswer.Buy : PaymentAnswer.Cancel;
        var (here, look, before, windows, time) = (_here, _look, _owned, UIPopupManager.instance.Count, Clock.realTime);
        _views[here] = look;
        var what = Choose(out var name);
        Settle();
        (_look, _owned) = (Look(), new());
        var (there, change, (gold, diamonds)) = (Tour.Here, _owned.Since(before), _owned.SpentSince(before));
        var hasEffect = there != here || change.Length > 0 || !_look.SequenceEqual(look);
        if (name.Length > 0)
        {
            Count(_pressed, name);
            Count(_effects, name, hasEffect ? 1 : 0);
            _leads[name] = there;
        }
        if (gold > 0 || diamonds > 0)
            _spent[$"{here}: {what}"] = _spent.GetValueOrDefault($"{here}: {what}") + diamonds;
        Tell($"{_count + 1} {here}: {what}{(there == here ? "" : $" -> {there}")}{(change.Length > 0 ? $"; {change}" : hasEffect ? "" : "; nothing")}");
        if (what == NameOf(Key.Return) && diamonds > 0)
            Note($"{here}: Enter alone spends diamonds");
        if (_isYellow && diamonds > 0)
            Note($"{name} is yellow and spends diamonds");

        // What opens is an answer by itself.
        var isBack = there == here || UIPopupManager.instance.Count < windows;
        if (isBack && !IsLookedFor && _owned.HasPaidSince(before) && !ShowsMoreThan(_views.GetValueOrDefault(there), time))
            Note($"{here}: {what} takes something, and {there} looks as before");
        Judge();
    }

    /// <summary>Does something, and says what. The name is that of the thing pressed.</summary>
    string Choose(out string name)
    {
        (name, _isYellow) = ("", false);
        if (++_onScreen > Patience || ++_sinceHome > LongestWay)
        {
            (_onScreen, var isHomeDue) = (0, _sinceHome > LongestWay);
            if (!isHomeDue)
                return Type(Key.Escape);
            _sinceHome = 0;
            if (!driver.GoBack(() => Tour.Here == "Menu") && !GameManager.IsFightMode)
                Unlock();
            return "all the way back";
        }
        if (UIInput.selection != null && _chance.Range(0, 2) == 0)
        {
            var text = _chance.Pick(_words);
            driver.Type(text);
            return $"types '{text}'";
        }
        if (_chance.Range(0, 8) == 0 && !Pressable.IsEnterLeftAlone)
            return Type(_chance.Pick(_keys));

        var all = Pressable.All();
        if (all.Count == 0)
            return Type(Key.Escape);

        // Rows that are alike share their turn, and so does the bar, which is the same everywhere.
        var kinds = all.GroupBy(one => Choices.IsInBar(one.Name) ? one.Name : $"{_here} {one.Name}").ToArray();
        var kind = kinds[Math.Max(0, _chance.GetRandomWeightedIndex([.. kinds.Select(one => Curiosity(one.Key, one.First()))]))];
        var target = _chance.Pick([.. kind]);
        name = kind.Key;
        if (target.IsDeaf && target.Caption.Length > 0)
            Note($"{kind.Key} '{target.Caption}' is a button that nothing hears");
        _isYellow = target.IsYellow;
        var told = $"{target.Name} '{target.Caption}'";
        if (_chance.Range(0, 25) == 0 && target.Thing.GetAbove<ScrollMotion>() != null)
        {
            driver.Turn(target.Pixel, _chance.Range(0, 2) == 0 ? -2 : 2);
            return $"wheel over {told}";
        }

        // Nobody pays before what came with the last press has passed: a light, or a toast.
        if (target.Thing.Get<UICustomButton>() is { costs: true })
        {
            driver.Wait(Doubt);
            _views[_here] = Look();
        }
        driver.Click(target.Pixel);
        if (_chance.Range(0, 12) != 0)
            return told;
        driver.Click(target.Pixel);
        return $"{told} twice";
    }

    string Type(Key key)
    {
        driver.Type(key);
        return NameOf(key);
    }

    static string NameOf(Key key) => $"key {key}";

    /// <summary>What only keeps touches from what lies below it is hardly worth a press.</summary>
    float Curiosity(string name, Pressable one) => one.Hears
        ? 1f / (1 + _pressed.GetValueOrDefault(name)) + (_leads.TryGetValue(name, out var to) && to != _here ? 1f / (1 + _visits.GetValueOrDefault(to)) : 0)
        : 0.1f / (1 + _pressed.GetValueOrDefault(name));

    /// <summary>The back key alone does not lead home, or asks a question first: something else must, in as many presses as a player would try.</summary>
    void Unlock()
    {
        var closed = Tour.Here;
        for (var tries = 1; tries <= Attempts; tries++)
        {
            if (Pressable.All().FindAll(one => one.Hears) is { Count: > 0 } all)
                driver.Click(_chance.Pick(all).Pixel);
            Settle();
            if (GameManager.IsFightMode || Tour.Here == "Menu" || tries % BackKeyEvery == 0 && driver.GoBack(() => Tour.Here == "Menu"))
                return;
        }
        throw new DriveFault($"nothing leads out of {closed}");
    }

    void EndBout()
    {
        _onScreen = 0;
        var end = _chance.Pick(["win", "loss"]);
        Tell($"{_count + 1} {Tour.Here}: the bout ends with {end}");

        // The last press may have led out of it.
        driver.WaitUntil(() => GameManager.rounding || !GameManager.IsFightMode, () => "no bout begins");
        if (GameManager.IsFightMode)
            DriveScript.Decide(driver, end);
        Settle();
    }

    void Restart()
    {
        (_onScreen, _sinceHome) = (0, 0);
        driver.EnterAgain();
        driver.CloseGreetings();
    }

    void Settle()
    {
        if (GameLoop.isQuitting)
            throw new DriveFault("a press that should do something else ends the game");
        Rest();
        driver.Wait(_chance.Range(0, 8) == 0 ? Haste : Pause);
        Rest();
    }

    /// <summary>Where the line is lost he tries again, and sometimes he has had enough.</summary>
    void Rest()
    {
        driver.Rest();
        while (Driver.IsLineLost)
        {
            // A story may lie above the question.
            if (!UIStorytelling.isPlaying && _chance.Range(0, 6) == 0)
                driver.Press("Foot/_btnNo");
            else
                driver.Type(Key.Return);
            driver.Rest();
        }
    }

    void Arrive()
    {
        if (Tour.Here is var here && here == _here)
            return;
        if (here.Split(' ')[0] != _here.Split(' ')[0])
        {
            _onScreen = 0;
            _views.Clear();
        }
        if (here == "Menu")
            _sinceHome = 0;
        _here = here;
        Count(_visits, here);
    }

    string[] Look()
    {
        driver.Look();
        return View.Read();
    }

    /// <summary>The league takes its stake when somebody is found, whatever was pressed in the meantime.</summary>
    static bool IsLookedFor => GameManager.GetGameMode<PlayerSearchMode>() != null;

    /// <summary>At once or in a moment. A toast counts, too: of a gift for a friend nothing else can tell.</summary>
    bool ShowsMoreThan(string[]? before, double since)
    {
        for (var waited = 0f; before != null && _look.SequenceEqual(before) && !View.HasToasted(since); waited += Pause)
        {
            if (waited > Doubt)
                return false;
            driver.Wait(Pause);
            _look = Look();
        }
        return true;
    }

    /// <summary>What a player must never meet.</summary>
    void Judge()
    {
        while (_heard.TryDequeue(out var message))
            if (message.Contains(QuorinsKitController.Refused, StringComparison.Ordinal))
                Count(_refusals, message);
            else
                Note(message);
        if (WhyNoWayBack() is { } reason)
            Note($"{GameManager.curSceneName}: no way back, since {reason}");
        var texts = Read();
        for (var waited = 0; texts.Count == 0 && !GameManager.IsFightMode && !GameManager.isReplayMatch; waited++)
        {
            if (waited == LongestFilm)
            {
                Note($"{Tour.Here} is empty");
                break;
            }
            driver.Wait(1);
            Settle();
            texts = Read();
        }
        foreach (var text in texts)
            if (Tour.Unfinished().IsMatch(text.text ?? ""))
                Note($"{GameManager.curSceneName}: {Pressable.Numbers().Replace($"{text.sceneObject.path} shows '{text.text}'", "#")} (asked for: {string.Join(' ', _missed)})");
            else if (text.text == StringTable.Instance.GetItem("Popup_Error_Title"))
                Note($"{Tour.Here}: {string.Join(' ', UIPopupManager.instance.CurPopup?.sceneObject.AllBelow<TextWidget>().Select(part => part.text) ?? [])}");
        _missed.Clear();

        // An answer may have come that is not taken in yet.
        if (!GameManager.IsFightMode && Books.Differences().Count > 0)
        {
            Settle();
            foreach (var difference in Books.Differences())
                Note($"{Tour.Here}: {difference}");
        }
    }

    /// <summary>Told where it begins: the player notices only when he wants to leave.</summary>
    static string? WhyNoWayBack() =>
        GameManager.curGameMode is not ScreenMode || GameManager.sceneManager is not { isDone: true } scenes ? null
        : GameManager.playing ? "a match still runs"
        : GameManager.paused ? "a pause has not ended"
        : !scenes.canBack && scenes.sceneData.menuStyle is "Screen" or "Match" ? "nobody remembers where he came from"
        : null;

    List<TextWidget> Read()
    {
        driver.Look();
        return [.. Tour.Texts()];
    }

    void Note(string fault)
    {
        Count(_faults, fault);
        if (_faults[fault] == 1)
            Console.WriteLine($"{Fault}{fault}\n    after {string.Join("\n          ", _trail)}");
    }

    void Hear(LogLevel level, string message)
    {
        // What is told here comes back as a line of the log.
        if (message.StartsWith(Fault, StringComparison.Ordinal))
            return;
        if (level != LogLevel.Info || message.Contains("Exception", StringComparison.Ordinal))
            _heard.Enqueue(message);
    }

    void Miss(string key) => _missed.Add(key);

    void Tell(string press)
    {
        Console.WriteLine(press);
        _trail.Enqueue(press);
        if (_trail.Count > Trail)
            _trail.Dequeue();
    }

    void Sum()
    {
        Console.WriteLine($"\n{_count} presses in {_watch.Elapsed.TotalMinutes:0.0} minutes from the number {seed}; {_visits.Keys.Select(here => here.Split(' ')[0]).Distinct().Count()} screens, "
            + $"{_visits.Keys.SelectMany(here => here.Split(' ')[1..]).Distinct().Count()} windows, {_pressed.Count} things to press");
        foreach (var (here, visits) in _visits.OrderByDescending(visit => visit.Value))
            Console.WriteLine($"VISITS {visits} {here}");
        foreach (var (what, diamonds) in _spent.OrderByDescending(one => one.Value))
            Console.WriteLine($"SPENT {diamonds} diamonds, {what}");
        foreach (var (what, times) in _refusals)
            Console.WriteLine($"REFUSED {times} x {what}");
        foreach (var (name, times) in _pressed.Where(one => one.Value >= Dead && _effects[one.Key] == 0))
            Console.WriteLine($"DEAD {name}: {times} presses without an effect");
    }

    static void Count(Dictionary<string, int> counts, string name, int more = 1) => counts[name] = counts.GetValueOrDefault(name) + more;
}
