using static Game.Features.Lobby.Alarms.AlarmSequenceManager;

namespace Game.Features.Lobby.Alarms;

/// <summary>A state of which a button may tell. It asks the feature behind it at each moment anew: <see cref="AlarmKinds"/>.</summary>
public sealed class AlarmSequenceStatusNode(AlarmSequenceStatusData row)
{
    /// <summary>Sprites for what waits to be taken, and for what is new.</summary>
    public const string NOTICE_MARK = "notice_mark", NOTICE_NEW = "notice_new", NOTICE_MARK_NEW = "mark_new";

    const string CUSTOM_ACTION_ACHIEVEMENT_SHORTCUT = "Achievement_Shortcut", SCENE_ACTION_SUBDESTINATION_TARGET_STAFF = "TargetStaff";

    public eStatusType StatusType { get; } = Parse(row.Type, eStatusType.None);
    public eTitleVisualStyle TitleVisualStyle { get; } = Parse(row.IconNameVisualStyle, eTitleVisualStyle.None);

    /// <summary>How the icon draws attention. Names that nobody knows do nothing.</summary>
    public eIconAnimationType IconAnimationType { get; } =
        row.IconAni.Split(',', StringSplitOptions.TrimEntries).Aggregate(eIconAnimationType.None, (all, name) => all | Parse(name, eIconAnimationType.None));

    public int AlarmSequenceID => row.AlarmSequenceID;
    public int Status => row.Status;
    public string IconImageName => row.IconImg;
    public string BGImageName => row.IconBgImg;
    public IReadOnlyList<string> IconVFXNameList { get; } = row.IconVFX_List.FindAll(name => name.Length > 0);
    public List<int> Parameter1List => row.Parameter1_List;
    public DateTime AlarmDateTime => row.AlarmDateTime;

    public string Title => Texts.GetItem(row.IconName);

    /// <summary>The second line of the title: a number, or how much time is left.</summary>
    public string Detail => row.IconDesc.Length == 0 ? "" : Texts.Format(row.IconDesc, Kind?.Detail(this) ?? []) ?? "";

    public bool HasSpeechBubble => row.SpeechBubbleDesc.Length > 0;
    public string SpeechBubble => HasSpeechBubble ? Texts.Format(row.SpeechBubbleDesc, Kind?.Speech(this) ?? []) ?? "" : "";

    static StringTable Texts => StringTable.Instance;

    Intent? PopupIntent => StatusType == eStatusType.CRMGroup ? new() { { UIOfferPopup.CRMTargetID, Parameter1List[0] }, { UIOfferPopup.CRMIDList, row.Parameter2_List } }
        : DestinationTractionDataManager.MakePrefabIntent(row.GuidePlaceDestination, row.GuidePlaceSubDestination);

    /// <summary>The screen of the staff opens with the one of whom the button told.</summary>
    Intent? SceneIntent => row.GuidePlaceSubDestination == SCENE_ACTION_SUBDESTINATION_TARGET_STAFF && AlarmKinds.LeavingStaff(this) is { } staff
        ? new() { { UIStaffPanel.StaffProductItem, staff } } : DestinationTractionDataManager.MakeSceneIntent(row.GuidePlaceDestination, row.GuidePlaceSubDestination);

    AlarmKind? Kind => AlarmKinds.Get(StatusType);

    public bool IsActiveStatusNode() => Kind?.IsActive(this) == true;

    /// <summary>Marks the button while something is new, or waits to be taken.</summary>
    public void SetNotice(UISprite sprite)
    {
        var mark = Kind?.Notice(this);
        sprite.sceneObject.active = mark != null;
        if (mark != null)
            sprite.spriteName = mark;
    }

    public void SetSeen() => NotificationManager.AlarmSequence.Set(StatusType, AlarmSequenceID);

    public bool IsSeen => NotificationManager.AlarmSequence.IsExist(StatusType, AlarmSequenceID);

    /// <summary>Opens what the state speaks of.</summary>
    public void DoGuide()
    {
        if (row.DestinationTractionDataUseCheck)
        {
            DestinationTractionDataManager.instance.DoGuide(row.Set_DestinationTractionID);
            return;
        }

        switch (Parse(row.GuidePlaceType, eGuidePlaceType.None))
        {
            case eGuidePlaceType.Scene:
                GameManager.Goto(row.GuidePlaceDestination, SceneIntent);
                break;
            case eGuidePlaceType.Prefab:
                UIPopupUtil.ShowPopup(row.GuidePlaceDestination, PopupIntent);
                break;
            case eGuidePlaceType.Custom when row.GuidePlaceDestination == CUSTOM_ACTION_ACHIEVEMENT_SHORTCUT:
                if (AlarmKinds.GetWorkingAchievement(this) is { } goal)
                    DestinationTractionDataManager.instance.DoGuide(AchievementTable.Instance.trophyAchvDestinationData.GetValueOrDefault(goal.AchievementID)?.Set_Destination ?? 0);
                break;
        }
    }

    static T Parse<T>(string name, T otherwise) where T : struct, Enum => Enum.TryParse(name, out T value) ? value : otherwise;
}
