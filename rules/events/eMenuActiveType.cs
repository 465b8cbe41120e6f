namespace Rules.Events;

/// <summary>When the menu entry of a guide is active.</summary>
public enum eMenuActiveType
{
    Always, MatchScheduleExsist, AND_TargetAchvCompleted,

    /// <summary>One of these triggers of the advice after a defeat holds (DefeatOvercomeGuideTable).</summary>
    Advised,
    BoxReady,
}
