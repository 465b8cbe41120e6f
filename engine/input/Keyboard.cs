namespace Engine;

/// <summary>The keys of this frame. Mouse buttons count for "any".</summary>
public static class Keyboard
{
    public static bool Down(Key key) => throw new NotImplementedException();
    public static bool Held(Key key) => throw new NotImplementedException();
    public static bool Up(Key key) => throw new NotImplementedException();
    public static bool anyDown => throw new NotImplementedException();
    public static bool anyHeld => throw new NotImplementedException();
}
