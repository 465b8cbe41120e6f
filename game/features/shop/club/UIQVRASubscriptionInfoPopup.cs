namespace Game.Features.Shop.Club;

/// <summary>Everything that members have, and what only they wear.</summary>
public sealed class UIQVRASubscriptionInfoPopup : UIContentsPopup
{
    const string NAME = "QVRASubscriptionInfoPopup_New";

    public static void Show()
    {
        if (!UIPopupManager.instance.IsShowPopup(NAME))
            UIPopupUtil.ShowPopup(NAME);
    }

    public override void OnCreate(Intent it)
    {
        var table = SubscriptionProductTable.Instance;
        title.text = StringTable.Instance.GetItem("Club_Name");
        AddHeading(StringTable.Instance.GetItem("Club_Benefits"));
        foreach (var entry in table.GetBenefitList())
            Add<UIQVRASubscriptionBenefitListItem>("QVRASubscriptionInfoBenefitListItem", row => row.SetUI(entry));
        AddHeading(StringTable.Instance.GetItem("Club_Clothes"));
        foreach (var entry in table.GetCostumeBenefitList())
            Add<UIQVRASubscriptionCostumeListItem>("QVRASubscriptionInfoCostumeListItem", row => row.SetUI(entry));
        End();
        ShopTraceLogManager.instance.UpdateTrackingIndicators(ShopTraceLogManager.eTrackingPhase.Phase_3, 0);
    }
}
