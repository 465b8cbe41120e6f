namespace Game.Tests.UI;

public sealed class ButtonTests
{
    TestScreens _screens = null!;
    UICustomButton _button = null!;
    int _clicks;

    [SetUp]
    public void Open()
    {
        _screens = new();
        _clicks = 0;
        _button = AssetLoader.Load<SceneObject>("parts/PlainButton")!.Copy(_screens.root).Get<UICustomButton>()!;
        _button.onClick.Add(() => _clicks++);
        _screens.Step();
    }

    [TearDown]
    public void Close() => _screens.Dispose();

    [Test]
    public void ADisabledButtonSaysWhy()
    {
        var (ink, face) = (_button.sceneObject.GetBelow<UILabel>()!, _button.sceneObject.Get<UISprite>()!);
        var (color, picture) = (ink.color, face.spriteName);

        _button.SetDisable("Not yet");
        _button.sceneObject.Send("OnClick");
        _screens.Step();
        Assert.That((_clicks, face.spriteName, ink.color == color), Is.EqualTo((0, "plain_off", false)));
        Assert.That(SceneObject.FindFirst<UIToast>()?.labelText.Text, Is.EqualTo("Not yet"));

        _button.isEnabled = false;
        _button.isEnabled = true;
        _button.sceneObject.Send("OnClick");
        Assert.That((_clicks, face.spriteName, ink.color), Is.EqualTo((1, picture, color)));
    }

    [Test]
    public void OneClickCountsInAFrame()
    {
        _button.sceneObject.Send("OnClick");
        _button.sceneObject.Send("OnClick");
        Assert.That(_clicks, Is.EqualTo(1));
        _screens.Step();
        _button.sceneObject.Send("OnClick");
        Assert.That(_clicks, Is.EqualTo(2));
    }

    [Test]
    public void ATappedToastMakesRoomForTheNext()
    {
        Toast.Create("first").Show();
        Toast.Create("second", "mail", Toast.eBgColorType.Blue).Show();
        _screens.Step();
        var toast = SceneObject.FindFirst<UIToast>()!;
        Assert.That((toast.labelText.Text, toast.spriteIcon!.spriteName), Is.EqualTo(("second", "mail")));

        _screens.Step(1);
        Toast.Create("third").Show();
        _screens.Step();
        _screens.Step(1);
        Assert.That((toast.isPlaying, toast.labelText.Text), Is.EqualTo((true, "third")), "it stays its whole time");
        _screens.Step(0.5f);
        Assert.That(toast.isPlaying, Is.False);
    }
}
