namespace Game.UI.Framework.Popups.Common;

/// <summary>What a popup asks for once more before the player pays.</summary>
public enum eReaffirmedType
{
    CoachScoutNow, CostumeBuyNow, HpRecovery, DownRecoveryNow, Rage, MatchRewardRetry, Gacha, GearOptionChange, RankMatchPointCharge,
    SurvivalMatchPointCharge, Clan_Drink,
}

/// <summary>With what he pays.</summary>
public enum eResourceType { Chocobar, Diamond, Energe, GlobePoint, Gold, Chilli, Drink }

/// <summary>Asks once more before something is paid. Who has too little money learns it here, and the question stays.</summary>
public sealed class UICommonReaffirmedPopup : UIPopupActivity
{
    public static readonly IntentKey<eResourceType> ResourceType = new();
    public static readonly IntentKey<int> COST = new();
    public static readonly IntentKey<eReaffirmedType> ReaffirmedType = new();

    /// <summary>What of the shop is bought, where only so much of it is sold each day.</summary>
    public static readonly IntentKey<int> PRODUCT_ID = new();

    eResourceType _resource;
    int _cost;

    /// <summary>What helps at once in a match has a picture.</summary>
    public SceneObject common = null!, hpRecovery = null!, leftChageUI = null!;
    public UILabel title = null!, desc = null!, hpRecoveryDesc = null!, leftChageDesc = null!;
    public UISprite picture = null!;
    public UIPriceItem price = null!;

    public override void OnCreate(Intent it)
    {
        SetOnOK(it);
        SetOnCancel(it);
        (_resource, _cost) = (it.Get(ResourceType), it.Get(COST));
        var type = it.Get(ReaffirmedType);
        leftChageUI.active = type == eReaffirmedType.RankMatchPointCharge;
        hpRecovery.active = type is eReaffirmedType.HpRecovery or eReaffirmedType.DownRecoveryNow or eReaffirmedType.Rage;
        common.active = !hpRecovery.active;
        if (type == eReaffirmedType.RankMatchPointCharge)
        {
            title.SetTextWithId("Popup_RankerMatchChanceRecharge_Title");
            desc.SetTextWithId("Popup_RankerMatchChanceRecharge_Desc", ShopItemTable.Instance.Get(it.Get(PRODUCT_ID))?.itemCount);
            leftChageDesc.SetTextWithId("Popup_RankerMatchChanceRecharge_RemainderPurchaseCount",
                GameCustomTable.Instance.GetRankerMatchPointUseMax() - (AccountDataManager.UserData?.rankerMatchUseCount ?? 0));
        }
        else
        {
            title.SetTextWithId($"Popup_{type}ExpenseReconfirm_Title");
            (hpRecovery.active ? hpRecoveryDesc : desc).SetTextWithId($"Popup_{type}ExpenseReconfirm_Desc");
        }
        price.SetPrice(_resource switch { eResourceType.Diamond => AssetType.Cash, eResourceType.Gold => AssetType.Money, _ => AssetType.EnergyDrink }, _cost);
        picture.spriteName = price.iconType!.spriteName;
    }

    public override void OnOK()
    {
        if (_resource is not (eResourceType.Diamond or eResourceType.Gold) || UIPopupShortcut.CheckMoney(_cost, _resource == eResourceType.Diamond, true, false))
            base.OnOK();
    }
}
