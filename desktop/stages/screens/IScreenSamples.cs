namespace Desktop;

/// <summary>
/// What the stage <c>screens</c> opens popups and panels with. A class in this folder with an empty constructor is found by
/// itself; a screen without a sample opens empty.
/// </summary>
public interface IScreenSamples
{
    /// <summary>By the name of the template. A second line with the same name shows it a second time.</summary>
    IEnumerable<(string Name, Intent Data)> Samples => [];

    /// <summary>The same for those that have a way of their own to open, or that look at the player: nobody has logged in when <see cref="Samples"/> is read.</summary>
    IEnumerable<(string Name, Action Open)> Openings => [];
}
