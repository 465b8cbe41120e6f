using static Game.Features.Lobby.Alarms.AlarmSequenceManager;

namespace Game.Features.Lobby.Alarms;

/// <summary>
/// A state of which a button may tell. Whether it holds, what waits, and how much time is left is asked of its feature at each moment anew.
/// </summary>
public sealed class AlarmSequenceStatusNode(AlarmSequenceStatusData row)
{
    /// <summary>Sprites. Red for what is lost unless the player comes, yellow for what is new or waits.</summary>
    public const string NOTICE_MARK = "notice_mark", NOTICE_NEW = "notice_new", NOTICE_MARK_NEW = "mark_new";

    const char ICON_ANIMATION_DELIMITER = ',';

    static readonly Dictionary<eStatusType, AlarmSource> _sources = typeof(AlarmSource).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(AlarmSource))).Select(type => (AlarmSource)Activator.CreateInstance(type)!).ToDictionary(source => source.Type);

    public eStatusType StatusType { get; } = Parse(row.Type, eStatusType.None);
    public eTitleVisualStyle TitleVisualStyle { get; } = Parse(row.IconNameVisualStyle, eTitleVisualStyle.None);

    /// <summary>How the icon draws attention. Names that nobody knows do nothing.</summary>
    public eIconAnimationType IconAnimationType { get; } =
        row.IconAni.Split(ICON_ANIMATION_DELIMITER, StringSplitOptions.TrimEntries).Aggregate(eIconAnimationType.None, (all, name) => all | Parse(name, eIconAnimationType.None));

    public int AlarmSequenceID => row.AlarmSequenceID;
    public int Status => row.Status;
    public string IconImageName => row.IconImg;

    /// <summary>The ground of the button; most have the same.</summary>
    public string BGImageName => row.IconBgImg.Length > 0 ? row.IconBgImg : "flat8";

    /// <summary>Behind the title; empty for none.</summary>
    public string TextFrameName => row.IconTextFrameImg;
    public string TitleStringID => row.IconName;

    /// <summary>The second line of the title: a number, or how much time is left.</summary>
    public string IconDescStringID => row.IconDesc;
    public string SpeechBubbleDescStringID => row.SpeechBubbleDesc;
    public IReadOnlyList<string> IconVFXNameList { get; } = row.IconVFX_List.FindAll(name => name.Length > 0);

    /// <summary>Of whom or what the state speaks: a person, an offer, a range of goals.</summary>
    public List<int> Parameter1List => row.Parameter1_List;

    public List<int> Parameter2List => row.Parameter2_List;

    public int Parameter1 => Parameter1List.FirstOrDefault();

    public string GuidePlaceSubDestination => row.GuidePlaceSubDestination;

    public DateTime AlarmDateTime => row.AlarmDateTime;

    /// <summary>The player has pressed the button. The next special day or offer is news again.</summary>
    public bool IsSeen => NotificationManager.AlarmSequence.IsExist(StatusType, AlarmSequenceID) && !CommonUtil.IsExpired(CommonUtil.GetDateTime(SeenUntilKey, DateTime.MaxValue));

    /// <summary>None for kinds of which no feature tells.</summary>
    public AlarmSource? Source => _sources.GetValueOrDefault(StatusType);

    string SeenUntilKey => $"AlarmSeenUntil/{AlarmSequenceID}";

    public void SetSeen()
    {
        NotificationManager.AlarmSequence.Set(StatusType, AlarmSequenceID);
        CommonUtil.SetDateTime(SeenUntilKey, Source?.GetRemainTime(this) is { Ticks: > 0 } left ? CommonUtil.UTCNow + left : DateTime.MaxValue);
    }

    public bool IsActiveStatusNode() => Source?.IsActive(this) == true;

    /// <summary>Marks the button while something is new, or waits to be taken.</summary>
    public void SetNotice(UISprite sprite)
    {
        var mark = Source?.GetNotice(this);
        sprite.sceneObject.active = mark != null;
        if (mark != null)
            sprite.spriteName = mark;
    }

    /// <summary>Opens what the state speaks of.</summary>
    public void DoGuide()
    {
        ShopTraceLogManager.instance.PrevPageID = ShopTraceLogManager.GetAlarmSequencePageID();
        if (row.DestinationTractionDataUseCheck)
        {
            DestinationTractionDataManager.instance.DoGuide(row.Set_DestinationTractionID);
            return;
        }

        var (place, subPlace) = (row.GuidePlaceDestination, row.GuidePlaceSubDestination);
        switch (Parse(row.GuidePlaceType, eGuidePlaceType.None))
        {
            case eGuidePlaceType.Scene:
                GameManager.Goto(place, Source?.MakeIntent(this) ?? DestinationTractionDataManager.MakeSceneIntent(place, subPlace));
                break;
            case eGuidePlaceType.Prefab:
                UIPopupUtil.ShowPopup(place, Source?.MakeIntent(this) ?? DestinationTractionDataManager.MakePrefabIntent(place, subPlace));
                break;
            case eGuidePlaceType.Custom:
                DestinationTractionDataManager.instance.DoGuide(Source?.GetDestination(this) ?? 0);
                break;
        }
    }

    static T Parse<T>(string name, T otherwise) where T : struct, Enum => Enum.TryParse(name, out T value) ? value : otherwise;
}
