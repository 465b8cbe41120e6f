namespace Game.Fight.Boxer;

/// <summary>How a boxer gets up.</summary>
public partial class DownRecoverySystem
{
    /// <summary>The count at which a computer's boxer gets up.</summary>
    public int recoveryTime { get; protected set; }

    /// <summary>How often he got up at once in this match.</summary>
    public int currentImmediatelyCount { get; protected set; }

    /// <summary>The count is out.</summary>
    public virtual void KOEventHandler()
    {
    }

    public virtual void OnRecoveryComplete(bool immediately)
    {
    }
}

public partial class AiDownRecoverySystem : DownRecoverySystem;
