namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>A collection is far enough to pay.</summary>
public sealed class OvercomingDefeatGuideTrigger_CostumeCollectionUpPossible : OvercomingDefeatGuideTrigger
{
    public override bool Check() => ContentsUnlock.IsUnlock("CostumeCollection") && CostumeCollectionManager.instance.costumeCollectionListInfos
        .Exists(info => CostumeCollectionTable.Instance.CollectionListData.GetValueOrDefault(info.LIST_ID) is { } list && CostumeCollectionManager.CanLevelUp(list, info));
}
