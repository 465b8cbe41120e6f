namespace Career;

/// <summary>Lets sponsors who are impressed do more, and wears the badge of the one who knows him best.</summary>
sealed class WinSponsors : IHabit
{
    public int Order => 46;

    public void Act(Player player)
    {
        if (player.Profile.Level < 13)
            return;

        foreach (var sponsor in VipTable.Items.Keys)
            while (new UserSponsorOptionGroup(player.Account.Get<PlayerVip>()).GetUserSponsrOption(sponsor)?.ExpFactor >= 1)
                player.Send("Vip/RequestVipLevelUp", ("VIP_ID", sponsor));

        var (vip, boxer) = (player.Account.Get<PlayerVip>(), player.Account.Get<Boxers>().Main);
        var best = VipTable.Items.Keys.MaxBy(vip.GetLevel);
        if (boxer != null && vip.GetLevel(best) > 0 && boxer.equip_vipid != best)
            player.Send("Vip/RequestEquipVip", ("CHARACTER_ID", boxer.Character_id), ("VIPID", best));
    }
}
