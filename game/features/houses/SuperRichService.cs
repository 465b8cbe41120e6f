namespace Game.Features.Houses;

/// <summary>Requests about houses, vehicles and servants. What the player owns and shows comes with any answer that changes it.</summary>
public sealed class SuperRichService : ServiceBase, IAnswerReader
{
    public static void Init(Intent it)
    {
        RequestMySuperRichSlot();
        RequestMySuperRichData();
    }

    public static void RequestMySuperRichSlot() => Do(ZRServiceAddress.url_requestRequestSuperRichSlot, null, null);

    public static void RequestMySuperRichData() => Do(ZRServiceAddress.url_requestRequestSuperRichInfo, null, null);

    /// <summary>Shows something else of its kind.</summary>
    public static void RequestEquip(SuperRichSlot slot, Action<QuorinsResult>? done = null) => Do(
        ZRServiceAddress.url_requestRequestEquipSuperRichItem,
        Body(("EQUIP_HOUSE_ID", slot.equipped_house_item_id), ("EQUIP_VEHICLE_ID", slot.equipped_vehicle_item_id), ("EQUIP_STAFF_ID", slot.equipped_staff_item_id)), done);

    public static void RequestBuy(int itemId, Action<QuorinsResult>? done = null) => Do(ZRServiceAddress.url_requestRequestButSuperRichItem, Body(("BUY_ITEMID", itemId)), result =>
    {
        // A servant brings missions along.
        if (result.isSuccess && SuperrichMissionManager.IsUnlockContents)
            SuperrichMissionManager.instance.RequestRefreshMissionStatus(force: true);
        done?.Invoke(result);
    });

    public static void ReadAnswer(JsonData answer)
    {
        if (answer.ToObject<SuperRichSlot>("SUPERRICH_SLOT") is { } slot)
            SuperRichManager.Instance.SetEquipInfo(slot);
        if (answer.ToObject<List<SuperRichInfo>>("SUPERRICH_INFO") is not { } owned)
            return;

        SuperRichManager.Instance.InitSuperRich(owned);
        AchievementManager.OnSuperichUpdate();
    }
}
