namespace Game.Features.Events.Tabs;

/// <summary>Something that tickets buy.</summary>
public sealed class UITicketEventMissionShopItem : SceneComponent
{
    Action<UITicketEventMissionShopItem>? _onPick;

    public UICommonRewardIcon icon = null!;
    public UILabelHelper labelPoint = null!;
    public SceneObject objSelected = null!;

    /// <summary>Pressed longer, it tells what it is.</summary>
    public UIRewardDetailViewButton detail = null!;

    public TicketEventReward? Thing { get; private set; }

    public void SetUI(TicketEventReward? thing, Action<UITicketEventMissionShopItem> onPick)
    {
        (Thing, _onPick) = (thing, onPick);
        sceneObject.active = thing != null;
        if (thing == null)
            return;

        var reward = new RewardItem(thing.item_type, thing.reward_item_id, thing.reward_item_count);
        detail.Set(reward);
        icon.Set(reward, isBackgroundOn: true, isDependancyIconVisible: true, boxCount: thing.reward_item_count);
        labelPoint.DoRefresh([thing.reward_ticket_count]);
    }

    public void OnClick() => _onPick?.Invoke(this);
}
