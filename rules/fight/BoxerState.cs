namespace Rules.Fight;

/// <summary>What a boxer is doing. AI tables name the values up to <see cref="WeavingSuccess"/>.</summary>
public enum BoxerState
{
    Invalid = 0, Idle, Attack, Evade, Block, BlockBroken, Down, Stand, Hit, Groggy, ClinchTry, Recovery, Clinch, WeavingSuccess,
    BossExhausted, BossSuperExhausted, Counter, CounterExceptMegapunch,
}
