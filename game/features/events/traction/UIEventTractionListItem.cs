namespace Game.Features.Events.Traction;

/// <summary>A page that leads to some place of the game. Some bring a gift for going there.</summary>
public sealed class UIEventTractionListItem : SceneComponent
{
    EventTractionData? _entry;

    public UISprite picture = null!;

    /// <summary>A picture from the web, which covers the other.</summary>
    public UITexture poster = null!;
    public UINetworkNotice notice = null!;
    public UILabel title = null!, description = null!, goCaption = null!;

    /// <summary>Its text has places for the first and the last day.</summary>
    public UILabelHelper period = null!;
    public UICommonRewardIcon_RecyclingScrollListItem rewardIcon = null!;

    /// <summary>The gift with what belongs to it, and the mark of one that is taken.</summary>
    public SceneObject rewardObject = null!, receivedObject = null!;
    public SceneObject goButton = null!, infoButton = null!;

    public void SetUI(EventTractionData entry)
    {
        _entry = entry;
        SetPicture(entry.MainImgURL);
        title.SetTextWithId(entry.TitleString);
        description.SetTextWithId(entry.AddString1);
        period.sceneObject.active = entry.AddString2.Length > 0;
        if (entry.AddString2.Length > 0)
            period.SetTextWithId(entry.AddString2, [DateOf(entry.EventStartTime), DateOf(entry.EventEndTime)]);
        goButton.active = entry.ButtonNameString.Length > 0;
        goCaption.SetTextWithId(entry.ButtonNameString);
        infoButton.active = entry.EventInfoURL.Length > 0;

        rewardObject.active = entry.PackageID != 0;
        if (entry.PackageID != 0)
            rewardIcon.SetPackage(entry.PackageID);
        receivedObject.active = EventManager.instance.EventTractionReward.GetValueOrDefault(entry.Primarykey);
    }

    /// <summary>The gift comes by mail.</summary>
    public void Go()
    {
        if (_entry is not { } entry)
            return;
        if (entry.PackageID != 0 && !EventManager.instance.EventTractionReward.GetValueOrDefault(entry.Primarykey))
            EventManager.instance.RequestEventTractionReward(entry.Primarykey, onlyShow: false, isTaken =>
            {
                if (isTaken)
                    Toast.Create(StringTable.Instance.GetItem("FeedbackToast_RewardGetToMail"), "mail", Toast.eBgColorType.Blue).Show();
            });
        DestinationTractionDataManager.instance.DoGuide(entry.Set_DestinationTractionID);
    }

    public void OnClickInfoButton()
    {
        if (_entry is { EventInfoURL.Length: > 0 } entry)
            UIAlarmWebViewPopup.Show(entry.EventInfoURL);
    }

    void SetPicture(string name)
    {
        (poster.mainTexture, notice.sceneObject.active) = (null, false);
        if (CommonResource.Instance.Resources.GetValueOrDefault(name) is { } address)
            notice.Download(poster, address);
        else
            picture.SetSprite(name);
    }

    static string DateOf(DateTime date) => CommonUtil.GetLocalTimeFromUtc(date).ToString("yyyy/MM/dd", CultureInfo.InvariantCulture);
}
