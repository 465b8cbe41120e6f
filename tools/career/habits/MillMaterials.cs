namespace Career;

/// <summary>Makes what the next grade of a fully grown piece still needs out of materials of the grades below.</summary>
sealed class MillMaterials : IHabit
{
    const int ToSpare = 2;

    public int Order => 32;

    public void Act(Player player)
    {
        var bag = player.Account.Get<Bag>();
        foreach (var gear in player.Worn.Where(gear => gear.IsMaxLevel && GearItemTable.Instance.Exists(gear.GearItemData!.GradeUpID)))
            foreach (var (id, count) in gear.GearItemData!.UpgradeMaterials ?? [])
                if (Reach(bag, id) >= count)
                    Make(player, bag, id, count);
    }

    static OmegaMaterialCraftData? RecipeOf(int id) =>
        GearMaterialTable.Instance.OmegaMaterialCraftList.Find(row => row.itemID == id && row is { isCraftable: true, IsMaterialSwappable: false, MaterialItemList.Count: 1 });

    /// <summary>What he has, and what the mill could make of the grades below.</summary>
    static int Reach(Bag bag, int id) => bag.Count(id) + (RecipeOf(id) is { MaterialItemList: [var below] } ? Reach(bag, below.itemId) / below.value : 0);

    static void Make(Player player, Bag bag, int id, int count)
    {
        var missing = count - bag.Count(id);
        if (missing <= 0 || RecipeOf(id) is not { MaterialItemList: [var below] } recipe)
            return;

        Make(player, bag, below.itemId, below.value * missing);
        missing = Math.Min(missing, bag.Count(below.itemId) / below.value);
        missing = (int)Math.Min(missing, player.Profile.Gold / ToSpare / recipe.CraftPrice.value);
        if (missing > 0)
            player.Send(ZRServiceAddress.url_requestGearMaterialCraft, ("ITEM_ID", id), ("ITEM_COUNT", missing));
    }
}
