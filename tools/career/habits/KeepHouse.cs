namespace Career;

/// <summary>Does what the household asks for by the way, and buys the cheapest thing that is missing.</summary>
sealed class KeepHouse : IHabit
{
    public int Order => 60;

    public void Act(Player player)
    {
        if (player.Profile.Level < 17 || player.Send("SuperRich/RequestSuperRichMissionInfo") == null)
            return;

        foreach (var mission in player.Account.Get<HeldMissions>().Missions.Where(mission => !mission.IsRewarded
            && SuperRichRegularMissionTable.Instance.GetMission(mission.PeriodType, mission.MissionID) is { } row && mission.Value >= row.RegularMissionValue).ToList())
            player.Send("SuperRich/RequestSuperRichMissionReward", ("PERIOD_TYPE", (int)mission.PeriodType), ("ID", mission.ID));

        // First somebody who brings more missions, then a home, then what stands before it.
        var riches = player.Account.Get<Riches>();
        var wanted = SuperRichTable.Items.Values.Where(row => row.IsActive && !riches.Has(row.Id))
            .OrderBy(row => row.Category == eSuperRichType.HOUSE && !riches.Owned.Exists(item => item.id / 10000 == 1) ? 250 : row.PriceValue).FirstOrDefault();
        if (wanted == null || player.Account.Get<PlayerWealth>().SCoin < wanted.PriceValue || player.Send("SuperRich/RequestButSuperRichItem", ("BUY_ITEMID", wanted.Id)) == null)
            return;

        var shown = player.Account.Get<Riches>().Shown;
        shown.SetItem(wanted);
        player.Send("SuperRich/RequestEquipSuperRichItem",
            ("EQUIP_HOUSE_ID", shown.equipped_house_item_id), ("EQUIP_VEHICLE_ID", shown.equipped_vehicle_item_id), ("EQUIP_STAFF_ID", shown.equipped_staff_item_id));
    }
}
