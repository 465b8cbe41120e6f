namespace Game.Features.Shop.Counter;

/// <summary>Points for the gym, without leaving it.</summary>
public sealed class UIGymPointShopPopup : UIShelfPopup
{
    const string NAME = "GymPointShopPopup";

    public static void Show() => UIPopupUtil.ShowPopup(NAME);

    public override void OnCreate(Intent it) => Show(ShopCategory.GYMPOINT);
}
