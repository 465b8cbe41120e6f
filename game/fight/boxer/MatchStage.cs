namespace Game.Fight.Boxer;

/// <summary>Tells sounds and the AI what happens to a round.</summary>
static class MatchStage
{
    public static void OnRoundStart() => BoxerSounds.Tell("OnRoundStart");

    public static void OnRoundResume() => BoxerSounds.Tell("OnRoundResume");

    public static void OnRoundEnd() => BoxerSounds.Tell("OnRoundEnd");
}
