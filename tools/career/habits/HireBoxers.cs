namespace Career;

/// <summary>Opens places for skills, then hires another boxer whenever the diamonds allow it.</summary>
sealed class HireBoxers : IHabit
{
    /// <summary>Boxers for hire have these products.</summary>
    const int First = 80031, Last = 80042;

    public int Order => 45;

    public void Act(Player player)
    {
        var boxers = player.Account.Get<Boxers>();
        if (SkillTable.Instance.Slots.Find(row => row.IsShow && !boxers.SkillSlots.Exists(slot => slot.SlotIdx == row.SlotIdx)) is { } place && CanPay(player, place.PriceType, place.Price * 5 / 4))
            player.Send("Skill/requestPurchaseSlot", ("SLOT_IDX", place.SlotIdx));

        if (player.Profile.Level < 8 || !CanPay(player, RewardTypes.REWARD_CASH, 400 * boxers.Presets.Count))
            return;

        for (var product = First; product <= Last; product++)
            if (ShopTable.Instance.Get(product) != null && boxers.Find(1000 + product - First + 31) == null
                && player.Send("Shop/RequestPurchaseShopProduct", ("PRODUCT_ID", product), ("PRODUCT_COUNT", 1)) != null)
                return;
    }

    static bool CanPay(Player player, string money, int price) =>
        (money == RewardTypes.REWARD_GOLD ? player.Profile.Gold : (long)(player.Profile.Cash + player.Profile.BonusCash)) >= price;
}
