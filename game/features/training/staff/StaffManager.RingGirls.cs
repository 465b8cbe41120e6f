namespace Game.Features.Training.Staff;

/// <summary>Whoever has hired help for the breaks sees somebody else carry the rounds, and help him on his stool.</summary>
public sealed partial class StaffManager
{
    readonly FilteredRandomChance _ringGirlChance = new();

    /// <summary>Whose ring girl walks in the match that runs.</summary>
    public BreakTimeSelectionEnum selectedPlayerRinggirl { get; private set; }

    /// <summary>A match begins.</summary>
    public void ResetBreakTimeSelectionData()
    {
        selectedPlayerRinggirl = (IsPlayerStaffOfTypeActive(StaffOptionType.EnergyBarFree), IsPlayerStaffOfTypeActive(StaffOptionType.HyperBoostFree)) switch
        {
            (true, true) => _ringGirlChance.Next(0.5f) ? BreakTimeSelectionEnum.KoHealthRecovery : BreakTimeSelectionEnum.RageGauseRise,
            (true, false) => BreakTimeSelectionEnum.KoHealthRecovery,
            (false, true) => BreakTimeSelectionEnum.RageGauseRise,
            _ => BreakTimeSelectionEnum.None,
        };

        var template = PrefabOf(selectedPlayerRinggirl);
        RingGirl.ChangeRinggirl(template.Length > 0 ? template : RingGirl.defaultRinggirlPrefabPath);
        NewReplayManager.instance.SetIntroRinggirlName(template);
    }

    /// <summary>Who helps in a break: only whoever works for the player, and only with what was chosen.</summary>
    public BreakTimeSelectionEnum GetSelectedRinggirl(Character target, BreakTimeSelectionEnum selection) =>
        !GameManager.IsPlayer(target) ? BreakTimeSelectionEnum.None
        : selection switch
        {
            BreakTimeSelectionEnum.KoHealthRecovery => Serves(selection, StaffOptionType.EnergyBarFree),
            BreakTimeSelectionEnum.RageGauseRise => Serves(selection, StaffOptionType.HyperBoostFree),
            _ => selectedPlayerRinggirl,
        };

    /// <summary>Ends the name of her scenes; empty for the one whom all know.</summary>
    public string GetRinggirlSuffix(Character target, BreakTimeSelectionEnum selection) => GetSelectedRinggirl(target, selection) switch
    {
        BreakTimeSelectionEnum.KoHealthRecovery => "LV07",
        BreakTimeSelectionEnum.RageGauseRise => "LV06",
        _ => "",
    };

    BreakTimeSelectionEnum Serves(BreakTimeSelectionEnum selection, StaffOptionType type) =>
        selectedPlayerRinggirl == selection || IsPlayerStaffOfTypeActive(type) ? selection : BreakTimeSelectionEnum.None;

    static string PrefabOf(BreakTimeSelectionEnum girl) => girl switch
    {
        BreakTimeSelectionEnum.KoHealthRecovery => "Prefabs/ringgirl_lv07/ringgirl_lv07",
        BreakTimeSelectionEnum.RageGauseRise => "Prefabs/ringgirl_lv06/ringgirl_lv06",
        _ => "",
    };
}
