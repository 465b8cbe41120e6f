namespace Game.Features.Guides.Defeats;

/// <summary>How a match of this session ended.</summary>
public readonly record struct MatchHistory(bool IsDefeat, MatchType MatchType);
