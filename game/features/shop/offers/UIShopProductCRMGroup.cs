namespace Game.Features.Shop.Offers;

/// <summary>One offer of a group, in the group's popup. In some groups each opens the next.</summary>
public sealed class UIShopProductCRMGroup : UIShopProductCRM
{
    GroupCRM? _groupCrm;

    /// <summary>Behind its picture: once it can be bought, and before.</summary>
    public SceneObject? _objBgOn, _objBg;

    OpenConditionState _openConditionState => ShopManager.GetOpenConditionState(_groupCrm, productId);

    protected override (string, object)? After => _openConditionState == OpenConditionState.SerialReady ? ("Popup_GroupCRM_OpenConditionDesc", 0) : null;

    public void SetGroupCrmData(GroupCRM group, ShopBaseData crmData)
    {
        _groupCrm = group;
        Init(crmData);
    }

    public override void RefreshSlotUI()
    {
        base.RefreshSlotUI();
        UpdateOpenConditionUI();
    }

    void UpdateOpenConditionUI()
    {
        var isOpen = _openConditionState == OpenConditionState.Open;
        _objBgOn?.active = isOpen;
        _objBg?.active = !isOpen;
    }
}
