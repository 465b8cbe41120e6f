namespace Game.Features.Training.Sponsors;

/// <summary>Beside something that sponsors raise: who adds how much to it. Hidden as long as nobody does.</summary>
public sealed class UISponsorBenefitTooltipOpener : SceneComponent
{
    public eBenefitType _benefitType;
    public UICommonToolTipHelper more = null!;
    public SceneObject shown = null!;

    /// <summary>A screen may raise one thing now and another then.</summary>
    [Runtime]
    public eBenefitType BenefitType
    {
        set
        {
            _benefitType = value;
            CheckActive(default, SponsorManager.UserSponsorDataGroup);
        }
    }

    protected override void Created()
    {
        (more.onOpen, more.onClose) = (OnOpenToolTip, OnCloseToolTip);
        SponsorManager.instance.onLevelUp += CheckActive;
        CheckActive(default, SponsorManager.UserSponsorDataGroup);
    }

    protected override void Destroyed()
    {
        if (SponsorManager.available)
            SponsorManager.instance.onLevelUp -= CheckActive;
    }

    void CheckActive(UserSponsorOptionGroup before, UserSponsorOptionGroup now) => shown.active = now.All.Any(option => option.OptionData[_benefitType] > 0);

    void OnOpenToolTip() => UISponsorBenefitTooltip.Show(transform.position, _benefitType, SponsorManager.UserSponsorDataGroup);

    static void OnCloseToolTip() => UISponsorBenefitTooltip.Hide();
}
