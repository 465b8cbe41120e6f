namespace Rules.Tests;

public sealed class HouseTests
{
    [Test]
    public void TheRoomIsThere() => Assert.That(typeof(Rules.RulesAssembly), Is.Not.Null);
}
