namespace Rules.Missions.Records;

public enum eTutorialState
{
    NONE, PLAYING, CLEAR,
}

public enum eiNDICATORState
{
    NONE, PLAYING, CLEAR,
}

/// <summary>A tutorial that the player has begun or done.</summary>
public sealed class TutorialProgress
{
    [JsonAttrib(Name = "TUTORIAL_ID")] public int TutorialID { get; set; }
    [JsonAttrib(Name = "STATE")] public eTutorialState State { get; set; }
}

/// <summary>A set of hints that was followed to its end.</summary>
public sealed class IndicatorList
{
    [JsonAttrib] public int indicator_ID { get; set; }
}

/// <summary>The set of hints that runs now; 0 for none.</summary>
public sealed class IndicatorProgress
{
    [JsonAttrib] public int indicator_ID { get; set; }
    [JsonAttrib(Name = "indicator_state")] public eiNDICATORState State { get; set; }
}
