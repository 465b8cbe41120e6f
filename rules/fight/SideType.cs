namespace Rules.Fight;

/// <summary>The side of a punch or of an evasion; back is a step away.</summary>
public enum SideType
{
    Invalid, Left, Right, Back,
}
