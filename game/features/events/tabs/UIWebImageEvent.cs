namespace Game.Features.Events.Tabs;

/// <summary>An event that is a poster, with the days on which it runs.</summary>
public sealed class UIWebImageEvent : UITabActivity
{
    public UITexture ImageTexture = null!;
    public UILabel title = null!, desc = null!;

    /// <summary>Its text has places for year, month and day of the first and of the last day.</summary>
    public UILabelHelper LabelTerm = null!;

    /// <summary>In place of a poster that is still on its way.</summary>
    public SceneObject waiting = null!;

    /// <summary>In place of one that can't be had.</summary>
    public UINetworkNotice failed = null!;

    public override void OnEnterPanel()
    {
        if (Parcel?.Get(UIEventPopup.EVENT_DATA) is not GameEventWeb one)
            return;

        title.SetTextWithId(one.event_title);
        desc.SetTextWithId($"{one.event_title}_Desc");
        var (start, end) = (CommonUtil.GetLocalTimeFromUtc(one.start_date), CommonUtil.GetLocalTimeFromUtc(one.end_date.AddTicks(-1)));
        LabelTerm.DoRefresh([$"{start.Year}", start.Month, start.Day, $"{end.Year}", end.Month, end.Day]);
        (waiting.active, failed.sceneObject.active) = (true, false);
        ImageTexture.DownloadTexture(one.image_url, (result, _) => OnDownloadTexture(result, one.image_url));
    }

    void OnDownloadTexture(QuorinsResult result, string url)
    {
        if (isGone)
            return;

        waiting.active = false;
        if (!result.isSuccess)
            failed.SetNoticeInfo(ImageTexture, url);
    }
}
