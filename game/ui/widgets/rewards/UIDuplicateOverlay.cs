namespace Game.UI.Widgets.Rewards;

/// <summary>Lies on a reward that the player had already, and tells what came in its place.</summary>
public sealed class UIDuplicateOverlay : SceneComponent
{
    const string OWNED_LABEL = "Common_Label_Owned", BIO_RECEIT_REASON = "Common_Label_BioGearOverLimit";

    static readonly Dictionary<string, (string Reason, string Sprite)> _byType = new()
    {
        [RewardTypes.REWARD_ITEM] = (OWNED_LABEL, "top_gift"),
        [RewardTypes.REWARD_BIO] = (BIO_RECEIT_REASON, "top_BioGearMileage"),
        [RewardTypes.REWARD_CASH] = (OWNED_LABEL, "top_gold"),
        [RewardTypes.REWARD_GOLD] = (OWNED_LABEL, "top_money"),
    };

    public UISprite? rewardSprite;
    public UILabelHelper? labelValue, labelReason;

    public void Show(string type, int value)
    {
        var (reason, sprite) = _byType.GetValueOrDefault(type, ("", ""));
        Show(reason, sprite, value);
    }

    public void Show(GameItemReward? data)
    {
        if (data == null)
            sceneObject.active = true;
        else
            Show(data.TYPE == RewardTypes.REWARD_BIO ? BIO_RECEIT_REASON : OWNED_LABEL, data.GetIconName(), data.VALUE);
    }

    public void ShowOnlyOwned() => Show(OWNED_LABEL, "", null);

    public void Hide() => sceneObject.active = false;

    void Show(string reason, string sprite, int? value)
    {
        sceneObject.active = true;
        rewardSprite?.sceneObject.active = value != null;
        rewardSprite?.spriteName = sprite;
        labelValue?.sceneObject.active = value != null;
        labelValue?.DoRefresh([value ?? 0]);
        if (reason.Length > 0)
            labelReason?.SetTextWithId(reason);
        Tweens.RestartAll(sceneObject);
    }
}
