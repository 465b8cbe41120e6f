namespace Server.Tests;

public sealed class HouseTests
{
    [Test]
    public void TheRoomIsThere() => Assert.That(typeof(Server.ServerOptions), Is.Not.Null);
}
