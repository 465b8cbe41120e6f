using Engine;

namespace Drive;

/// <summary>A walk through every panel and popup with sample data.</summary>
public sealed class ScreensTests
{
    /// <summary>They show a match, a picture or an offer that the stage hasn't.</summary>
    static readonly string[] _ofTheMoment = ["BestSalePopup", "ClanProfilePopup", "GachaPopup", "MatchDetailResultPopup", "PhotoMatchSharePopup", "PromoterMatchPopup", "TargetMissionPassBuyPopup"];

    static readonly ScreenArea[] _windows = [new(0, 0, 1280, 720), new(0, 0, 1920, 1080), new(0, 0, 800, 600)];

    /// <summary>By language and window. One game goes through all windows, since what it has read of the screens serves each.</summary>
    static readonly Dictionary<string, ILookup<ScreenArea, string>> _faults = [];

    [Test]
    public void EveryScreenCanBeRead([ValueSource(nameof(_windows))] ScreenArea window, [Values("en", "ko")] string language)
    {
        if (!_faults.TryGetValue(language, out var faults))
            _faults[language] = faults = Walk(language);
        Assert.That(faults[window], Is.Empty, () => string.Join('\n', faults[window]));
    }

    static ILookup<ScreenArea, string> Walk(string language)
    {
        using var game = new DrivenGame("screens", language: language);
        var walk = game.Driver.WaitFor("Screens").Get<ScreenWalk>()!;
        game.Driver.WaitUntil(() => walk.hasPlayer, () => "nobody logs in");
        game.Driver.FrameRate = 10;
        return _windows.SelectMany(window => FaultsIn(game.Driver, walk, window).Select(fault => (window, fault))).ToLookup(one => one.window, one => one.fault);
    }

    static IEnumerable<string> FaultsIn(Driver driver, ScreenWalk walk, ScreenArea window)
    {
        Backend.graphics.window = window;
        for (var i = 0; i < walk.Count; i++)
        {
            walk.Show(i);
            driver.Wait(0.4f);
            if (_ofTheMoment.Contains(walk.Current))
                continue;
            CloseOthers(walk);
            if (walk.isPopup && !UIPopupManager.instance.hasPopup)
                yield return $"{walk.Current}: does not open";
            foreach (var fault in TextFaults.Of(driver, UIPopupManager.instance.CurPopup?.sceneObject))
                yield return $"{walk.Current}: {fault}";
            foreach (var button in Driver.SilentButtons())
                yield return $"{walk.Current}: {button} is grey and doesn't say why";
        }
    }

    /// <summary>No server answers here, and the window that says so would lie over what is to be read.</summary>
    static void CloseOthers(ScreenWalk walk)
    {
        while (UIPopupManager.instance.CurPopup is { } window && !(walk.isPopup && walk.Current.StartsWith(window.sceneObject.name, StringComparison.OrdinalIgnoreCase)))
            UIPopupManager.instance.ClosePopup();
    }
}
