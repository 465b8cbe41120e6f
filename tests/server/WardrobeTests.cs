namespace Server.Tests;

public sealed class WardrobeTests
{
    [Test]
    public void OnlyWhatThePlayerOwnsIsWorn()
    {
        using var server = new TestServer();
        server.Begin();

        Assert.That((int)server.Send("GameItem/requestItemEquip", ("ITEM_SN", 99L), ("COSTUME_TYPE", 7), ("CHARACTER_ID", TestTables.Face))["RESULT"], Is.Not.Zero);
    }
}
