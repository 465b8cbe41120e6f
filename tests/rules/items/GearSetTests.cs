namespace Rules.Tests.Items;

/// <summary>Gloves of one set, each for its punch, with its rarity.</summary>
public sealed class GearSetTests
{
    TestTables _tables = null!;

    [SetUp]
    public void Fill()
    {
        _tables = new TestTables();
        foreach (var (id, rarity) in new[] { (11, 5), (12, 6), (21, 4), (31, 4), (91, 6) })
            GearItemTable.Items[id] = new() { itemID = id, rarity = rarity };
        _tables.Build(GearOptionTable.Instance, new GearOptionContainer { items = [new() { ID = 300 }, new() { ID = 500 }] });
        _tables.Build(GearSetTable.Instance, new GearSetContainer
        {
            Sets = [new() { ID = 1, Target_Jab = "11,12", Target_Hook = "21;99", Target_Uppercut = "31" }],
            Options = [new() { SetId = 1, Rarity = 3, OptionId = 300 }, new() { SetId = 1, Rarity = 5, OptionId = 500 }],
        });
        _tables.Build(OmegaLaboratoryTable.Instance, new OmegaLaboratoryContainer { items = [new() { OmegaSetID = 1, OptionID_Unique = 500 }] });
    }

    [TearDown]
    public void Empty() => _tables.Dispose();

    [Test]
    public void TheWeakestPieceSaysHowStrongTheSetIs()
    {
        GearItem[] worn = [new() { sn = 1, id = 11, level = 10 }, new() { sn = 2, id = 21, level = 20 }, new() { sn = 3, id = 31, level = 15 }];

        var set = GearSetTable.Instance.GetGearSet(worn, charId: 7)!;

        Assert.That((set.SetId, set.Rarity, set.Level), Is.EqualTo((1, 4, 15)));
        Assert.That(set.Options.ConvertAll(option => option.ID), Is.EqualTo(new[] { 300 }));
        Assert.That(GearSetTable.Instance.GetGearSet(worn[..2], 7), Is.Null);
        Assert.That(GearSetTable.Instance.Get(1)!.GetProgress(worn[..2]), Is.EqualTo(2 / 3f));
    }

    [TestCase(1, 300)]
    [TestCase(4, 300)]
    [TestCase(6, 500)]
    public void ARarityWithoutOptionsTakesThoseBelow(int rarity, int option) =>
        Assert.That(GearSetTable.Instance.Get(1)!.GetOptions(rarity), Is.EqualTo(new[] { option }));

    [TestCase(new[] { 11, 12, 21, 31, 91 }, 4)]
    [TestCase(new[] { 12, 21, 91 }, 0)]         // no uppercut glove
    public void AnOmegaSetNeedsAGloveForEachPunch(int[] everOwned, int rarity) =>
        Assert.That(OmegaLaboratoryTable.Instance.GetInventoryGearSetRarity(everOwned, 1), Is.EqualTo(rarity));
}
