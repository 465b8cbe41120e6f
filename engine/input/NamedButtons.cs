namespace Engine;

/// <summary>Buttons and axes by the names that <c>content/input.yaml</c> gives to keys. Unknown names are never pressed.</summary>
public static class NamedButtons
{
    public static bool Down(string name) => throw new NotImplementedException();
    public static bool Up(string name) => throw new NotImplementedException();

    /// <summary>From −1 to 1, growing and falling softly.</summary>
    public static float Axis(string name) => throw new NotImplementedException();

    /// <summary>−1, 0 or 1.</summary>
    public static float RawAxis(string name) => throw new NotImplementedException();

    /// <summary>Lets all go until they are pressed again.</summary>
    public static void ResetAxes() => throw new NotImplementedException();
}
