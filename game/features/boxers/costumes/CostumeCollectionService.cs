namespace Game.Features.Boxers.Costumes;

/// <summary>Requests about the collection of clothes. Who asks hears only a whole answer.</summary>
public sealed class CostumeCollectionService : ServiceBase
{
    const string costumeCollectionCntKey = "COSTUME_COLLECTION_CNT";
    const string costumeListKey = "COSTUME_LIST";
    const string costumeCollectionInfoKey = "COSTUME_COLLECT_INFO";
    const string costumeCollectionListInfoKey = "COSTUME_COLLECTION_LIST_INFO";
    const string newLevelKey = "NEW_LEVEL";
    const string listIDKey = "LIST_ID";
    const string newCollectionListInfoKey = "NEW_COLLECTION_LIST_INFO";

    public delegate void OnLoadCostumeCollectionInfo(int costumeCollectionCnt, CostumeCollectionInfo collectionInfo, List<CostumeCollectionListInfo> collectionInfos);

    public delegate void OnLoadCostumeCollectionLvUpdate(int new_Level);

    public delegate void OnLoadCostumeCollectionCharacterLvUp(int new_Level, List<CostumeCollectionListInfo> collectionInfos);

    public static void RequestCostumeCollectionInfo(OnLoadCostumeCollectionInfo callback) => Ask(ZRServiceAddress.url_requestCostumeCollectionInfo, null, (_, answer) =>
    {
        if (answer?[costumeCollectionCntKey] is { } count && answer[costumeListKey] != null && answer.ToObject<CostumeCollectionInfo>(costumeCollectionInfoKey) is { } info &&
            answer.ToObject<List<CostumeCollectionListInfo>>(costumeCollectionListInfoKey) is { } lists)
            callback((int)count, info, lists);
    }, quiet: true);

    public static void RequestCostumeCollectionLvUpdate(OnLoadCostumeCollectionLvUpdate callback) => Ask(ZRServiceAddress.url_requestCostumeCollectionLvUpdate, null, (_, answer) =>
    {
        if (answer?[newLevelKey] is { } level)
            callback((int)level);
    });

    public static void RequestCostumeCollectionListLvUp(int list_ID, OnLoadCostumeCollectionCharacterLvUp callback) =>
        Ask(ZRServiceAddress.url_requestCostumeCollectionListLvUp, Body((listIDKey, list_ID)), (_, answer) =>
        {
            if (answer.ToObject<List<CostumeCollectionListInfo>>(newCollectionListInfoKey) is { } lists && answer?[newLevelKey] is { } level)
                callback((int)level, lists);
        });
}
