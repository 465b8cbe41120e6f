namespace Game.Features.Leagues.Road;

/// <summary>What opens at a spot of the road.</summary>
public sealed class UIStarPointRoadContentsUnlockPopup : UIStarPointRoadBasePopup
{
    public const string NAME = "StarpointRoadContentsUnlockPopup";

    static readonly IntentKey<ContentUnlockInfoData> SPOT_ITEM_GROUP_DATA = new();

    /// <summary>As many as a spot can open.</summary>
    public UIStarPointRoadContentsUnlockListItem[] items = [];

    public static Intent Create(ContentUnlockInfoData row) => new() { { SPOT_ITEM_GROUP_DATA, row } };

    public override void OnCreate(Intent it)
    {
        var contents = StarpointRoadTable.Instance.GetUnlockContentsDataList(it.Get(SPOT_ITEM_GROUP_DATA)?.ContentUnlockInfoID ?? 0);
        for (var i = 0; i < items.Length; i++)
            items[i].SetContentsUnlockInfo(contents.ElementAtOrDefault(i));
    }
}
