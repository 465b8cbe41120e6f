namespace Drive;

/// <summary>A player dresses the boxer.</summary>
public sealed class WardrobeTests
{
    [Test]
    public void WhatIsBoughtIsWornAndWhatIsTriedOnIsNot()
    {
        using var game = new DrivenGame();
        foreach (var line in File.ReadLines(Path.Combine(TestContext.CurrentContext.TestDirectory, "wardrobe.drive")))
            DriveScript.Follow(game.Driver, line);

        Assert.That(AccountDataManager.UserData!.MainCharacterData!.GetEquippedCostumeInventoryItems().Select(item => item.id), Does.Contain(402).And.Not.Contain(611));
        var clothes = QuorinsInventory.GetItems(GameItemCategory.COSTUME)!.Count(item => CostumeItemTable.Instance.Get(item.id) is { CollectionDivisionID: not 0 });
        Assert.That(CostumeCollectionManager.instance.costumeCollectionCount, Is.EqualTo(clothes), "what is bought is collected");
    }

    [Test]
    public void TheOwnProfileLeadsToTheClothesAndShowsWhatWasChangedThere()
    {
        using var game = new DrivenGame();
        var driver = game.Driver;
        game.EnterOpenLobby();
        driver.CloseGreetings();
        driver.Press("card");
        driver.Press("ProfilePanel/Details");
        driver.Press("ClothesTab");
        driver.Press("_costumeShop");
        driver.WaitFor("OutfitPanel");
        driver.WaitFor("detail/name");
        UserDataService.RequestChangeUserIntro("New trunks!", static _ => { });
        driver.GoBack(to: "ProfilePanel");
        driver.WaitUntil(() => driver.TextOf("inputQuote") == "New trunks!", () => "the profile is an old one");
    }

    [Test]
    public void ABoxerLearnsAndGetsIntoForm()
    {
        using var game = new DrivenGame();
        game.EnterOpenLobby();
        foreach (var line in File.ReadLines(Path.Combine(TestContext.CurrentContext.TestDirectory, "training.drive")))
            DriveScript.Follow(game.Driver, line);
    }
}
