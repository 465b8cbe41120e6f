namespace Engine;

/// <summary>The engine's clocks.</summary>
public static partial class Clock
{
    /// <summary>Length of a fixed step in seconds.</summary>
    public const float fixedStep = 0.02f;
}
