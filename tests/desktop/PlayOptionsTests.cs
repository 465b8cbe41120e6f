namespace Desktop.Tests;

public sealed class PlayOptionsTests
{
    [Test]
    public void EachOptionIsRead()
    {
        var options = PlayOptions.Read(["--stage", "ring", "--seed", "7", "--frames", "20", "--picture", "a.png", "--size", "800x600", "--country", "KR"], out _)!;

        Assert.That(options, Is.EqualTo(new PlayOptions
        {
            Stage = "ring", Seed = 7, Frames = 20, Picture = "a.png", Width = 800, Height = 600, KeepsWindow = false, Device = options.Device,
        }));
        Assert.That(options.Device["country"], Is.EqualTo("KR"));
    }

    [TestCase("There is no option --stag; --help lists them.", "--stag", "ring")]
    [TestCase("--stage needs a value.", "--stage")]
    [TestCase("--frames can't be '0'.", "--frames", "0")]
    [TestCase("The server's address is not whole: a # and 64 letters and digits end it.", "--server", "https://192.168.1.20:5080")]
    [TestCase("--picture needs a window, --headless has none.", "--picture", "a.png", "--headless")]
    [TestCase("The server's address is not whole: a # and 64 letters and digits end it.", "--server", "https://friends.example#..")]
    public void AMistakeIsToldInOneSentence(string sentence, params string[] arguments)
    {
        Assert.That(PlayOptions.Read(arguments, out var fault), Is.Null);
        Assert.That(fault, Is.EqualTo(sentence));
    }
}
