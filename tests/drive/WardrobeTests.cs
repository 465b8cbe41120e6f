using Engine;
using Rules.Guides;

namespace Drive;

/// <summary>A player dresses the boxer.</summary>
public sealed class WardrobeTests
{
    [Test]
    public void WhatIsBoughtIsWornAndWhatIsTriedOnIsNot()
    {
        using var game = new DrivenGame();
        foreach (var line in DrivenGame.LinesOf("wardrobe.drive"))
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
        foreach (var line in DrivenGame.LinesOf("training.drive"))
            DriveScript.Follow(game.Driver, line);
    }

    /// <summary>Whoever just presses on after a defeat must not lose all that he has saved.</summary>
    [Test]
    public void SentToHisSkillPointsABoxerSpendsOneStepWithEnterAndIsHomeAgain()
    {
        using var game = new DrivenGame();
        game.EnterOpenLobby();
        game.Driver.CloseGreetings();
        var before = Points();
        OvercomingDefeatManager.instance.DoGuideAction(DefeatOvercomeGuideTable.Instance.GuideDatas.First(static guide => guide.Destination == DefeatOvercomeGuideTriggerData.eType.SkillPointsLeft));
        game.Driver.WaitFor("SkillEnterPanel");
        for (var presses = 0; presses < 10 && !game.Driver.Sees("MainPanel"); presses++)
        {
            game.Driver.Type(Key.Return);
            game.Driver.Wait(1);
            game.Driver.Rest();
        }

        Assert.That((game.Driver.Sees("MainPanel"), before - Points()), Is.EqualTo((true, 1)));

        static int Points() => ((AccountCharacterData)AccountDataManager.UserData!.MainCharacterData!).GetSkillPoint();
    }
}
