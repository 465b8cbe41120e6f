namespace Game.Tests.Core;

public sealed class FilteredRandomTests
{
    [TestCase(0.3f, 2, 7)]
    [TestCase(0.7f, 7, 2)]
    [TestCase(0.5f, 3, 3)]
    public void ChanceKeepsItsShareWithoutLongRuns(float chance, int longestYes, int longestNo)
    {
        var random = new FilteredRandomChance();
        var answers = Enumerable.Range(0, 10_000).Select(_ => random.Next(chance)).ToArray();

        Assert.That(answers.Count(yes => yes), Is.EqualTo(10_000 * chance).Within(400));
        Assert.That((LongestRun(answers, true), LongestRun(answers, false)), Is.EqualTo((longestYes, longestNo)));
    }

    [Test]
    public void WhatIsSureStaysSure()
    {
        var random = new FilteredRandomChance();

        Assert.That(Enumerable.Range(0, 100).All(_ => random.Next(1) && !random.Next(0)), Is.True);
        Assert.That(Enumerable.Range(0, 1000).All(_ => RandomExtensions.RandomPercent(100f) && !RandomExtensions.RandomPercent(0)), Is.True);
    }

    [Test]
    public void SmallNumbersDoNotRepeat()
    {
        var random = new FilteredRandomRange();
        var numbers = Enumerable.Range(0, 10_000).Select(_ => random.Next(10)).ToArray();

        Assert.That(numbers.Zip(numbers.Skip(1)).Count(pair => pair.First == pair.Second), Is.LessThan(5), "only when no number fits");
        Assert.That(numbers.Distinct().Order(), Is.EqualTo(Enumerable.Range(0, 10)));
        Assert.That(new FilteredRandomRange().Next(1), Is.Zero);
    }

    [Test]
    public void RealNumbersSpreadOut()
    {
        var (real, bell) = (new FilteredRandomReal(), new FilteredRandomGaussian());
        var reals = Enumerable.Range(0, 5000).Select(_ => real.Next()).ToArray();
        var bells = Enumerable.Range(0, 5000).Select(_ => bell.Next()).ToArray();

        Assert.That(reals, Is.All.InRange(0, 1));
        Assert.That(reals.Average(), Is.EqualTo(0.5).Within(0.05));
        Assert.That(bells, Is.All.InRange(-1, 1));
        Assert.That(LongestRun([.. bells.Select(number => number > 0)], true), Is.LessThan(4));
    }

    [Test]
    public void KeysComeByTheirWeight()
    {
        var random = new FilteredRandomWeight<string>();
        random.Add("jab", 1);
        random.Add("hook", 5);
        random.Add("never", 0);
        random.SubtractWeight("hook", 2);

        var picks = Enumerable.Range(0, 8000).Select(_ => random.Next(8, out var key) ? key : "none").CountBy(key => key).ToDictionary();

        Assert.That(picks["jab"], Is.EqualTo(1000).Within(150));
        Assert.That(picks["hook"], Is.EqualTo(3000).Within(200));
        Assert.That(picks["none"], Is.EqualTo(4000).Within(200));
        random.SubtractWeight("jab", 1);
        Assert.That(Enumerable.Range(0, 1000).All(_ => random.Next(out var key) && key == "hook"), Is.True, "no weight, no pick");
    }

    static int LongestRun(bool[] answers, bool answer)
    {
        var (longest, run) = (0, 0);
        foreach (var next in answers)
            longest = Math.Max(longest, run = next == answer ? run + 1 : 0);
        return longest;
    }
}
