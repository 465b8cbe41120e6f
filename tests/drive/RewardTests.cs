namespace Drive;

public sealed class RewardTests
{
    /// <summary>Whatever a package holds has a name, a picture and a text for the letter that brings it.</summary>
    [Test]
    public void EveryRewardSaysWhatItIs()
    {
        using var game = new DrivenGame("screens", 1280, 720);
        game.Driver.WaitFor("Screens");
        var silent = RewardTable.Items.Values.SelectMany(package => package).DistinctBy(reward => (reward.TYPE, reward.ID))
            .Select(reward => (reward.TYPE, reward.ID, name: reward.GetName(), text: reward.GetRewardText(commonstring: true),
                desc: new CommonReward(reward).GetRewardDesc(), icon: reward.GetIconName()))
            .Where(row => row.icon.Length == 0 || new[] { row.name, row.text, row.desc }.Any(text => text.Length == 0 || text.Contains("ERROR", StringComparison.Ordinal))).ToList();
        Assert.That(silent, Is.Empty, () => string.Join('\n', silent));
    }

    [Test]
    public void EveryRewardCanBeLookedAt()
    {
        using var game = new DrivenGame("screens", 1280, 720);
        var walk = game.Driver.WaitFor("Screens").Get<ScreenWalk>()!;
        game.Driver.WaitUntil(() => walk.hasPlayer, () => "nobody logs in");
        var faults = new List<string>();
        foreach (var reward in RewardTable.Items.Values.SelectMany(package => package).DistinctBy(reward => (reward.TYPE, reward.ID)).ToList())
        {
            UIPopupManager.instance.CloseAllPopup();
            game.Driver.Wait(0.2f);
            UIPopupShortcut.ShowProductDetailInfoPopup(reward.TYPE, reward.ID);
            game.Driver.Wait(0.4f);
            if (UIPopupManager.instance.CurPopup is not { sceneObject: var popup })
                faults.Add($"{reward.TYPE} {reward.ID}: nothing opens");
            else
                faults.AddRange(TextFaults.Of(game.Driver, popup).Select(fault => $"{reward.TYPE} {reward.ID}: {fault}"));
        }
        Assert.That(faults, Is.Empty, () => string.Join('\n', faults));
    }

    /// <summary>At its end the game says whether something sounds on.</summary>
    [Test]
    public void MoneyFromABoxIsHeardOnce()
    {
        using var game = new DrivenGame();
        game.EnterLobby();
        game.Driver.CloseGreetings();
        UIPopupUtil.ShowBoxOpenPopup(101, [new(RewardTypes.REWARD_GOLD, 0, 400)], action: static () => { });
        game.Driver.Wait(2);
    }

    /// <summary>Money opens no window, so its tooltip has to stay long enough to be read.</summary>
    [Test]
    public void AClickOnMoneyTellsWhatItIsUntilTheMouseGoes()
    {
        using var game = new DrivenGame("screens", 1280, 720);
        var driver = game.Driver;
        var walk = driver.WaitFor("Screens").Get<ScreenWalk>()!;
        driver.WaitUntil(() => walk.hasPlayer, () => "nobody logs in");
        UIPopupManager.instance.CloseAllPopup();
        UIPopupShortcut.ShowPackageDetailViewPopup([new(RewardTypes.REWARD_CASH, 0, 5)], "Shop_Odds");
        driver.WaitFor("PackageDetailViewPopup");
        driver.Press("ContentsRow/icon");
        driver.Wait(1);
        Assert.That(driver.TextOf("labelName"), Is.EqualTo(StringTable.Instance.GetItem("Common_Tooltip_Gold_Name")));
    }
}
