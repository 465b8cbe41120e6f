namespace Game.Features.Gear.Manage;

/// <summary>A stat of the boxer beside his others.</summary>
public sealed class GearStatLine : SceneComponent
{
    public StatType stat;
    public ProgressBar _bar = null!;
    public UILabelHelper _value = null!;

    /// <summary>Defence is against all three punches.</summary>
    public StatType[] Stats => stat == StatType.RESIST_GROUP ? [StatType.RESIST_JAB, StatType.RESIST_HOOK, StatType.RESIST_UPPERCUT] : [stat];

    /// <summary>Health comes in far greater numbers than the others.</summary>
    public float InBar(long value) => stat == StatType.HEALTH ? value * 0.1f : value;

    public void Show(long value, float most)
    {
        _bar.value = most > 0 ? InBar(value) / most : 0;
        _value.DoRefresh([value]);
    }
}
