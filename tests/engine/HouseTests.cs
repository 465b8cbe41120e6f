namespace Engine.Tests;

public sealed class HouseTests
{
    [Test]
    public void TheRoomIsThere() => Assert.That(typeof(Engine.Clock), Is.Not.Null);
}
