namespace Rules.Events;

/// <summary>How a guide draws attention.</summary>
[Flags]
public enum eIconAnimationType
{
    None = 0,
    Icon_Scale = 1,
    Icon_Move = 2,
    SubText_Flicker = 4,
    Max = 2147483647,
}
