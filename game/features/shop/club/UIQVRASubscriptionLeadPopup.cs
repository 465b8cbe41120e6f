namespace Game.Features.Shop.Club;

/// <summary>A reminder: what the club would have done for the player just now, and the way there.</summary>
public sealed class UIQVRASubscriptionLeadPopup : UIPopupActivity
{
    public static readonly IntentKey<ContentsQuickGuideData> GUIDE_DATA = new();

    ContentsQuickGuideData _guide = null!;

    public UILabel title = null!, subtitle = null!, desc = null!, button = null!;
    public UISprite picture = null!;

    /// <summary>None without such a guide.</summary>
    public static PopupInfo? PopupOf(int guide) =>
        ContentsQuickGuideTable.Instance.QuickGuide.GetValueOrDefault(guide)?[0] is { } row ? new(row.Set_PrefabName, new() { { GUIDE_DATA, row } }) : null;

    public override void OnCreate(Intent it)
    {
        _guide = it.Get(GUIDE_DATA)!;
        title.SetTextWithId(_guide.TitleStringList[0]);
        subtitle.SetTextWithId(_guide.TitleStringList[1]);
        desc.SetTextWithId(_guide.DescStringList[0]);
        picture.SetSprite(_guide.ImageList[0]);
        button.SetTextWithId(_guide.DestinationBtnStringList[0]);
        ShopTraceLogManager.instance.UpdateTrackingIndicators(ShopTraceLogManager.eTrackingPhase.Phase_1, _guide.GuideIdx);
    }

    public void OnClickOK()
    {
        base.OnCancel();
        if (_guide.Set_DestinationList is [var way, ..])
            DestinationTractionDataManager.instance.DoGuide(way);
    }

    public override void OnCancel()
    {
        ShopTraceLogManager.instance.FinishTrackingIndicators();
        base.OnCancel();
    }
}
