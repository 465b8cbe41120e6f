namespace Rules.Houses;

/// <summary>The three things that a rich boxer collects.</summary>
public enum eSuperRichType
{
    HOUSE, VEHICLE, STAFF, MAX,
}
