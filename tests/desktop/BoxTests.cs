using Engine;

namespace Desktop.Tests;

public sealed class BoxTests
{
    const int Boxes = 10_000;

    /// <summary>What a player reads before he buys is what he gets: no share lies further off than chance explains.</summary>
    [Test]
    public void BoxesHoldWhatTheirOddsTell()
    {
        Game.GameAssembly.Load();
        using var loop = new GameLoop(new() { contentFolder = ContentBuild.Run(Play.FindCheckout()!).Folder });
        ContainerLoader.ReadAll();
        var random = new Random(1);

        Assert.Multiple(() =>
        {
            foreach (var (group, entries) in BoxTable.Instance.BoxDataGroup)
                foreach (var drawer in entries.GroupBy(entry => entry.RateGroup))
                {
                    var drawn = BoxTable.Instance.GetRewardItem(group, drawer.Key, Boxes, random.Next)!
                        .CountBy(reward => (reward.TYPE, reward.ID, reward.VALUE)).ToDictionary();
                    var sum = (double)drawer.Sum(entry => entry.Rate);
                    foreach (var things in drawer.GroupBy(entry => (entry.ItemKind, entry.ItemID, entry.Value)))
                    {
                        var told = things.Sum(entry => entry.Rate) / sum;
                        var chance = 5 * Math.Sqrt(told * (1 - told) / Boxes);
                        Assert.That(drawn.GetValueOrDefault(things.Key) / (double)Boxes, Is.EqualTo(told).Within(chance + 1e-9), $"group {group}: {things.Key}");
                    }
                }
        });
    }
}
