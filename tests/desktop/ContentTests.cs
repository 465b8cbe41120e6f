using Engine;

namespace Desktop.Tests;

/// <summary>Follows every reference in the game's content, as <c>./play --check</c> does.</summary>
public sealed class ContentTests
{
    [Test]
    public void TheContentHasNoFaults()
    {
        Assert.That(Play.FindCheckout(), Is.Not.Null);
        var content = ContentBuilder.ContentBuild.Run(Play.FindCheckout()!);
        using var loop = new GameLoop(new() { contentFolder = content.Folder });

        Assert.That(content.Faults.Concat(ContentCheck.Run()), Is.Empty);
    }
}
