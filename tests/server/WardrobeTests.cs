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

    [TestCaseSource(nameof(_refused))]
    public void OnlyWhatThePlayerOwnsIsWornAndNobodyFightsWithoutGloves(string path, (string, object)[] wish)
    {
        using var server = new TestServer();
        server.Begin();

        Assert.That((int)server.Send(path, [.. wish, ("CHARACTER_ID", TestTables.Face)])["RESULT"], Is.Not.Zero);
    }
}
