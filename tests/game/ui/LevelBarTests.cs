namespace Game.Tests.UI;

public sealed class LevelBarTests
{
    /// <summary>Levels need 100, 200 and 400. At once, or as time goes by.</summary>
    [TestCase(30, 50, "", 0.8f)]
    [TestCase(30, 70, "1-2 ", 0f)]
    [TestCase(30, 370, "1-2 2-3 ", 0.25f)]
    public void ItFillsLevelAfterLevel(float had, float won, string levels, float bar)
    {
        foreach (var (atOnce, levelShowsNow) in new[] { (true, true), (false, true), (false, false) })
        {
            using var screens = new TestScreens();
            var counter = new SceneObject("Counter", screens.root).Add<UIAdvancedScoringSlider>();
            counter.Slider = new SceneObject("Bar", screens.root).Add<ProgressBar>();
            counter.isChangeCurLv = levelShowsNow;
            var (told, ends) = ("", 0);
            screens.Step();
            counter.Init(had, won, [100, 200, 400], 1, 9, () => ends++, (from, to) => told += $"{from}-{to} ");

            counter.Play();
            if (atOnce)
                counter.ForceEnd();
            for (var i = 0; i < 300; i++)
                screens.Step(0.01f);

            Assert.That((told, ends, counter.isSliding), Is.EqualTo((levels, 1, false)));
            Assert.That(counter.value, Is.EqualTo(bar).Within(0.001f));
        }
    }

    /// <summary>Three bars of 100 each, upwards and back.</summary>
    [TestCase(0, 250, "1 2 ", 50)]
    [TestCase(0, 900, "1 2 ", 100)]
    [TestCase(250, 30, "1 0 ", 30)]
    [TestCase(40, 60, "", 60)]
    public void TwoBarsStandForMany(int from, int to, string bars, int rest)
    {
        using var screens = new TestScreens();
        var slider = new SceneObject("Slider", screens.root).Add<UINewMultipleScoringSlider>();
        slider.MAX_COUNT = 3;
        slider.reserveSlider = new SceneObject("Reserve", screens.root).Add<UIScoringNaturalNumber>();
        slider.resultSlider = new SceneObject("Result", screens.root).Add<UIScoringNaturalNumber>();
        screens.Step();
        slider.Init(from, 100, maxIndex: 2);
        var (passed, last, isOver) = ("", slider.sliderIndex, false);

        slider.Play(to, 0.1f, result: false, () => isOver = true);
        for (var i = 0; i < 100; i++)
        {
            screens.Step(0.01f);
            if (slider.sliderIndex != last)
                passed += $"{last = slider.sliderIndex} ";
        }

        Assert.That((passed, slider.reserveSlider.valueCurrent, isOver), Is.EqualTo((bars, (long)rest, true)));
        Assert.That(slider.resultSlider.valueCurrent, Is.EqualTo(from % 100));
    }
}
