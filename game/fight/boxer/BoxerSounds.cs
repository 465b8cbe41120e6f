namespace Game.Fight.Boxer;

/// <summary>Moments of a match that are heard.</summary>
static class BoxerSounds
{
    public static void Tell(string moment, Character? boxer = null)
    {
    }
}
