namespace Game.Fight.Rules;

/// <summary>A short line for the player, as the round panel is told of it. Life in seconds. A remark gives way to advice.</summary>
public sealed record SystemMessage(string text, float lifeTime, float scale, bool isRemark = false);
