namespace Game.Features.Gear.Manage;

/// <summary>A stat of the boxer beside his others.</summary>
public sealed class GearStatLine : SceneComponent
{
    public StatType stat;
    public ProgressBar _bar = null!;
    public UILabelHelper _value = null!;

    /// <summary>What the line adds up: the same as beside an opponent before a match.</summary>
    public StatType[] Stats => stat switch
    {
        StatType.POWER_JAB => [StatType.COMBINATION_JAB, StatType.POWER_JAB, StatType.SPEED_JAB],
        StatType.POWER_HOOK => [StatType.COMBINATION_HOOK, StatType.POWER_HOOK, StatType.SPEED_HOOK],
        StatType.POWER_UPPERCUT => [StatType.COMBINATION_UPPERCUT, StatType.POWER_UPPERCUT, StatType.SPEED_UPPERCUT],
        StatType.RESIST_GROUP => [StatType.RESIST_JAB, StatType.RESIST_HOOK, StatType.RESIST_UPPERCUT],
        _ => [stat],
    };

    /// <summary>Health comes in far greater numbers than the others.</summary>
    public float InBar(long value) => stat == StatType.HEALTH ? value * 0.1f : value;

    public void Show(long value, float most)
    {
        _bar.value = most > 0 ? InBar(value) / most : 0;
        _value.DoRefresh([value]);
    }
}
