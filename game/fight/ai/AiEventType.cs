namespace Game.Fight.Ai;

/// <summary>What a module's graph hears. An underscore is sent as a space, and what the other boxer does begins with "OPPONENT".</summary>
public enum AiEventType
{
    Invalid = 0, IDLE, EVADE, GROGGY, GROGGY_END, RAGE, RAGE_END, ATTACK, ATTACK_RESULT, ATTACK_END, HIT, DAMAGE, MISS, GUARD_BROKEN,
    ATTACK_CANCEL, CLINCH_BEGIN, CLINCH, CLINCH_END, CLINCH_ENABLED, CLINCH_DISABLED, BLOCK, BLOCK_BEGIN, BLOCK_END, MEGAPUNCH_START,
    MEGAPUNCH_END, MEGAPUNCH_STOP, EVADE_CANCEL, BOSS_EXHAUSTED, BOSS_SUPER_EXHAUSTED,
}

/// <summary>Numbers that describe the fight; the mind hangs on some of them.</summary>
public enum AiFuzzyType { Invalid = -1, Rage = 0, RageOpponent, Damage, Evade, Count }
