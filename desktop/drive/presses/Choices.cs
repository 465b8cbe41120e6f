using System.Collections.Concurrent;
using System.Numerics;
using System.Text.RegularExpressions;
using Engine;

namespace Desktop;

/// <summary>
/// Opens each window over the lobby, as the stage "screens" does, reads its numbers, and presses whatever can be pressed there. Tells what that asks the
/// server for, and with which words. The server never hears of it, so each press meets the same account.
/// </summary>
sealed partial class Choices(Driver driver)
{
    /// <summary>Of things that are alike, as the rows of a list: enough to tell one from the next.</summary>
    const int Alike = 2;

    const string Lobby = "Menu";

    readonly Ears _ears = new();
    readonly List<string> _lines = [];

    /// <summary>A line with its numbers each time that a window opens, and one for each press with what it asks for; parts stand behind tabs.</summary>
    public IEnumerable<string> Tell()
    {
        WebCall.Use(_ears);
        QuorinsKitController.Instance.MostTogether = 1;
        driver.FrameRate = 20;
        var places = new Dictionary<string, int>();
        foreach (var (name, open) in ScreenWalk.Windows())
        {
            var place = places[name] = places.GetValueOrDefault(name) + 1;
            Walk(place == 1 ? name : $"{name} {place}", open);
        }
        return _lines;
    }

    /// <summary>Some have nothing to show to this player, and don't open.</summary>
    void Walk(string name, Action open)
    {
        Open(open);
        if (!UIPopupManager.instance.hasPopup)
            return;

        Read(name);
        var things = Things().Select(one => (one.Thing.Name, one.Place, one.Thing.Caption)).ToArray();
        var alone = Press(null);
        _lines.AddRange(alone.Select(asked => $"{name}: Enter asks {asked}"));
        foreach (var (path, place, caption) in things)
        {
            Open(open);
            Read(name);
            if (Things().Where(one => one.Thing.Name == path && one.Place == place && one.Thing.Caption == caption).Select(one => one.Thing).FirstOrDefault() is { } thing)
                _lines.AddRange(Press(thing.Pixel).Except(alone).Select(asked => $"{name}: {path.Split('/')[^1]} {(place > 0 ? $"{place + 1} " : "")}'{caption}' asks {asked}"));
        }
    }

    void Read(string name) => _lines.Add(string.Join('\t', [name, .. Numbers().Distinct()]));

    static IEnumerable<(Pressable Thing, int Place)> Things() => Pressable.All().Where(one => one.Hears && IsOnTop(one.Thing))
        .GroupBy(one => one.Name).SelectMany(kind => kind.Take(Alike).Select((one, place) => (one, place)));

    static IEnumerable<string> Numbers() => Tour.Texts().Where(text => IsOnTop(text.sceneObject))
        .Select(text => Times().Replace(TextLayout.Strip(text.text ?? "").ReplaceLineEndings(" "), "#")).Where(text => text.Any(char.IsAsciiDigit));

    static bool IsOnTop(SceneObject thing) => UIPopupManager.instance.CurPopup is { } window && thing.path.StartsWith($"{window.sceneObject.path}/", StringComparison.Ordinal);

    /// <summary>A press, and then Enter on what was chosen or asked.</summary>
    /// <param name="pixel">None for Enter alone.</param>
    string[] Press(Vector2? pixel)
    {
        _ears.Asked.Clear();
        _ears.IsOpen = true;
        if (pixel is { } place)
            driver.Click(place);
        Settle(0.3f);
        for (var tries = 0; tries < 2 && _ears.Asked.IsEmpty && UIPopupManager.instance.hasPopup; tries++)
        {
            Settle(0.6f);
            driver.Type(Key.Return);
            Settle(0.3f);
        }
        string[] asked = [.. _ears.Asked];

        // Whatever follows late, or from closing, must not reach the server either.
        UIPopupManager.instance.CloseAllPopup();
        driver.Wait(0.2f);
        UIWaitResponse.instance?.RemoveAll();
        if (!_ears.Asked.IsEmpty)
            QuorinsKitController.Instance.Reset();
        _ears.IsOpen = false;
        return asked;
    }

    void Open(Action open)
    {
        UIPopupManager.instance.CloseAllPopup();
        driver.Rest();
        if (GameManager.curSceneName != Lobby)
        {
            GameManager.Goto(Lobby);
            Settle(0.5f);
            driver.Rest();
            UIPopupManager.instance.CloseAllPopup();
        }
        open();
        driver.Rest();
        driver.Wait(0.5f);
        driver.Rest();
        driver.Look();
    }

    void Settle(float seconds)
    {
        driver.Wait(seconds);
        driver.WaitUntil(() => WebCall.running == _ears.Waiting, () => "the server does not answer");
    }

    /// <summary>Requests that only ask, by the names of their actions.</summary>
    [GeneratedRegex("^Tutorial/|OpenReview$|/(?!.*(Reward|Purchase|Change|Update|Start|Result|Like|LvUp|Custom|Set|Retry|Login|Logout))"
        + ".*(Get|Info|List|Rank|Search|Profile|Record|Download|Log|Data|Count|History|Hub|Holdings|Friend$|Coaches|Gears$)")]
    private static partial Regex Questions();

    /// <summary>Time goes on while the game waits for its server.</summary>
    [GeneratedRegex(@"\d+:\d\d|\d+\s(d|h|min|s)\b(\s\d+\s(d|h|min|s)\b)*")]
    private static partial Regex Times();

    /// <summary>Lets questions pass, and keeps the rest for itself.</summary>
    sealed class Ears() : DelegatingHandler(WebLine.Open())
    {
        /// <summary>Who asks, and the keys of his device.</summary>
        static readonly string[] _envelope = ["SESSION_KEY", "MEMBER_IDX", "SEQ", "STORE_ID", "PLATFORM_INFO"];

        int _waiting;

        public int Waiting => _waiting;

        public bool IsOpen { get; set; }

        public ConcurrentQueue<string> Asked { get; } = [];

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken end)
        {
            var path = request.RequestUri!.AbsolutePath[1..];
            if (!IsOpen || Questions().IsMatch(path))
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
