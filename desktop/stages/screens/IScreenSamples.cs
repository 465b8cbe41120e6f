namespace Desktop;

/// <summary>
/// What the stage <c>screens</c> opens popups and panels with. A class in this folder with an empty constructor is found by
/// itself; a screen without a sample opens empty.
/// </summary>
public interface IScreenSamples
{
    /// <summary>By the name of the template. A second line with the same name shows it a second time.</summary>
    IEnumerable<(string Name, Intent Data)> Samples { get; }
}
