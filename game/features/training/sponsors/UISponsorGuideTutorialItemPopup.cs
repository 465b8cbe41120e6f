namespace Game.Features.Training.Sponsors;

/// <summary>What the coach gives who meets the sponsors for the first time.</summary>
public sealed class UISponsorGuideTutorialItemPopup : UIGearUpgradeTutorialItemPopup
{
    public new const string NAME = "SponsorGuideTutorialItemPopup";

    protected override string COMMON_REWARD_ICON => "CommonRewardIcon_SponsorGuideTutorial";
}
