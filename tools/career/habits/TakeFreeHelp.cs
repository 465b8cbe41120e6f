namespace Career;

/// <summary>Once a day somebody of the staff works for nothing, and a sparring costs nothing.</summary>
sealed class TakeFreeHelp : IHabit
{
    public int Order => 47;

    public void Act(Player player)
    {
        if (player.Profile.Level >= 9 && player.Send("Staff/RequestStaffInfo") != null && !player.Account.Get<HiredStaff>().Today.today_staff_reward)
            player.Send("Staff/RequestStaffPurchase", ("STAFF_PURCHASE_ID", 0), ("PRICE_IS_CASH", false), ("TODAY_STAFF", true));
    }
}
