namespace Game.Tests;

public sealed class HouseTests
{
    [Test]
    public void TheRoomIsThere() => Assert.That(typeof(Game.GameAssembly), Is.Not.Null);
}
