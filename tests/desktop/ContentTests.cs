namespace Desktop.Tests;

public sealed class ContentTests
{
    [Test]
    public void TheContentHasNoFaults() => Assert.That(Play.FaultsOfContent(), Is.Empty);
}
