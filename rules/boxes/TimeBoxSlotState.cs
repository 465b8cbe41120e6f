namespace Rules.Boxes;

/// <summary>What happens in a slot for boxes.</summary>
public enum TimeBoxSlotState
{
    Invalid = -1, Empty, Idle, Progress, Open, Reserve,
}
