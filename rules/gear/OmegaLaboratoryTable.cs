namespace Rules.Gear;

/// <summary>The bonus of a gear set whose three kinds of gloves the player owns, by the rarity at which it is complete.</summary>
public sealed class OmegaLaboratoryData
{
    public int ID;

    /// <summary>The gear set.</summary>
    public int OmegaSetID;
    public string OmegaSetTitle = "";
    public string OmegaSetImage = "";
    public int OptionID_Superior;
    public int OptionID_Unique;
    public int OptionID_Epic;
    public int OptionID_Legendary;

    public int GetOption(int rarity) => (Rarity)rarity switch
    {
        Rarity.Superior => OptionID_Superior,
        Rarity.Unique => OptionID_Unique,
        Rarity.Epic => OptionID_Epic,
        Rarity.Legendary => OptionID_Legendary,
        _ => 0,
    };
}

public sealed class OmegaLaboratoryContainer : TableContainer
{
    [Rows("OmegaLaboratoryList")] public List<OmegaLaboratoryData> items = [];
}

/// <summary>The omega sets, by their gear set.</summary>
public sealed class OmegaLaboratoryTable : BaseTable<int, OmegaLaboratoryData, OmegaLaboratoryContainer, OmegaLaboratoryTable>
{
    /// <summary>The id of an option, 0 when there is none.</summary>
    public int GetOmegaSetEffect(int set_id, int rarity) => Get(set_id)?.GetOption(rarity) ?? 0;

    public int GetOmegaSetOptionID(OmegaSet? omegaSet) => omegaSet == null ? 0 : GetOmegaSetEffect(omegaSet.set_id, omegaSet.rarity);

    public GearOption? GetOmegaSetOption(OmegaSet? omegaSet) => GearOptionTable.Instance.GetRawOption(GetOmegaSetOptionID(omegaSet));

    /// <summary>
    /// The rarity at which a player has a set complete: the lowest of the best jab, hook and uppercut glove; 0 while one is missing.
    /// </summary>
    /// <param name="exp_list">All items that the player ever had.</param>
    public int GetInventoryGearSetRarity(IEnumerable<int> exp_list, int set_id)
    {
        var owned = exp_list.ToList();
        return new[] { TargetCategory.Jab, TargetCategory.Hook, TargetCategory.Uppercut }
            .Min(category => GetTargetGear(owned, set_id, (int)category)?.rarity ?? 0);
    }

    public int GetInventoryGearSetRarity(IEnumerable<ExperienceData> exp_list, int set_id) =>
        GetInventoryGearSetRarity(exp_list.Select(owned => owned.ExperienceSubType), set_id);

    /// <summary>The sets that the player has had whole, in a grade that gives them power.</summary>
    public void GetUnLockedOmegaSetIDAll(IEnumerable<int> exp_list, Action<int>? outOmegaSetIds)
    {
        var owned = exp_list.ToList();
        foreach (var id in Items.Keys.Where(id => GetInventoryGearSetRarity(owned, id) >= (int)Rarity.Superior))
            outOmegaSetIds?.Invoke(id);
    }

    /// <summary>The best piece of a set that a player ever had for a punch.</summary>
    public GearItemData? GetTargetGear(IEnumerable<int> purchaseItemList, int set_id, int targetCategory) =>
        purchaseItemList.Select(id => GearItemTable.Instance.Get(id)).OfType<GearItemData>()
            .Where(gear => GearSetTable.Instance.Find(gear.itemID) is { } set && set.ID == set_id
                && (int)set.GetTargetCategory(gear.itemID) == targetCategory)
            .MaxBy(gear => gear.rarity);

    public GearItemData? GetMinGear(int setId, int category) =>
        GearSetTable.Instance.Get(setId) is { } set ? GearItemTable.Instance.Get(set.GetTargetMinItem((TargetCategory)category)) : null;

    protected override bool Build(StringBuilder message, OmegaLaboratoryContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.OmegaSetID);
}
