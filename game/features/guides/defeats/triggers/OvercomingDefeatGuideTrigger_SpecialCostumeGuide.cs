namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>The collection of rare clothes is below a level.</summary>
public sealed class OvercomingDefeatGuideTrigger_SpecialCostumeGuide : OvercomingDefeatGuideTrigger
{
    const int SPECIAL_COSTUME_LIST_ID = 1;

    public override bool Check() => ContentsUnlock.IsUnlock("CostumeCollection") && CostumeCollectionManager.instance.Find(SPECIAL_COSTUME_LIST_ID) is { } info && info.LIST_LEVEL < Parameter
        && CostumeCollectionTable.Instance.CollectionListData.GetValueOrDefault(info.LIST_ID) is { } list && !CostumeCollectionManager.CanLevelUp(list, info);
}
