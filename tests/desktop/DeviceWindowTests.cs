using Engine;
using Engine.Tests;

namespace Desktop.Tests;

/// <summary>The device's own windows lie over the game and take its touches.</summary>
public sealed class DeviceWindowTests
{
    [Test]
    public void AFilmClosedBeforeItsEndBringsNothing()
    {
        var content = ContentBuild.Run(Play.FindCheckout()!);
        using var loop = new TestLoop(new() { contentFolder = content.Folder });
        var screen = new SceneObject("Screen") { layer = 1 };
        screen.Add<ScreenRoot>();
        new SceneObject("Camera", screen.transform) { layer = 1 }.Add<UiCamera>();
        var below = AssetLoader.Load<SceneObject>("device/StoreWindow")!.Copy(screen.transform);
        var (heard, clicks) = ("", 0);
        below.GetBelow<PushButton>()!.onClick.Add(() => clicks++);
        Services.film.onRewarded += () => heard += "rewarded ";
        Services.film.onClosed += () => heard += "closed ";
        Services.film.Start("");
        loop.Step();
        Services.film.Show("mail");
        loop.Step(frames: 3);

        // What lies below must not hear the back key.
        ((ScriptedInput)Backend.input).Press(Key.Escape);
        loop.Step();
        Assert.That(Keyboard.Down(Key.Escape), Is.False);

        var close = SceneObject.Find("/Device/FilmWindow")!.GetBelow<PushButton>()!;
        Click(loop, close);

        Assert.That((heard, clicks, SceneObject.Find("/Device/FilmWindow")), Is.EqualTo(("closed ", 0, (SceneObject?)null)));
    }

    static void Click(TestLoop loop, PushButton button)
    {
        var input = (ScriptedInput)Backend.input;
        var place = UiCamera.ForLayer(button.sceneObject.layer)!.camera.WorldToScreen(button.transform.position);
        input.MoveTo(new(place.X, place.Y));
        loop.Step();
        input.Press(Key.MouseLeft);
        loop.Step();
        input.Release(Key.MouseLeft);
        loop.Step(frames: 2);
    }
}
