namespace Game.UI.Widgets.Rewards;

/// <summary>The same for the gear of sponsors.</summary>
public sealed class UICommonRewardIcon_SponsorGuideTutorial : UICommonRewardIcon_GearUpgradeTutorial;
