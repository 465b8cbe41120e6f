namespace Rules.Match.Records;

/// <summary>What a boxer can do, as the record of a match lists it.</summary>
public enum ActionType
{
    NONE = 0, JAB, HOOK, UPPERCUT, WEAVING, CLINCH, BLOCK, MEGAPUNCH,
}

/// <summary>One action of a boxer.</summary>
public sealed class ActionData
{
    /// <summary>The value of a dodge that a trained guard made by itself.</summary>
    public const int Unasked = 1;

    [JsonAttrib(Name = "ACTION_TYPE")] public ActionType type;
    [JsonAttrib(Name = "ACTION_VALUE")] public int ActionValue;
}
