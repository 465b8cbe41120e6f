using Game.Features.Clans.Growth;
using Game.Tests.UI;

namespace Game.Tests.Features.Clans;

/// <summary>What the clan has filled today, and what is missing.</summary>
public sealed class ClanBoxesTests
{
    [TestCase(99, 0, "1")]
    [TestCase(100, 1, "200")]
    [TestCase(299, 1, "1")]
    [TestCase(300, 2, "")]
    public void OnlyFullBoxesHaveATick(int points, int full, string missing)
    {
        using var screens = new TestScreens();
        ClanRewardTable.Instance.Fill(new() { donationLevel = [new() { DonationLV = 1, RequirementPoint = 100 }, new() { DonationLV = 2, RequirementPoint = 200 }] });
        var boxes = AssetLoader.Load<SceneObject>("parts/ClanBoxes")!.Copy(screens.root).Get<UIClanBoxes>()!;

        boxes.Show(points);

        ClanRewardTable.Instance.Release();
        Assert.That((boxes.full.Count(tick => tick.active), boxes.missing.text), Is.EqualTo((full, missing)));
    }
}
