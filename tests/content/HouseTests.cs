namespace ContentBuilder.Tests;

public sealed class HouseTests
{
    [Test]
    public void TheRoomIsThere() => Assert.That(typeof(ContentBuilder.ContentBuild), Is.Not.Null);
}
