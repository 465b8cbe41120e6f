namespace Server;

/// <summary>
/// Closes parts of the game for all players while something is wrong with them: whoever runs the server writes their keys into a file, a line
/// for each. It counts from a player's next login on.
/// </summary>
public sealed class Switches : IFeature
{
    public void AddTo(RequestTable table)
    {
    }

    public void AddGameData(Request request)
    {
        if (!File.Exists(request.Server.Options.ClosedFile))
            return;
        foreach (var key in File.ReadLines(request.Server.Options.ClosedFile).Select(line => line.Trim()).Where(FeatureSwitches.Keys.Contains))
            request.Tell(key, false);
    }
}
