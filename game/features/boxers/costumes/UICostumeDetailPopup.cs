namespace Game.Features.Boxers.Costumes;

/// <summary>One costume closely.</summary>
public sealed class UICostumeDetailPopup : UIPopupActivity
{
    public static readonly IntentKey<CostumeItemData> COSTUME_ITEM_DATA = new();

    public UICostumeBoxDetailView _detail = null!;

    public override void OnCreate(Intent it) => _detail.SetCostumeBoxDetailInfo(it.Get(COSTUME_ITEM_DATA));
}
