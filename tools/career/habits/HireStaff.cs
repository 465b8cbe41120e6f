namespace Career;

/// <summary>Pays whoever of the staff is idle for a day, when he hardly feels it.</summary>
sealed class HireStaff : IHabit
{
    const int ToSpare = 15;

    public int Order => 70;

    public void Act(Player player)
    {
        foreach (var member in player.Account.Get<HiredStaff>().Staff.Where(member => member.unlock && member.expired_datetime <= player.Now).ToList())
            if (StaffProductTable.Instance.GetAllStaffProduct(member.id).Find(IsForGold) is { } product && product.priceAmount * ToSpare < player.Profile.Gold)
                player.Send("Staff/RequestStaffPurchase", ("STAFF_PURCHASE_ID", product.productID), ("PRICE_IS_CASH", false));
    }

    static bool IsForGold(StaffProductData product) => product is { used: true, StaffPurchaseType: StaffPurchaseCategory.Hire, priceType: RewardTypes.REWARD_GOLD };
}
