namespace Game.Features.Items;

/// <summary>
/// Requests about items. <c>Equip</c> dresses boxers, <c>Growth</c> and <c>Options</c> change gear, <c>Disposal</c> turns it into something
/// else, <c>Inventory</c> reads and extends what is there, <c>Shop</c> buys things for game money and uses them up. A failed request
/// changes nothing; its callback gets the failure with empty values.
/// </summary>
public sealed partial class GameItemService : ServiceBase
{
    public const string KEY_PRICE_IS_CASH = "PRICE_IS_CASH", MATERIAL_CRAFTING_DATA_LIST = "MATERIAL_LIST";

    /// <summary>Sends a request that changes gear or what the player has, and takes in what came of it.</summary>
    /// <param name="apply">Only after a success: the callback's second value.</param>
    static void Send<T>(string path, JsonData body, Func<JsonData, T?> apply, Action<QuorinsResult, T?>? result) => Ask(path, body, answer =>
    {
        var value = apply(answer);
        ResetWealth(answer);
        return value;
    }, result, quiet: true);

    /// <summary>Offers, potentials and seasons.</summary>
    static void ResetWealth(JsonData answer)
    {
        ShopManager.instance.RefreshTermProduct(answer);
        GearPotentialPowerManager.instance.SetGearPotentialInfosDictionary(answer.ToObject<List<GearPotentialInfo>>("GEAR_POTENTIAL_INFO_LIST"));
        GearPotentialSeasonService.VerfiyResultPacket(answer);
    }

    static void RemoveGear(IEnumerable<long> sns)
    {
        foreach (var sn in sns)
            QuorinsInventory.Instance.Remove(GameItemCategory.GEAR, sn);
    }
}
