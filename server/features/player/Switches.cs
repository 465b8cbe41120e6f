namespace Server;

/// <summary>
/// Closes parts of the game for all players while something is wrong with them: whoever runs the server writes their keys into a file, a line
/// for each. The names of <see cref="eDisableObjectType"/> close the button of a kind of match, and with "hidden" behind them they take it
/// away. It counts from a player's next login on.
/// </summary>
public sealed class Switches : IFeature
{
    public void AddTo(RequestTable table)
    {
    }

    public void AddGameData(Request request)
    {
        List<string> lines = File.Exists(request.Server.Options.ClosedFile) ? [.. File.ReadLines(request.Server.Options.ClosedFile).Select(line => line.Trim())] : [];
        // The game remembers what it was told last, so what opens again must be told, too.
        foreach (var key in FeatureSwitches.Keys)
            request.Tell(key, !lines.Contains(key));
        request.Tell(FeatureSwitches.SavesReplays, !lines.Contains(FeatureSwitches.SavesReplays));
        request.Tell(FeatureSwitches.NoGearModify, lines.Contains(FeatureSwitches.NoGearModify));
        request.Tell("CHALLENGE_MODE_BUTTON_STATE", lines.Select(StateOf).OfType<ChallengeModeButtonState>().ToList());
    }

    static ChallengeModeButtonState? StateOf(string line)
    {
        const string Hidden = " hidden";
        var isHidden = line.EndsWith(Hidden, StringComparison.Ordinal);
        return Enum.TryParse<eDisableObjectType>(isHidden ? line[..^Hidden.Length] : line, out var mode)
            ? new() { game_mode_index = (int)mode, button_shown_state = !isHidden }
            : null;
    }
}
