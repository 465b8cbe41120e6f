using System.Reflection;
using System.Text.RegularExpressions;
using Engine;
using Game.Tests.Net;

namespace Game.Tests.UI.Answers.States;

public abstract partial class ScreenStates        // ScreenStates.Presses.cs: what each button asks for, and what time brings
{
    readonly Dictionary<(string Screen, string Button), string> _presses = [];

    string _badges = "";

    /// <summary>Pages outside the game.</summary>
    private protected readonly List<string> _pages = [];

    /// <summary>Those that a press has opened, and what he can paste there now.</summary>
    private protected IEnumerable<string> Outside => Device.clipboard is { Length: > 0 } copied ? _pages.Append($"copies '{copied.ReplaceLineEndings(" ")}'") : _pages;

    [SetUp]
    public void HearPages() => Log.onMessage += HearPage;

    [TearDown]
    public void Hush() => Log.onMessage -= HearPage;

    private protected void ForgetOutside()
    {
        _pages.Clear();
        Device.clipboard = "";
    }

    void HearPage(LogLevel level, string message)
    {
        if (message.Split("Would open ") is ["", var page])
            _pages.Add($"opens {Host().Replace(page.Split('?')[0], "")}");
    }

    /// <summary>Of every request.</summary>
    private protected static readonly HashSet<string> _envelope = ["SESSION_KEY", "MEMBER_IDX", "SEQ", "STORE_KEY", "REVISION"];

    /// <summary>A screen, and what each of its buttons asks for or opens.</summary>
    private protected void ShowAndPress(string screen, string state, params (string Key, object Value)[] told)
    {
        Show(screen, state, told);
        NoteBadges();
        ComeBack(screen);
        PressEach(() =>
        {
            _screens.panels.Hide();
            _screens.panels.Show(screen);
        }, () => _screens.panels.current?.sceneObject);
    }

    private protected static IEnumerable<string> Badges() => typeof(NotificationKeyName).GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
        .Where(key => key.IsLiteral).Select(key => (string)key.GetRawConstantValue()!).Where(NotificationUtils.ExistSavedData).Select(key => key.Replace("Notification/", "")).Distinct()
        .Order(StringComparer.Ordinal);

    /// <summary>Where something waits for him now.</summary>
    private protected void NoteBadges()
    {
        var lit = string.Join(", ", Badges());
        if (lit != _badges)
            _lines.Add($"  badges: {(lit.Length > 0 ? lit : "none")}");
        _badges = lit;
    }

    /// <summary>Whoever goes elsewhere and returns finds the screen as he left it.</summary>
    void ComeBack(string screen) => FindAsLeft(() => _screens.panels.current!.sceneObject, () =>
    {
        var backup = _screens.panels.Backup();
        _screens.panels.Hide();
        _screens.panels.Show(screen);
        _screens.panels.Restore(backup);
    });

    /// <summary>What is no news any more once it was seen, seconds that pass, what chance shows, and what the player has written there.</summary>
    const string Once = @" diamond_mark => -|\d s'|/_hire(Face|Desc) |^/(BioCollectionReward|SponsorSet)Popup/|^/CharacterCreatePanel/";

    /// <summary>Nothing is doubled or lost when the same opens once more.</summary>
    private protected void OpenAgain(string state, Action open)
    {
        var (first, now) = (Looks.InFull(Top), Clock.utcNow);
        open();
        Clock.SkipTime(now - Clock.utcNow);
        if (!_changing.Contains(Top.name))
            Assert.That(NewsOf(first, Looks.InFull(Top)), Is.Empty, $"{Top.name}, {state}: at first, and when it opens again");
    }

    static IEnumerable<string> NewsOf(Dictionary<string, string> before, Dictionary<string, string> now) => Looks.Changes(before, now).Where(change => !Regex.IsMatch(change, Once));

    /// <summary>Where a list stands is no choice.</summary>
    private protected string _unkept = "^$";

    /// <summary>So it is with what a press has just chosen there. He is away for no time.</summary>
    void ComeBackToChoice()
    {
        if (_screens.popups.CurPopup != null || _screens.panels.current.OrNull() is not { } panel || panel.GetType().GetMethod(nameof(panel.Backup))!.DeclaringType == typeof(UIPanelActivity))
            return;

        var now = Clock.utcNow;
        ComeBack(panel.panelName);
        Clock.SkipTime(now - Clock.utcNow);
    }

