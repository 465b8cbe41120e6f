namespace Desktop.Tests;

public sealed class UnusedTests
{
    /// <summary>What nobody uses is read, kept working and translated all the same.</summary>
    [Test]
    public void EverythingHasAUse() => Assert.That(Unused.Search.Run(), Is.Empty);
}
