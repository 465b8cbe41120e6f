namespace Game;

/// <summary>Names this assembly, for those who look up its components by name.</summary>
public static class GameAssembly
{
}
