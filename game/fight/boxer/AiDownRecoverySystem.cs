namespace Game.Fight.Boxer;

/// <summary>A computer's boxer gets up a few times in a match, and later each time.</summary>
public sealed class AiDownRecoverySystem(Character boxer) : DownRecoverySystem(boxer)
{
    protected override bool IsExhausted => !HasStrength;

    protected override void Prepare() => PrepareAsComputer();
}
