namespace Server;

/// <summary>Opens potentials: options that all gear of some designs gets for good.</summary>
public sealed class GearPotentials : IFeature
{
    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_EquipGearPotential, Open);

        // Nobody has gear from before there were potentials, so there is nothing to grant.
        table.On(ZRServiceAddress.url_requestGearOptionUnlockCondition, Tell);
    }

    public void AddGameData(Request request) => Tell(request);

    static void Open(Request request)
    {
        var group = GearPotentialPowerGroupTable.Instance.GetGearPotentialPowerGroupData(request.Int("POTENTIAL_ID"));
        var option = request.Int("POTENTIAL_OPTION_GROUP_ID");
        var rows = PotentialPowerOptionGroupTable.Instance.GetPotentialPowerOptionGroupDataList(option);
        request.Require(group?.PotentialPowerOptionGroupList.Contains(option) == true && rows != null, "There is no such potential");
        var conditions = GearOptionUnlockConditionTable.Instance.GetGearOptionUnlockConditionDatasByMatchID(option) ?? [];
        request.Require(!conditions.Exists(row => request.Account.Get<OpenPotentials>().List.Exists(known => known.id == row.IndividualPotentialID)), "It is open already");

        var isSeason = GearSeasons.Favours(request.Account, group!.GearPotentialPowerGroupID);
        var easier = isSeason ? GearSeasons.LevelsLess : 0;
        request.Require(rows!.TrueForAll(row => request.Account.Get<Bag>().Gear.Exists(gear => gear.UniqueUpgradeID == row.GearUniqueID
            && gear.HasReached(row.PotentialPowerUnlockGrade, row.PotentialPowerUnlockLevel - easier))), "The gear is not far enough");
        if (!isSeason)
            request.PayGold(GameCustomTable.Instance.GetPotentialPowerOpenPriceValue(rows[0].PotentialPowerUnlockGrade));

        foreach (var row in conditions)
            request.Account.Change<OpenPotentials>().List.Add(new() { id = row.IndividualPotentialID, unlock = true, submit_datetime = request.Now });
        request.Account.Did(Deed.OpenPotential, request.Account.Get<OpenPotentials>().List.Count);
        Tell(request);
    }

    static void Tell(Request request) => request.Tell("GEAR_POTENTIAL_INFO_LIST", request.Account.Get<OpenPotentials>().List);
}

/// <summary>The potentials that the player has opened.</summary>
public sealed class OpenPotentials
{
    [JsonAttrib] public List<GearPotentialInfo> List { get; set; } = [];
}
