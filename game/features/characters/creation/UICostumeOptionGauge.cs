namespace Game.Features.Characters;

/// <summary>What a face or costume is good at.</summary>
public enum CostumeOptionType { DMG, Speed, Stamina }

/// <summary>One such quality: a level, and how far it goes.</summary>
public sealed class UICostumeOptionGauge : SceneComponent
{
    public ProgressBar gauge = null!;
    public UILabelHelper value = null!;

    public void SetOptionValue(float amount, CostumeOptionType kind)
    {
        var most = kind switch
        {
            CostumeOptionType.DMG => Constant(ConstantsType.PowerMax),
            CostumeOptionType.Speed => Constant(ConstantsType.SpeedMax),
            CostumeOptionType.Stamina => Constant(ConstantsType.StaminaMax),
            _ => 1,
        };
        var step = most / Constant(ConstantsType.StatLevelValue);
        value.DoRefresh([$"{(int)MathF.Round(amount / step) + 1}"]);
        gauge.value = (step + amount) / (step + most);
    }

    static float Constant(ConstantsType id) => Math.Max(1, (float)ConstantTable.Instance[id]);
}
