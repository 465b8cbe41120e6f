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
    public void ABoxerLearnsAndGetsIntoForm()
    {
        using var game = new DrivenGame();
        game.EnterOpenLobby();
        foreach (var line in File.ReadLines(Path.Combine(TestContext.CurrentContext.TestDirectory, "training.drive")))
            DriveScript.Follow(game.Driver, line);
    }
}
