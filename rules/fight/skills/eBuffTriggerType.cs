namespace Rules.Fight.Skills;

/// <summary>When the buff of a super combo starts.</summary>
public enum eBuffTriggerType
{
    None = -1, OnHit, ApplyBuff,
}
