namespace Server;

/// <summary>Clothes are worth more together: lists of them make boxers stronger, and the whole wardrobe brings gifts.</summary>
public sealed class CostumeCollections : IFeature
{
    const string Letter = "Mail_Collection";

    static CostumeCollectionTable Table => CostumeCollectionTable.Instance;

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestCostumeCollectionInfo, request =>
        {
            var costumes = Collected(request.Account);
            request.Tell("COSTUME_COLLECTION_CNT", costumes.Count);
            request.Tell("COSTUME_LIST", request.Account.Get<Bag>().Items.FindAll(item => costumes.Exists(costume => costume.itemID == item.id)));
            request.Tell("COSTUME_COLLECT_INFO", new CostumeCollectionInfo { MEMBER_IDX = request.Account.MemberIdx, COLLECTION_LEVEL = request.Account.Get<CostumeLevels>().Whole });
            request.Tell("COSTUME_COLLECTION_LIST_INFO", Lists(request.Account));
        });
        table.On(ZRServiceAddress.url_requestCostumeCollectionLvUpdate, TakeGift);
        table.On(ZRServiceAddress.url_requestCostumeCollectionListLvUp, LevelUp);
    }

    public void AddGameData(Request request)
    {
        request.Tell("COSTUME_COLLECTION_ON", true);
        request.Tell("COSTUME_COLLECTION_STAT_LIST", Lists(request.Account));
    }

    /// <summary>How far the player is with each list. The points come from what he owns now.</summary>
    public static List<CostumeCollectionListInfo> Lists(Account account)
    {
        var (costumes, levels) = (Collected(account).ConvertAll(costume => costume.itemID), account.Get<CostumeLevels>().Lists);
        return
        [
            .. Table.CollectionListData.Values.Select(list => new CostumeCollectionListInfo
            {
                MEMBER_IDX = account.MemberIdx, LIST_ID = list.collectionListID, LIST_LEVEL = levels.GetValueOrDefault(list.collectionListID),
                CP = Table.GetCollectionListCP(costumes, list.collectionListID),
            }),
        ];
    }

    public static List<CostumeItemData> Collected(Account account) =>
        [.. account.Get<Bag>().Items.Select(item => CostumeItemTable.Instance.Get(item.id)).OfType<CostumeItemData>().Where(costume => costume.CollectionDivisionID != 0).Distinct()];

    static void TakeGift(Request request)
    {
        var levels = request.Account.Change<CostumeLevels>();
        var next = Table.GetCollectionCntDataByLevel(levels.Whole + 1);
        request.Require(next != null && Collected(request.Account).Count >= next.RequiredCnt, "The player has fewer clothes");
        levels.Whole++;
        foreach (var reward in next!.Rewards ?? [])
            request.Account.Post(Letter, reward);
        request.Tell("NEW_LEVEL", levels.Whole);
    }

    static void LevelUp(Request request)
    {
        var id = request.Int("LIST_ID");
        var info = Lists(request.Account).Find(list => list.LIST_ID == id);
        request.Require(info != null, "There is no such list");
        var list = Table.CollectionListData[id];
        request.Require(list.RewardTargetID is not [var boxer] || request.Account.Get<Boxers>().Find(boxer) != null, "The player has no such boxer");
        request.Require(Table.GetCpGroupData(list.CpGroupID, info!.LIST_LEVEL + 1) is { } next && info.CP >= next.RequiredCP, "The list has too few points");

        request.Account.Change<CostumeLevels>().Lists[id] = info.LIST_LEVEL + 1;
        request.Account.Did(Deed.LevelUpCostumeList);
        request.Tell("NEW_LEVEL", info.LIST_LEVEL + 1);
        request.Tell("NEW_COLLECTION_LIST_INFO", Lists(request.Account));
    }
}

/// <summary>Levels of the collection that the player has claimed.</summary>
public sealed class CostumeLevels
{
    /// <summary>Of the whole wardrobe.</summary>
    [JsonAttrib] public int Whole { get; set; }

    [JsonAttrib] public Dictionary<int, int> Lists { get; set; } = [];
}
