namespace Rules.Guides;

/// <summary>Where a guide points to.</summary>
public enum eGuidePlaceType
{
    None = -1, Scene, Prefab, Custom, Max,
}
