using System.Text;

namespace Rules.Tests.Items;

public sealed class GameItemTableTests
{
    [TearDown]
    public void Release() => XmlUtil.ReleaseTables();

    [Test]
    public void GearGoesWhereTheItemTableFilesIt()
    {
        Build(GearItemTable.Instance, new GearItemContainer { items = [new() { itemID = 1, rarity = 3 }, new() { itemID = 2, rarity = 9 }] });
        Build(ItemTable.Instance, new ItemContainer { items = [new() { itemID = 2, thirdPartyData = GameItemCategory.BIO_GEAR }] });
        Build(ShopItemTable.Instance, new ShopItemContainer { items = [new() { productID = 5, itemID = 1, arrayPriority = 4 }] });
        GameItemTable.Instance.GloveMaxRarity = 0;

        Assert.That(GameItemTable.Instance.Build(new()), Is.True);
        Assert.That((GameItemTable.Instance.GetGear(1)!.category, GameItemTable.Instance.GetGear(2)!.category), Is.EqualTo((GameItemCategory.GEAR, GameItemCategory.BIO_GEAR)));
        Assert.That((GameItemTable.Instance.GloveMaxRarity, GameItemTable.Instance.FindItemByProductId(5)!.arrayPriority), Is.EqualTo((3, 4)));
    }

    /// <summary>Else boxes put two pieces of gear into one, and new gloves look as if one had them.</summary>
    [Test]
    public void AnItemWithoutARowIsWhatItsTableHolds()
    {
        Build(ConsumeItemTable.Instance, new ConsumeItemContainer { items = [new() { itemID = 1 }] });
        Build(GearItemTable.Instance, new GearItemContainer { items = [new() { itemID = 2 }] });
        GloveCostumeTable.Items[3] = new();
        GameItemTable.Instance.Build(new());

        Assert.That(Enumerable.Range(1, 3).Select(id => (ItemTable.Instance.Get(id)!.isAddable, ItemTable.Instance.Get(id)!.thirdPartyData)),
            Is.EqualTo(new[] { (true, GameItemCategory.CONSUME), (false, GameItemCategory.GEAR), (false, GameItemCategory.GLOVE_COSTUME) }));
    }

    [Test]
    public void TwoTablesCanNotUseOneId()
    {
        Build(GearItemTable.Instance, new GearItemContainer { items = [new() { itemID = 1 }] });
        Build(CostumeItemTable.Instance, new CostumeItemContainer { items = [new() { itemID = 1 }] });
        Build(ProfileItemTable.Instance, new ProfileItemContainer { items = [new() { itemID = 7 }] });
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
        Build(GearOptionTable.Instance, new GearOptionContainer { items = [new() { OptionGroupID = 9, ID = 9, GroupType = GearOptionGroupType.FIXED, valueLevels = "1" }] });
        List<int> asked = [.. groups.Split(',').Select(int.Parse)];
        var gear = new GearsPresetData { GloveItemID = 1, GloveLv = 7, OptionGroupIds = asked, OptionIds = asked }.ToGloveItem();

        Assert.That(string.Join(',', Enumerable.Range(1, 5).Select(slot => gear.GetOptionId(slot) is > 0 and var option ? $"{(int)option}" : "")), Is.EqualTo(places));
    }

    static void Build<TKey, TValue, TContainer, TTable>(BaseTable<TKey, TValue, TContainer, TTable> table, TContainer rows)
        where TKey : notnull
        where TContainer : class
        where TTable : BaseTable<TKey, TValue, TContainer, TTable>, new() => table.Build(new StringBuilder(), rows, UsingFlags.All, true);
}
