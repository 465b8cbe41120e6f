namespace Game.UI.Widgets.Rewards;

/// <summary>A gift of the coach, with the number of equal pieces.</summary>
public class UICommonRewardIcon_GearUpgradeTutorial : UICommonRewardIcon
{
    public SceneObject _gearMaterialCountObject = null!;
    public UILabelHelper _gearMaterialCountLabel = null!;

    public void SetRewardInfo(RewardItem reward, int gearCount)
    {
        Set(reward, true, true, 1);
        _gearMaterialCountObject.active = gearCount > 1;
        _gearMaterialCountLabel.DoRefresh([gearCount]);
    }
}
