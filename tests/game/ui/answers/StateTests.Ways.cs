using Engine;
using Game.Tests.Net;

namespace Game.Tests.UI.Answers;

public sealed partial class StateTests      // StateTests.Ways.cs: what the buttons of a screen bring, and those of the windows that they open
{
    /// <summary>What a button of a window has brought before, which is not said again.</summary>
    readonly HashSet<string> _ways = [];

    SceneObject Top => _screens.popups.CurPopup?.sceneObject ?? _screens.panels.current!.sceneObject;

    /// <summary>A window, and each way on from it.</summary>
    void Explore(string state, Action open, int depth = 2)
    {
        Return(open);
        Note(Top.name, state, Top);
        foreach (var button in ButtonsOf(Top))
            Follow(open, depth, button);
    }

    /// <summary>What a button brings, and each way on from there. Each way begins anew, since the one before may have changed everything.</summary>
    void Follow(Action open, int depth, string button)
    {
        Return(open);
        var before = Top;
        if (Bring(button) is not { Length: > 0 } news)
            return;

        if (_ways.Add($"{before.name} {button} {news}"))
            _lines.Add($"{before.name}, {button}: {news}");
        if (depth == 0 || _screens.popups.CurPopup is not { } window || window.sceneObject == before)
            return;

        Note(window.sceneObject.name, $"{button} of {before.name}", window.sceneObject);
        foreach (var next in ButtonsOf(window.sceneObject))
            Follow(() =>
            {
                open();
                Wait();
                Bring(button);
            }, depth - 1, next);
    }

    void Return(Action open)
    {
        _screens.popups.CloseAllPopup();
        _screens.Step();
        open();
        Wait();
    }

    /// <summary>Of those with one name the first. One that is off may say why.</summary>
    static string[] ButtonsOf(SceneObject tree) => [.. tree.AllBelow<PushButton>().Where(one => one.sceneObject.isShown && (one.isEnabled || one is UICustomButton { saysWhyNot: true }))
        .Select(one => one.sceneObject.name).Where(name => name is not ("close" or "back" or "cancel")).Distinct()];

    /// <summary>Presses it: what is asked for and said, what opens, and where it leads.</summary>
    string Bring(string button)
    {
        if (Top.AllBelow<PushButton>().Find(one => one.sceneObject.name == button && one.sceneObject.isShown) is not { } found)
            return "";

        var (asked, before) = (_server.calls.Count, _screens.popups.CurPopup);
        UIManager.instance.ResetToasts();
        found.sceneObject.Send("OnClick");
        var place = PlaceAfter();
        _screens.Step();
        var said = _screens.root.sceneObject.AllBelow<UIToast>().Find(toast => toast.isPlaying)?.labelText.Text;
        for (var (calls, turn) = (-1, 0); calls < _server.calls.Count && turn < 4; turn++)
        {
            calls = _server.calls.Count;
            place ??= PlaceAfter();
            Wait();
        }
        said ??= _screens.root.sceneObject.AllBelow<UIToast>().Find(toast => toast.isPlaying)?.labelText.Text;
        place ??= PlaceAfter();
        var window = _screens.popups.CurPopup;
        string[] all =
        [
            .. _server.calls.Skip(asked).Select(TextOf), said == null ? "" : $"'{said}'", place ?? "", window == before ? "" : window == null ? "closes" : $"opens {window.sceneObject.name}",
        ];
        return string.Join(", ", all.Where(part => part.Length > 0));
    }

    /// <summary>Where the player is on his way to, who doesn't go there.</summary>
    static string? PlaceAfter()
    {
        if (GameManager.sceneManager is not { SceneName: { Length: > 0 } name } scenes)
            return null;

        var told = (scenes.SceneChangeContext ?? []).Where(one => one.Value is int or long or Enum or string).Select(one => $" {one.Value}");
        scenes.sceneObject.Destroy();
        Live();
        return $"to {name}{string.Concat(told)}";
    }

    /// <summary>There are other places than this screen.</summary>
    static void Live() => new SceneObject("GameManager").Add<GameManager>();
}
