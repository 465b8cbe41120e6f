namespace Game.Features.Matches.Rival;

/// <summary>How a rival stands. He keeps to it until he wins or loses, also over a restart.</summary>
public sealed record RivalGameTargetCharacterAnimationData(int CurrentRivalLeagueIndex, long TargetID, int AnimationIndex, bool IsDefeated)
{
    const char DIVIDE_KEY = '/';

    /// <summary>None for a text that is no such record.</summary>
    public static RivalGameTargetCharacterAnimationData? Parse(string text) =>
        text.Split(DIVIDE_KEY) is [var season, var target, var pose, var isDefeated] && int.TryParse(season, CultureInfo.InvariantCulture, out var number)
        && long.TryParse(target, CultureInfo.InvariantCulture, out var id) && int.TryParse(pose, CultureInfo.InvariantCulture, out var index)
            ? new(number, id, index, isDefeated == "1") : null;

    public string ToJsonString() => string.Join(DIVIDE_KEY, CurrentRivalLeagueIndex, TargetID, AnimationIndex, IsDefeated ? 1 : 0);
}
