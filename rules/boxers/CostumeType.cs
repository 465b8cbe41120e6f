namespace Rules.Boxers;

/// <summary>The parts of a costume, and what a boxer can show off with.</summary>
public enum CostumeType
{
    All = 0, GLOVES, SKIN, HEAD, HAIR, FACE, TOP, BOTTOMS, SHOES, ACC, MUSTACHE, BELT, MAKEUP, VICTORY, PROVOKE, RAGE,
}
