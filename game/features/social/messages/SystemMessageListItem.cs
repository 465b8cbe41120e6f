namespace Game.Features.Social.Messages;

/// <summary>A piece of news. What one offers can be taken at once.</summary>
public sealed class SystemMessageListItem : MessageListItem<SysMessage>
{
    string _coupon = "";

    public SceneObject _take = null!;

    public void OnTake() => UICouponPopup.Send(_coupon);

    protected override void SetMessage(SysMessage message)
    {
        (_label.text, _coupon) = (MessageManager.TextOf(message), message.Coupon);
        _take.active = _coupon.Length > 0;
    }
}
