namespace Rules.Items;

/// <summary>The punch that an improved option is about.</summary>
public enum TargetCategory
{
    Invalid, Jab, Hook, Uppercut,
}
