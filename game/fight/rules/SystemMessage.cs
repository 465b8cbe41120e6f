namespace Game.Fight.Rules;

/// <summary>A short line for the player, as the round panel is told of it. Life in seconds.</summary>
public sealed record SystemMessage(string text, float lifeTime, float scale);
