namespace Game.Tests.UI;

public sealed class CounterTests
{
    TestScreens _screens = null!;
    UIScoringNaturalNumber _counter = null!;
    UILabel _label = null!;
    int _ends;

    [SetUp]
    public void Open()
    {
        _screens = new();
        _ends = 0;
        _label = new SceneObject("Label", _screens.root).Add<UILabel>();
        _counter = new SceneObject("Counter", _screens.root).Add<UIScoringNaturalNumber>();
        _counter.labels.Add(_label);
        _counter.finishFunc = () => _ends++;
        _screens.Step();
    }

    [TearDown]
    public void Close() => _screens.Dispose();

    [Test]
    public void ItRunsToTheNewValueAndTellsOnce()
    {
        _counter.Init(100);
        _counter.Play(300, 1);
        _screens.Step(0.5f);
        Assert.That((_label.text, _ends), Is.EqualTo(("200", 0)));
        _screens.Step(0.6f);
        _screens.Step(1);
        Assert.That((_label.text, _counter.playing, _ends), Is.EqualTo(("300", false, 1)));

        _counter.Stop();
        Assert.That((_label.text, _ends), Is.EqualTo(("300", 1)), "it stood already");
        _counter.Play(5, 0);
        Assert.That((_label.text, _ends), Is.EqualTo(("5", 2)));
    }

    [Test]
    public void AValueSetWhileItRunsStays()
    {
        _counter.Play(300, 1);
        _screens.Step(0.5f);
        _counter.Init(7);
        _screens.Step(1);
        Assert.That((_label.text, _ends), Is.EqualTo(("7", 1)));
    }

    [TestCase(999_999, "999,999")]
    [TestCase(1_000_001, "1M")]
    [TestCase(999_999_999, "999M")]
    [TestCase(1_000_000_000, "1B")]
    [TestCase(-5_000_000, "-5,000,000")]
    public void GreatNumbersCanBeShort(long value, string shown)
    {
        _counter.isSubstitution = true;
        _counter.Init(value);
        Assert.That(_label.text, Is.EqualTo(shown));
    }
}
