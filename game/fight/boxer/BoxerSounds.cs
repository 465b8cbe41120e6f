namespace Game.Fight.Boxer;

/// <summary>Moments of a match that are heard, by the names that their sounds' owner gives them.</summary>
static class BoxerSounds
{
    static readonly Dictionary<string, Action> _moments = new()
    {
        ["OnGroggyStart"] = SoundManager.OnGroggyStart,
        ["OnGroggyEnd"] = SoundManager.OnGroggyEnd,
        ["OnPlayerRecoveryBegin"] = SoundManager.OnPlayerRecoveryBegin,
        ["OnPlayerRecoveryEnd"] = SoundManager.OnPlayerRecoveryEnd,
        ["OnRoundEnd"] = SoundManager.OnRoundEnd,
        ["OnRoundResume"] = SoundManager.OnRoundResume,
        ["OnRoundStart"] = SoundManager.OnRoundStart,
    };

    public static void Tell(string moment, Character? boxer = null) => _moments[moment]();
}
