namespace Drive;

public sealed class HouseTests
{
    [Test]
    public void TheRoomIsThere() => Assert.That(typeof(Desktop.PlayOptions), Is.Not.Null);
}
