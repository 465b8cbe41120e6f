using System.Reflection;
using Game.Features.Matches.Master;

namespace Game.Tests.Fight.Tales;

/// <summary>Pictures that the game takes of boxers.</summary>
public sealed class PhotoTests
{
    static readonly PropertyInfo _isHeadless = typeof(GameLoop).GetProperty(nameof(GameLoop.isHeadless))!;

    WholeRing _ring = null!;

    /// <summary>Without a window nobody would take one.</summary>
    [SetUp]
    public void Open()
    {
        _ring = new();
        _isHeadless.SetValue(null, false);
    }

    [TearDown]
    public void Close()
    {
        _isHeadless.SetValue(null, true);
        _ring.Dispose();
    }

    /// <summary>From the side on which the player looks at them, and both are in it.</summary>
    [Test]
    public void BothAreInThePictureOfTheMatch()
    {
        var isThere = false;
        ScreenShotManager.instance.Shot(ScrennShotEventType.InGame, () => isThere = true);
        _ring.Until(() => isThere, 5);

        var (lens, eye, middle) = (SceneObject.Find("IngameScreenShotCamera")!.Get<Camera>()!, Camera.main!, Device.screenWidth / 2f);
        Assert.That((middle - At(lens, _ring.Player), At(lens, _ring.Player) < At(lens, _ring.Enemy)),
            Is.EqualTo((At(lens, _ring.Enemy) - middle, At(eye, _ring.Player) < At(eye, _ring.Enemy))).Within(0.5f));
        Assert.That(ScreenShotManager.instance.GetShotImg(), Is.Not.Null);
    }

    /// <summary>The best of a season, one beside the other. Who comes again finds the same picture.</summary>
    [Test]
    public void TheBestStandSideBySide()
    {
        int[] boxers = [1001, 1002, 1003];
        MatchUserProfileHub[] best = [.. boxers.Select(boxer => new MatchUserProfileHub { Character_preset_data = new() { Character_id = boxer, Main = true } })];
        var (shown, first, again) = (Array.Empty<int>(), (Texture?)null, (Texture?)null);
        Take(picture => first = picture);
        _ring.Until(() =>
        {
            if (SceneObject.Find("League picture") is { } place && place.GetBelow<Camera>(hiddenToo: true) is { } lens)
                shown = [.. place.AllBelow<Character>().OrderBy(boxer => At(lens, boxer)).Select(boxer => boxer.CharId)];
            return first != null;
        });
        Take(picture => again = picture);
        Assert.That((shown, again), Is.EqualTo((boxers, first)));

        void Take(MasterLeagueScreenshotManager.OnScreenshotComplete then) =>
            MasterLeagueScreenshotManager.instance.StartScreenshot(MasterLeagueScreenshotManager.eContentsType.Promotion_Preliminary_Results, best, then);
    }

    /// <summary>How far to the right.</summary>
    static float At(Camera lens, Character boxer) => lens.WorldToScreen(boxer.transform.position).X;
}
