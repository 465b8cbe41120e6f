namespace Game.UI.Widgets;

/// <summary>Shows a reward: its picture, and how many there are.</summary>
public sealed partial class UICommonRewardIcon : SceneComponent
{
    public UISprite? picture;
    public UILabel? count;

    /// <summary>What came in place of a reward that the player had already.</summary>
    public SceneObject? exchanged;

    /// <summary>Shows the first of them.</summary>
    public void Init(List<RewardItem> rewards)
    {
        ShowDuplicateExchangeReward(null);
        if (rewards.Count == 0)
            return;
        picture?.spriteName = rewards[0].GetIconName();
        count?.text = rewards[0].VALUE.ToString("n0", CultureInfo.CurrentCulture);
    }

    public void ShowDuplicateExchangeReward(GameItemReward? reward) => exchanged?.active = reward != null;
}
