namespace ContentBuilder.Tests;

public sealed class HouseTests
{
    [Test]
    public void TheRoomIsThere() => Assert.That(typeof(ContentBuilder.ContentFolder), Is.Not.Null);
}
