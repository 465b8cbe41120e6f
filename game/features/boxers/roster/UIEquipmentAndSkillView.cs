namespace Game.Features.Boxers.Roster;

/// <summary>What a boxer takes into the ring: his gear, his chip, his skills and his mega punch. It shows anybody's.</summary>
public sealed class UIEquipmentAndSkillView : SceneComponent
{
    public UIGearsSummaryView _gearsView = null!;
    public UISkillsSummaryView _skillPreview = null!;

    /// <summary>Who backs him, and the power of a set that he uses; views without room leave them out.</summary>
    public UIBoxerInfoSponsor? _sponsorInfo;
    public UIOmegaMark? _omegaSetToggle;

    /// <param name="boxer">None for one whom nobody has equipped yet.</param>
    public void Init(BaseCharacterData? boxer)
    {
        _gearsView.Init(boxer, boxer == null ? null : GearSetTable.Instance.GetGearSet(boxer.GetEquippedAllGearItemList(), boxer.ID));
        _skillPreview.Init(boxer);
        _sponsorInfo?.Set(boxer?.EquippedSponsorOption, isPlayer: boxer is AccountCharacterData);
        _omegaSetToggle?.SetOmega(boxer?.EquippedOmegaSet);
    }
}
