namespace Server.Tests;

public sealed class WardrobeTests
{
    const long Unknown = 99;

    static readonly TestCaseData[] _refused =
    [
        new("GameItem/requestItemEquip", new (string, object)[] { ("ITEM_SN", Unknown), ("COSTUME_TYPE", 7) }),
        new("GameItem/requestMotionEquip", new (string, object)[] { ("ITEM_ID", (int)Unknown), ("MOTION_TYPE", (int)MotionType.VICTORY) }),
        new("GameItem/requestUpdateGearSlot", new (string, object)[] { ("SLOT_IDX", (int)GearSlotType.GLOVE_SLOT1), ("GEAR_SN", Unknown) }),
        new("Bio/RequestBioEquip", new (string, object)[] { ("BIO_ID", (int)Unknown) }),
        new("GameItem/requestReleaseGearSlot", new (string, object)[] { ("SLOT_IDX", (int)GearSlotType.GLOVE_SLOT1) }),
    ];

    [Test]
    public void CollectedClothesRaiseTheirListAndBringGifts()
    {
        using var server = new TestServer();
        server.Begin();
        Assert.That((LevelUp(), TakeGift()), Is.EqualTo((0, 0)), "the player has no hat");

        server.Send("Gameitem/PurchaseGameshopProduct", ("PRODUCT_ID", TestTables.Hat));

        Assert.That((LevelUp(), LevelUp()), Is.EqualTo((1, 0)), "one hat is enough for one level");
        Assert.That((TakeGift(), TakeGift()), Is.EqualTo((1, 0)));
        var list = server.Send("CostumeCollection/RequestCostumeCollectionInfo").ToObject<List<CostumeCollectionListInfo>>("COSTUME_COLLECTION_LIST_INFO")!.Single();
        Assert.That((list.LIST_LEVEL, list.CP), Is.EqualTo((1, 20)));

        int LevelUp() => Level("RequestCostumeCollectionListLvUp", ("LIST_ID", TestTables.Hats));
        int TakeGift() => Level("RequestCostumeCollectionLvUpdate");
        int Level(string request, params (string, object)[] body) => server.Send($"CostumeCollection/{request}", body)["NEW_LEVEL"] is { } level ? (int)level : 0;
    }

    [TestCaseSource(nameof(_refused))]
    public void OnlyWhatThePlayerOwnsIsWornAndNobodyFightsWithoutGloves(string path, (string, object)[] wish)
    {
        using var server = new TestServer();
        server.Begin();

        Assert.That((int)server.Send(path, [.. wish, ("CHARACTER_ID", TestTables.Face)])["RESULT"], Is.Not.Zero);
    }
}
