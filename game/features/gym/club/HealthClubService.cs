namespace Game.Features.Gym.Club;

/// <summary>Asks the server about the player's gym. It computes each training; the client only says which machines stand in a row.</summary>
public sealed class HealthClubService : ServiceBase
{
    public const string RepairAd = "GymGoodsRepair";

    /// <summary>The film that repairs machines; none when there is none for it.</summary>
    public static AdUnitData? adGymGoodsRepair => AdTable.Instance.Get(RepairAd);

    public static void RequestGymInfo(Action<QuorinsResult, JsonData?> done) => Ask(ZRServiceAddress.gym.url_requestGymInfo, null, done);

    public static void RequestTraining(GymSet set, int char_id, Action<QuorinsResult, JsonData?> done) =>
        Ask(ZRServiceAddress.gym.url_requestTraining, BodyOf(set, char_id), done);

    /// <param name="partnerID">0 for none.</param>
    /// <param name="memberShipId">The item that makes each training a great one; 0 for none.</param>
    public static void RequestIntensiveTraining(GymSet set, int charId, int partnerID, int memberShipId, int trainingCount, Action<QuorinsResult, JsonData?> done)
    {
        var body = BodyOf(set, charId);
        (body["MEMBER_SHIP_ID"], body["TRAINING_CNT"]) = (memberShipId, trainingCount);
        if (partnerID > 0)
            body["PARTNER_CHARACTER_ID"] = partnerID;
        Ask(ZRServiceAddress.gym.url_requestIntensiveTraining, body, (result, answer) =>
        {
            if (answer.ToObject<InventoryItem>("REMAIN_MEBMER_SHIP") is { } left)
                QuorinsInventory.Instance.Refresh(left);
            done(result, answer);
        });
    }

    public static void RequestRepairGoods(IEnumerable<int> goods, bool isAd, Action<QuorinsResult, JsonData?> done)
    {
        var body = Body(("GOODS_LIST", ToNode(goods.ToList())));
        AdService.Set(body, isAd ? adGymGoodsRepair?.ID : null);
        Ask(ZRServiceAddress.gym.url_requestRepairSportingGoods, body, done);
    }

    public static void RequestInstall(int goods_id, bool isCash, Action<QuorinsResult, JsonData?> done) =>
        Ask(ZRServiceAddress.gym.url_requestInstallSportingGoods, Body(("GOODS_ID", goods_id), ("PRICE_IS_CASH", isCash)), done);

    public static void RequestGoodsLevelUp(int goods_id, bool isCash, Action<QuorinsResult, JsonData?> done) =>
        Ask(ZRServiceAddress.gym.url_requestLevelupSportingGoods, Body(("GOODS_ID", goods_id), ("PRICE_IS_CASH", isCash)), done);

    public static void RequestUnlockSlot(Action<QuorinsResult, JsonData?> done) => Ask(ZRServiceAddress.gym.url_requestUnlockSlot, null, done);

    static JsonData BodyOf(GymSet set, int charId) => Body(
        ("GOODS_SLOT", ToNode(set.Select(place => place.Goods).ToList())), ("GOODS_STAT", ToNode(set.Select(place => place.Stat).ToList())), ("CHARACTER_ID", charId));
}
