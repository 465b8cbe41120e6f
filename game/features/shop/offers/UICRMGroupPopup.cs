namespace Game.Features.Shop.Offers;

/// <summary>Offers that belong together: all of them, and how long they stand.</summary>
public class UICRMGroupPopup : UIOfferPopup
{
    public const string PREFAB_NAME = "CRMGroupPopup";
    public static readonly IntentKey<GroupCRM> CRMGROUPDATA = new();

    const string _CrmGroupItem = "prefabs/ui/uiitems/ShopProductCRM_Group", SceneShopRotationProductClose = "Scene_Shop_RotationProduct_Close";

    public UILabel title = null!, _contentsLabel = null!;
    public UIRemainTime _remainTime = null!;

    public static void Show(GroupCRM group) => UIPopupUtil.ShowPopup(PREFAB_NAME, new() { { CRMGROUPDATA, group } });

    public override void OnCreate(Intent it)
    {
        if ((it.Get(CRMGROUPDATA) ?? GroupCRMTable.Instance.Get(it.Get(CRMTargetID))) is not { } group)
        {
            OnCancel();
            return;
        }

        title.text = StringTable.Instance.GetItem(group.CRMGroupName);
        _contentsLabel.text = StringTable.Instance.GetItem(group.CRMGroupDesc);
        _remainTime.Finished += () => _remainTime.ChangeTimeLabelKey(SceneShopRotationProductClose, null);
        if (ShopManager.GetCRMConditionInfo(group.ProductID) is { } offer)
            _remainTime.Set(offer.expired_date);
        foreach (var id in it.Get(CRMIDList) ?? group.GroupProductIDs)
            CreateSlotItem(group, id);
        Begin();
    }

    /// <summary>Only what the player was offered.</summary>
    void CreateSlotItem(GroupCRM group, int productID)
    {
        if (ShopManager.GetCRMConditionInfo(productID) == null || ShopPurchaseTable.Instance.GetPurchaseData(productID) is not CRMProductData row)
            return;

        var card = _itemGrid.transform.AttatchObject<UIShopProductCRMGroup>(_CrmGroupItem);
        card?.SetGroupCrmData(group, row);
        Add(card);
    }
}
