namespace Game.Features.Houses;

/// <summary>Requests about houses, vehicles and servants.</summary>
public sealed class SuperRichService : ServiceBase
{
    const string Owned = "SUPERRICH_INFO", Shown = "SUPERRICH_SLOT";

    public static void RequestMySuperRichSlot() => Ask(ZRServiceAddress.url_requestRequestSuperRichSlot, null, (_, answer) => Take(answer));

    public static void RequestMySuperRichData() => Ask(ZRServiceAddress.url_requestRequestSuperRichInfo, null, (_, answer) => Take(answer));

    /// <summary>Shows something else of its kind.</summary>
    public static void RequestEquip(SuperRichSlot slot, Action<QuorinsResult>? done = null) => Ask(
        ZRServiceAddress.url_requestRequestEquipSuperRichItem,
        Body(("EQUIP_HOUSE_ID", slot.equipped_house_item_id), ("EQUIP_VEHICLE_ID", slot.equipped_vehicle_item_id), ("EQUIP_STAFF_ID", slot.equipped_staff_item_id)),
        (result, answer) =>
        {
            Take(answer);
            done?.Invoke(result);
        });

    public static void RequestBuy(int itemId, Action<QuorinsResult>? done = null) => Ask(ZRServiceAddress.url_requestRequestButSuperRichItem, Body(("BUY_ITEMID", itemId)), (result, answer) =>
    {
        Take(answer);
        done?.Invoke(result);
    });

    static void Take(JsonData? answer)
    {
        if (answer.ToObject<SuperRichSlot>(Shown) is { } slot)
            SuperRichManager.Instance.SetEquipInfo(slot);
        if (answer.ToObject<List<SuperRichInfo>>(Owned) is not { } owned)
            return;

        SuperRichManager.Instance.InitSuperRich(owned);
        AchievementManager.OnSuperichUpdate();
    }
}
