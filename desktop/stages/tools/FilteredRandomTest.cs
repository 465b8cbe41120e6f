using System.Globalization;
using Engine;

namespace Desktop;

/// <summary>Chance that avoids runs: draws many at once, to be looked at.</summary>
public sealed class RandomStage : IStage
{
    public string Name => "random";

    public void Open()
    {
        Dummy.Ground();
        new SceneObject("Random").Add<FilteredRandomTest>();
    }
}

/// <summary>A button for each kind of chance, and what it drew.</summary>
public sealed class FilteredRandomTest : SceneComponent
{
    const float RandomChance = 0.5f;
    const int NumRandomChance = 240, NumRandomRange = 160, NumRandomReal = 24, NumRandomGaussian = 24;

    readonly FilteredRandomChance _chance = new();
    readonly FilteredRandomRange _range = new();
    readonly FilteredRandomReal _real = new();
    readonly FilteredRandomGaussian _gaussian = new();

    string result = "";

    protected override void DrawOverlay()
    {
        if (ScreenOverlay.Button(new(10, 10, 120, 30), "Bool"))
            result = DrawChances();
        if (ScreenOverlay.Button(new(10, 50, 120, 30), "Range"))
            result = DrawRange();
        if (ScreenOverlay.Button(new(10, 90, 120, 30), "Real"))
            result = DrawReals("Random Real", NumRandomReal, _real.Next, "0.5");
        if (ScreenOverlay.Button(new(10, 130, 120, 30), "Gaussian"))
            result = DrawReals("Random Gaussian", NumRandomGaussian, _gaussian.Next, "0.0");
        ScreenOverlay.Label(new(150, 10, Backend.graphics.width - 170, Backend.graphics.height - 30), result);
    }

    static string Say(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);

    static string DrawReals(string title, int count, Func<float> next, string expected)
    {
        var drawn = Enumerable.Range(0, count).Select(_ => next()).ToList();
        var lines = drawn.Chunk(5).Select(line => string.Join(",\t", line.Select(one => Say($"{one,12}"))));
        return Say($"{title}\n\n\n{string.Join(",\t\n", lines)}\n\nAverage: {drawn.Average()} (true random = {expected})\n");
    }

    string DrawChances()
    {
        var drawn = Enumerable.Range(0, NumRandomChance).Select(_ => _chance.Next(RandomChance) ? 1 : 0).ToList();
        return Say($"Random Chance\n\n{string.Concat(drawn)}\n\nAverage: {drawn.Average()} (true random = 0.5)\n\n");
    }

    string DrawRange()
    {
        var drawn = Enumerable.Range(0, NumRandomRange).Select(_ => (int)_range.Next(10)).ToList();
        return Say($"Random Range\n\n{string.Join('\t', drawn)}\n\nAverage: {drawn.Average()} (true random = 4.5)\n");
    }
}