    /// <summary>Each page of a screen in turn.</summary>
    private protected void ComeBackToPages(string screen)
    {
        _screens.panels.Hide();
        _screens.panels.Show(screen);
        Wait();
        foreach (var tab in _screens.panels.current!.sceneObject.AllBelow<UITabButton>().Where(tab => tab.enabled && tab.sceneObject.isShown).Select(tab => tab.sceneObject.name).Distinct().ToArray())
        {
            _screens.Click(tab);
            Wait();
            ComeBackToChoice();
        }
    }

    private protected static bool KeepsSomething(UIPopupActivity popup) => popup.GetType().GetMethod(nameof(UIPopupActivity.Backup))!.DeclaringType != typeof(UIPopupActivity);

    /// <summary>The same of a window that keeps something for it.</summary>
    private protected void ComeBackToWindow() => FindAsLeft(() => Top, () =>
    {
        _screens.popups.BackupPopups();
        _screens.Step();
        _screens.popups.CheckBackUp(GameManager.sceneManager?.SceneName ?? "");
    });

    void FindAsLeft(Func<SceneObject> shown, Action way)
    {
        var (name, left) = (shown().name, Look());
        way();
        Wait();
        var now = Look();
        Assert.That(NewsIn(left, now).Concat(NewsIn(now, left)).Where(change => !change.StartsWith("labelTime", StringComparison.Ordinal)), Is.Empty, $"{name} comes back otherwise");

        Dictionary<string, string> Look() => Looks.Of(shown()).Where(one => !Regex.IsMatch(one.Key, _unkept)).ToDictionary();
    }

    /// <summary>What happens to whoever still looks at it when its time is over.</summary>
    private protected void RunOut(string screen, double hours, params (string Key, object Value)[] told)
    {
        Answer(told);
        _screens.panels.Hide();
        _screens.panels.Show(screen);
        Wait();
        var (before, looked) = (_server.calls.Count, Looks.Of(_screens.panels.current!.sceneObject));
        Clock.SkipTime(TimeSpan.FromHours(hours));
        _screens.Step(frames: 100);
        Wait();
        _lines.Add($"{screen}: its time is over");
        _lines.AddRange(_server.calls.Skip(before).Select(call => $"  asks {TextOf(call)}").Distinct());
        if (_screens.popups.CurPopup is { } popup)
            _lines.AddRange(popup.sceneObject.AllBelow<TextWidget>().Where(text => text.sceneObject.isShown).Select(text => $"  '{TextLayout.Strip(text.text ?? "")}'")
                .Prepend($"  opens {popup.sceneObject.name}"));
        _lines.AddRange(NewsIn(looked, Looks.Of(_screens.panels.current!.sceneObject)).Take(Shown).Select(change => $"  {change}"));
        _screens.popups.CloseAllPopup();
        _screens.Pass();
    }

    /// <summary>The same of a window.</summary>
    private protected void OpenAndPress(string state, Action open)
    {
        Open(state, open);
        PressEach(open, () => _screens.popups.CurPopup?.sceneObject);
    }

    /// <summary>The window behind a button.</summary>
    private protected void PressThrough(string screen, string button, string state) => OpenAndPress(state, () =>
    {
        _screens.panels.Hide();
        _screens.panels.Show(screen);
        Wait();
        _screens.Click(button);
    });

    /// <summary>
    /// What a button asks for or opens, or changes on the screen; what it did in the state before is left out. Whoever goes elsewhere then and comes back finds it as he left it.
    /// </summary>
    private protected void PressEach(Action open, Func<SceneObject?> shown)
    {
        open();
        Wait();
        var name = shown()?.name ?? "";
        var buttons = shown()?.AllBelow<Transform>().Select(place => place.sceneObject)
            .Where(node => node.isShown && node.AllOn<SceneComponent>().Any(one => one is PushButton { isEnabled: true } or TouchEvents))
            .Select(node => node.name).Distinct() ?? [];
        foreach (var button in buttons.Where(button => button is not ("close" or "back") && !button.Any(char.IsDigit)).ToArray())
        {
            _screens.popups.CloseAllPopup();
            _screens.Pass();
            open();
            Wait();
            if (shown()?.AllBelow<Transform>().Exists(node => node.sceneObject.name == button && node.sceneObject.isShown) != true)
                continue;
            var (before, looked) = (_server.calls.Count, Looks.Of(shown()!));
            ForgetOutside();
            _screens.Click(button);
            Wait();
            var window = _screens.popups.CurPopup?.sceneObject.name;
            var brings = string.Join(", ", [.. _server.calls.Skip(before).Select(TextOf), .. Outside, .. window == null || window == name ? Array.Empty<string>() : [window]]);
            var isChoice = brings.Length == 0;
            if (isChoice && shown() is { } screen)
                brings = string.Join(", ", NewsIn(looked, Looks.Of(screen)).Take(Shown));
            isChoice &= brings.Length > 0;
            if (window == name && KeepsSomething(_screens.popups.CurPopup!))
                ComeBackToWindow();
            if (isChoice)
            {
                ComeBackToChoice();
                if (IsForgotten(looked))
                    brings += ", until he looks at another tab";
            }
            if (_presses.GetValueOrDefault((name, button), "") != brings)
                _lines.Add($"  press {button}: {(brings.Length > 0 ? brings : "nothing")}");
            _presses[(name, button)] = brings;

            // What led to a window may be gone at the end.
            if (_server.calls.Count > before && _screens.panels.current.OrNull()?.panelName == name)
                NoteAsking(name, open, button);
        }
        _screens.popups.CloseAllPopup();
        _screens.Pass();
    }

