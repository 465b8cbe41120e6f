namespace Game.Tests.UI;

public sealed class BoxOpeningTests
{
    TestScreens _screens = null!;

    [SetUp]
    public void Open()
    {
        _screens = new();
        ItemTable.Items[1] = new() { itemID = 1, isAddable = true };
        ItemTable.Items[2] = new() { itemID = 2, isAddable = false };
    }

    [TearDown]
    public void Close()
    {
        ItemTable.Instance.Release();
        _screens.Dispose();
    }

    [Test]
    public void WhatCanBeStackedIsOneEntryAtTheEnd()
    {
        List<GameItemReward> rewards = [new("I", 2, 1), new("G", 0, 100), new("I", 1, 2), new("I", 2, 1), new("G", 0, 50), new("I", 1, 3), new("D", 7, 1), new("D", 8, 1), new("D", 7, 1)];
        UIPopupUtil.ShowBoxOpenPopup(0, rewards);
        _screens.Settle();
        var popup = (UIRewardBoxOpenPopup)_screens.popups.CurPopup!;
        Assert.That(popup._overlabRewardTotal.Select(r => (r.TYPE, r.ID, r.VALUE)), Is.EquivalentTo(new[] { ("G", 0, 150), ("D", 7, 2), ("D", 8, 1), ("I", 2, 1), ("I", 2, 1), ("I", 1, 5) }));
        Assert.That(rewards[1].VALUE, Is.EqualTo(100), "the rewards themselves stay as they are");
    }

    /// <summary>Two taps, quick or slow, lead to the end, where everything shows and the button takes it.</summary>
    [TestCase(0, 1)]
    [TestCase(1, 12)]
    [TestCase(3, 1)]
    [TestCase(3, 12)]
    [TestCase(20, 1)]
    public void TapsLeadThroughTheBox(int rewards, int framesBetween)
    {
        var taken = false;
        UIPopupUtil.ShowBoxOpenPopup(0, [.. Enumerable.Range(0, rewards).Select(i => new GameItemReward("I", 2, 1))], 0, () => taken = true);
        _screens.Settle();
        var popup = (UIRewardBoxOpenPopup)_screens.popups.CurPopup!;
        for (var taps = 0; taps < 2 && !popup.IsOpen; taps++)
        {
            popup.OnTap();
            _screens.Step(frames: framesBetween);
        }

        Assert.That(popup.IsOpen, Is.True);
        Assert.That(popup.sceneObject.AllBelow<UICommonRewardIcon_ScrollListItem>(), Has.Count.EqualTo(rewards));
        _screens.Click("take");
        Assert.That((taken, _screens.popups.Count), Is.EqualTo((true, 0)));
    }
}
