namespace Game.Features.Training.Sponsors;

/// <summary>What a sponsor does for the player: first while his badge is worn, then always.</summary>
public sealed class UISponsorDetail_Benefit : SceneComponent
{
    const string SPONSOR_EQUIPPED_BENEFIT_GEARLVUP = "Scene_SponsorDetail_Benefit_GearLvUp", SPONSOR_EQUIPPED_BENEFIT_OPTIONCHANCE = "Scene_SponsorDetail_Benefit_OptionChance";

    public UILabel _equippedBenefitEffect = null!;

    /// <summary>How he helps in a fight, where nothing else tells.</summary>
    public UILabel? _equippedBenefitDesc;
    public UISponsorBenefitRow[] _normalBenefits = [];

    public void Active(UserSponsorOption option)
    {
        var name = StringTable.Instance.GetItem(option.Name);
        _equippedBenefitDesc?.text = UISponsorInfo.DescOf(option, isPlayer: true);
        _equippedBenefitEffect.text = StringTable.Instance.Format(SPONSOR_EQUIPPED_BENEFIT_OPTIONCHANCE, option.OptionData.optionChance)
            + (option.OptionData.gearLvUP > 0 ? $"\n{StringTable.Instance.Format(SPONSOR_EQUIPPED_BENEFIT_GEARLVUP, option.OptionData.gearLvUP, name)}" : "");
        foreach (var row in _normalBenefits)
            row.Set(option, name);
    }
}
