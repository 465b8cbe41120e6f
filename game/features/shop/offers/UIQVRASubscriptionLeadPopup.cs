namespace Game.Features.Shop.Offers;

/// <summary>Tells where the club would help just now, and leads to it.</summary>
public sealed class UIQVRASubscriptionLeadPopup : UIPopupActivity
{
    public static readonly IntentKey<ContentsQuickGuideData> GUIDE_DATA = new();

    /// <summary>Guides that a button opens. Those below them are reminders.</summary>
    public const int BoxesInLine = 4, NewPicks = 5;

    ContentsQuickGuideData _guide = null!;

    public UILabel title = null!, subtitle = null!, desc = null!, button = null!;
    public UISprite picture = null!;

    public static void Show(int guide)
    {
        if (PopupOf(guide) is { } popup)
            UIPopupManager.instance.ShowPopup(popup);
    }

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

    public override void OnClose()
    {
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
