namespace Rules.Bosses;

/// <summary>The reaction tests of a boss.</summary>
public enum eBossBattleQTEType
{
    None = -1, QteTypeA, QteTypeB,
}
