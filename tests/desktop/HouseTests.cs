namespace Desktop.Tests;

public sealed class HouseTests
{
    [Test]
    public void TheRoomIsThere() => Assert.That(typeof(Desktop.PlayOptions), Is.Not.Null);
}
