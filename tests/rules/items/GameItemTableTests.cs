namespace Rules.Tests.Items;

public sealed class GameItemTableTests
{
    [TearDown]
    public void Release() => XmlUtil.ReleaseTables();

    [Test]
    public void GearGoesWhereTheItemTableFilesIt()
    {
        GearItemTable.Instance.Fill(new() { items = [new() { itemID = 1, rarity = 3 }, new() { itemID = 2, rarity = 9 }] });
        ItemTable.Instance.Fill(new() { items = [new() { itemID = 2, thirdPartyData = GameItemCategory.BIO_GEAR }] });
        ShopItemTable.Instance.Fill(new() { items = [new() { productID = 5, itemID = 1, arrayPriority = 4 }] });
        GameItemTable.Instance.GloveMaxRarity = 0;

        Assert.That(GameItemTable.Instance.Build(new()), Is.True);
        Assert.That((GameItemTable.Instance.GetGear(1)!.category, GameItemTable.Instance.GetGear(2)!.category), Is.EqualTo((GameItemCategory.GEAR, GameItemCategory.BIO_GEAR)));
        Assert.That((GameItemTable.Instance.GloveMaxRarity, GameItemTable.Instance.FindItemByProductId(5)!.arrayPriority), Is.EqualTo((3, 4)));
    }

    /// <summary>Else boxes put two pieces of gear into one, and new gloves look as if one had them.</summary>
    [Test]
    public void AnItemWithoutARowIsWhatItsTableHolds()
    {
        ConsumeItemTable.Instance.Fill(new() { items = [new() { itemID = 1 }] });
        GearItemTable.Instance.Fill(new() { items = [new() { itemID = 2 }] });
        GloveCostumeTable.Items[3] = new();
        GameItemTable.Instance.Build(new());

        Assert.That(Enumerable.Range(1, 3).Select(id => (ItemTable.Instance.Get(id)!.isAddable, ItemTable.Instance.Get(id)!.thirdPartyData)),
            Is.EqualTo(new[] { (true, GameItemCategory.CONSUME), (false, GameItemCategory.GEAR), (false, GameItemCategory.GLOVE_COSTUME) }));
    }

    [Test]
    public void TwoTablesCanNotUseOneId()
    {
        GearItemTable.Instance.Fill(new() { items = [new() { itemID = 1 }] });
        CostumeItemTable.Instance.Fill(new() { items = [new() { itemID = 1 }] });
        ProfileItemTable.Instance.Fill(new() { items = [new() { itemID = 7 }] });
        var message = new StringBuilder();

        Assert.That(GameItemTable.Instance.Build(message), Is.False);
        Assert.That(message.ToString(), Does.Contain("itemID:1 is Duplicate!"));
        Assert.That(GameItemTable.Instance.GetItemData(7), Is.Not.Null, "the other tables are there all the same");
    }

    [Test]
    public void ACostumeCoversOtherParts() =>
        Assert.That(new CostumeItemData { intrudeParts = 193 }.IntrudePartArray, Is.EquivalentTo(new[] { CostumeType.BELT, CostumeType.HEAD, CostumeType.ACC }));

    /// <summary>What never changes has the fourth place; the others fill up what is free, and what finds no place is left out.</summary>
    [TestCase("1,2,9,-1,3,4,5", "1,2,3,9,4")]
    [TestCase("9,1,2,3,4", "1,2,3,9,4")]
    [TestCase("1,2,3,4,9", "1,2,3,9,")]
    public void OpponentsWearGearByItsRecipe(string groups, string places)
    {
        GearOptionTable.Instance.Fill(new() { items = [new() { OptionGroupID = 9, ID = 9, GroupType = GearOptionGroupType.FIXED, valueLevels = "1" }] });
        List<int> asked = [.. groups.Split(',').Select(int.Parse)];
        var gear = new GearsPresetData { GloveItemID = 1, GloveLv = 7, OptionGroupIds = asked, OptionIds = asked }.ToGloveItem();

        Assert.That(string.Join(',', Enumerable.Range(1, 5).Select(slot => gear.GetOptionId(slot) is > 0 and var option ? $"{(int)option}" : "")), Is.EqualTo(places));
    }
}
