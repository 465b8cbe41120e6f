namespace Rules.Events;

/// <summary>The scenes and lines of the story.</summary>
[XmlOption(Client)]
public sealed class StorytellingContainer : TableContainer;
