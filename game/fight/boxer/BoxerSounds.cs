namespace Game.Fight.Boxer;

/// <summary>Moments of a match that are heard, by the names that their sounds' owner gives them.</summary>
static class BoxerSounds
{
    static readonly Dictionary<string, Action<Character?>> _moments = new()
    {
        ["OnAttackBegin"] = SoundManager.OnAttackBegin,
        ["OnDown"] = boxer => SoundManager.OnDown(boxer!),
        ["OnEvade"] = boxer => SoundManager.OnEvade(boxer!),
        ["OnEvadeEnd"] = _ => SoundManager.OnEvadeEnd(),
        ["OnGameEnd"] = _ => SoundManager.OnGameEnd(),
        ["OnGroggyEnd"] = _ => SoundManager.OnGroggyEnd(),
        ["OnGroggyOut"] = _ => SoundManager.OnGroggyOut(),
        ["OnGroggyStart"] = _ => SoundManager.OnGroggyStart(),
        ["OnMegaPunch"] = _ => SoundManager.OnMegaPunch(),
        ["OnPlayerCommand"] = _ => SoundManager.OnPlayerCommand(),
        ["OnPlayerRecoveryBegin"] = _ => SoundManager.OnPlayerRecoveryBegin(),
        ["OnPlayerRecoveryEnd"] = _ => SoundManager.OnPlayerRecoveryEnd(),
        ["OnProcDamage"] = boxer => SoundManager.OnProcDamage(boxer!),
        ["OnReadyDone"] = _ => SoundManager.OnReadyDone(),
        ["OnRoundEnd"] = _ => SoundManager.OnRoundEnd(),
        ["OnRoundResume"] = _ => SoundManager.OnRoundResume(),
        ["OnRoundStart"] = _ => SoundManager.OnRoundStart(),
        ["OnRounding"] = _ => SoundManager.OnRounding(),
        ["OnSuperArmorHit"] = _ => SoundManager.OnSuperArmorHit(),
    };

    public static void Tell(string moment, Character? boxer = null) => _moments[moment](boxer);
}
