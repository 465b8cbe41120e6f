namespace Engine;

/// <summary>Plays sounds by their ids.</summary>
public static class Sounds { }
