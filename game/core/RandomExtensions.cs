namespace Game.Core;

/// <summary>Chances without a memory, for what happens too seldom to show a pattern.</summary>
public static class RandomExtensions
{
    public const int InvalidIndex = -1;
}
