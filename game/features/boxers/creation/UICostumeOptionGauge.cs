namespace Game.Features.Boxers.Creation;

/// <summary>What a costume is good for.</summary>
public enum CostumeOptionType { DMG = 0, Speed = 1, Stamina = 2 }

/// <summary>How good a costume is at one thing: a level and a bar.</summary>
public sealed class UICostumeOptionGauge : SceneComponent
{
    public ProgressBar _gauge = null!;
    public UILabelHelper _value = null!;

    public void SetOptionValue(float value, CostumeOptionType kind)
    {
        var (level, share) = Rate(value, MaximumOf(kind), Constants.GetCostumeOptionLevelCount());
        _value.DoRefresh([level]);
        _gauge.value = share;
    }

    /// <summary>Levels begin at 1, and even the worst fills a part of the bar. Without a maximum or levels nothing is good.</summary>
    public static (int level, float share) Rate(float value, float maximum, float levels)
    {
        if (maximum <= 0 || levels <= 0)
            return (1, 0);

        var step = maximum / levels;
        return ((int)MathF.Round(value / step) + 1, (step + value) / (step + maximum));
    }

    static float MaximumOf(CostumeOptionType kind) => kind switch
    {
        CostumeOptionType.DMG => (float)ConstantTable.Instance.Get(ConstantsType.PowerMax),
        CostumeOptionType.Speed => (float)ConstantTable.Instance.Get(ConstantsType.SpeedMax),
        CostumeOptionType.Stamina => (float)ConstantTable.Instance.Get(ConstantsType.StaminaMax),
        _ => 1,
    };
}
