namespace Game.Features.Shop.Offers;

/// <summary>One offer of a group, in the group's popup. In some groups each opens the next.</summary>
public sealed class UIShopProductCRMGroup : UIShopProductCRM
{
    GroupCRM? _groupCrm;

    OpenConditionState _openConditionState => ShopManager.GetOpenConditionState(_groupCrm, productId);

    protected override (string, object)? After => _openConditionState == OpenConditionState.SerialReady ? ("Popup_GroupCRM_OpenConditionDesc", 0) : null;

    public void SetGroupCrmData(GroupCRM group, ShopBaseData crmData)
    {
        _groupCrm = group;
        Init(crmData);
    }
}