    /// <summary>So many changes are enough to know what a button does.</summary>
    const int Shown = 6;

    static IEnumerable<string> NewsIn(Dictionary<string, string> before, Dictionary<string, string> now) =>
        now.Where(one => one.Value is not ("" or Looks.Hidden) && before.GetValueOrDefault(one.Key) != one.Value && !Regex.IsMatch(one.Key, Kit))
            .Select(one => $"{one.Key.Split('/')[^1]} {one.Value}");

    private protected static string TextOf(ScriptedServer.Call call)
    {
        var told = call.Body.Keys.Except([.. ServiceTests.Envelope, "MASTERLEAGUE_GAME_NUMBER", "MASTERLEAGUE_STATE", "RECEIPT", "SIGNATURE", "Adid"]);
        return Serials().Replace($"{call.Path} {string.Join(' ', told.Select(key => $"{key} {Short(call.Body[key]?.ToJson() ?? "")}"))}".Trim(), found => NameOf(long.Parse(found.Value)));

        // Of what is used up only its number is left.
        static string NameOf(long serial) => Enum.GetValues<GameItemCategory>().Select(kind => QuorinsInventory.GetItem(kind, serial)).OfType<InventoryItem>().FirstOrDefault() is { } thing
            ? $"'{StringTable.Instance.GetItem(GameItemTable.Instance.GetItemData(thing.id)!.nameID)}'" : $"{serial}";

        static string Short(string text) => text.Length > Most ? $"{text[..Most]}..." : text;
    }

    /// <summary>Other screens tell of the gear and skills of boxers.</summary>
    private protected const string Kit = "gearsView|skillPreview|/grade/diamond|materialUI/";

    /// <summary>Presses one after the other, also of a window that opens, and notes what is asked for after the last one.</summary>
    private protected void Send(string screen, params string[] buttons)
    {
        _screens.panels.Hide();
        if (screen.EndsWith("Popup", StringComparison.Ordinal))
            UIPopupUtil.ShowPopup(screen);
        else
            _screens.panels.Show(screen);
        Wait();
        foreach (var button in buttons[..^1])
        {
            _screens.Click(button);
            Wait();
        }
        var before = _server.calls.Count;
        _screens.Click(buttons[^1]);
        for (var asked = -1; asked < _server.calls.Count;)
        {
            asked = _server.calls.Count;
            Wait();
        }
        _lines.Add($"{screen}: {string.Join(", ", buttons)}");
        foreach (var call in _server.calls.Skip(before))
            _lines.Add($"  {call.Path} {string.Join(", ", call.Body.Keys.Except(_envelope).Select(key => $"{key} {call.Body[key]?.ToJson()}"))}");
        if (_screens.popups.CurPopup is { } popup)
            _lines.Add($"  opens {popup.sceneObject.name}");

        // A box opens once all are glad.
        _screens.Step(1 / 8f, frames: 75);
        _screens.popups.CloseAllPopup();
        _screens.Pass();
    }

    /// <summary>Of clothes and drinks. A new thing in the tables gives another one to all that follow.</summary>
    [GeneratedRegex("(?<= ITEM_SN |\"Sn\":)\\d+")]
    private static partial Regex Serials();

    /// <summary>The own server's, which has another number each time.</summary>
    [GeneratedRegex(@"^http://127\.0\.0\.1:\d+")]
    private static partial Regex Host();
}
