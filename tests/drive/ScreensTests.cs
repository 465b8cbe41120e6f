using Engine;

namespace Drive;

/// <summary>A walk through every panel and popup with sample data.</summary>
public sealed class ScreensTests
{
    /// <summary>They show a match, a picture or an offer that the stage hasn't.</summary>
    static readonly string[] _ofTheMoment = ["BestSalePopup", "ClanProfilePopup", "GachaPopup", "MatchDetailResultPopup", "PhotoMatchSharePopup", "PromoterMatchPopup", "TargetMissionPassBuyPopup"];

    [TestCase(1280, 720)]
    [TestCase(1280, 720, "ko")]
    [TestCase(1920, 1080)]
    [TestCase(800, 600)]
    [TestCase(800, 600, "ko")]
    public void EveryScreenCanBeRead(int width, int height, string language = "en")
    {
        using var game = new DrivenGame("screens", width, height, language: language);
        var walk = game.Driver.WaitFor("Screens").Get<ScreenWalk>()!;
        game.Driver.WaitUntil(() => walk.hasPlayer, () => "nobody logs in");
        var faults = new List<string>();
        for (var i = 0; i < walk.Count; i++, game.Driver.Type(Key.Right))
        {
            game.Driver.Wait(0.4f);
            if (_ofTheMoment.Contains(walk.Current))
                continue;
            if (walk.isPopup && !UIPopupManager.instance.hasPopup)
                faults.Add($"{walk.Current}: does not open");
            faults.AddRange(TextFaults.Of(game.Driver, UIPopupManager.instance.CurPopup?.sceneObject).Select(f => $"{walk.Current}: {f}"));
            faults.AddRange(Driver.SilentButtons().Select(button => $"{walk.Current}: {button} is grey and doesn't say why"));
        }
        Assert.That(faults, Is.Empty, () => string.Join('\n', faults));
    }
}
