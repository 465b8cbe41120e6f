namespace Game.Fight.Boxer;

/// <summary>Cut-scenes that boxers set off, by themselves or by the state that they are in. A match without a stage goes on without them.</summary>
static class BoxerStage
{
    public static void Play(string sequence, Character? boxer)
    {
    }

    public static void Stop()
    {
    }

    /// <summary>Goes on when the scene is over, or at once without one.</summary>
    public static void OnBreakTimeSelect(Character boxer, BreakTimeSelectionEnum choice, Action onFinished) => onFinished();

    public static void OnGroggyStart()
    {
    }

    public static void OnGroggyEnd()
    {
    }

    public static void OnEvadeEnd()
    {
    }

    public static void OnPlayerDownRecovery(string downAnimName)
    {
    }

    /// <summary>0 to 1.</summary>
    public static void SetPlaybackTime(float fraction)
    {
    }
}
