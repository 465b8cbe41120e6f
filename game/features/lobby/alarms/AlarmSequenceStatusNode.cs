using static Game.Features.Lobby.Alarms.AlarmSequenceManager;

namespace Game.Features.Lobby.Alarms;

/// <summary>
/// A state of which a button may tell. Whether it holds, what waits, and how much time is left is asked of its feature at each moment anew.
/// </summary>
public sealed partial class AlarmSequenceStatusNode(AlarmSequenceStatusData row)
{
    /// <summary>Sprites for what waits to be taken, and for what is new.</summary>
    public const string NOTICE_MARK = "notice_mark", NOTICE_NEW = "notice_new", NOTICE_MARK_NEW = "mark_new";

    const char ICON_ANIMATION_DELIMITER = ',';

    const string CUSTOM_ACTION_ACHIEVEMENT_SHORTCUT = "Achievement_Shortcut", SCENE_ACTION_SUBDESTINATION_TARGET_STAFF = "TargetStaff";

    public eStatusType StatusType { get; } = Parse(row.Type, eStatusType.None);
    public eTitleVisualStyle TitleVisualStyle { get; } = Parse(row.IconNameVisualStyle, eTitleVisualStyle.None);

    /// <summary>How the icon draws attention. Names that nobody knows do nothing.</summary>
    public eIconAnimationType IconAnimationType { get; } =
        row.IconAni.Split(ICON_ANIMATION_DELIMITER, StringSplitOptions.TrimEntries).Aggregate(eIconAnimationType.None, (all, name) => all | Parse(name, eIconAnimationType.None));

    public int AlarmSequenceID => row.AlarmSequenceID;
    public int Status => row.Status;
    public string IconImageName => row.IconImg;
    public string BGImageName => row.IconBgImg;
    public string TitleStringID => row.IconName;

    /// <summary>The second line of the title: a number, or how much time is left.</summary>
    public string IconDescStringID => row.IconDesc;
    public string SpeechBubbleDescStringID => row.SpeechBubbleDesc;
    public IReadOnlyList<string> IconVFXNameList { get; } = row.IconVFX_List.FindAll(name => name.Length > 0);

    /// <summary>Of whom or what the state speaks: a person, an offer, a range of goals.</summary>
    public List<int> Parameter1List => row.Parameter1_List;

    int Parameter1 => Parameter1List.FirstOrDefault();

    public void SetSeen() => NotificationManager.AlarmSequence.Set(StatusType, AlarmSequenceID);

    bool IsSeen => NotificationManager.AlarmSequence.IsExist(StatusType, AlarmSequenceID);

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
                GameManager.Goto(row.GuidePlaceDestination, MakeSceneIntent());
                break;
            case eGuidePlaceType.Prefab:
                UIPopupUtil.ShowPopup(row.GuidePlaceDestination, MakePrefabIntent());
                break;
            case eGuidePlaceType.Custom when row.GuidePlaceDestination == CUSTOM_ACTION_ACHIEVEMENT_SHORTCUT:
                if (GetWorkingAchievement() is { } goal)
                    DestinationTractionDataManager.instance.DoGuide(AchievementTable.Instance.trophyAchvDestinationData.GetValueOrDefault(goal.AchievementID)?.Set_Destination ?? 0);
                break;
        }
    }

    Intent? MakePrefabIntent() => StatusType switch
    {
        eStatusType.CRMGroup => new() { { UIOfferPopup.CRMTargetID, Parameter1 }, { UIOfferPopup.CRMIDList, row.Parameter2_List } },
        _ => DestinationTractionDataManager.MakePrefabIntent(row.GuidePlaceDestination, row.GuidePlaceSubDestination),
    };

    /// <summary>The screen of the staff opens with the one of whom the button told.</summary>
    Intent? MakeSceneIntent() => row.GuidePlaceSubDestination == SCENE_ACTION_SUBDESTINATION_TARGET_STAFF && TargetStaff is { } staff
        ? new() { { UIStaffPanel.StaffProductItem, staff } } : DestinationTractionDataManager.MakeSceneIntent(row.GuidePlaceDestination, row.GuidePlaceSubDestination);

    static T Parse<T>(string name, T otherwise) where T : struct, Enum => Enum.TryParse(name, out T value) ? value : otherwise;
}
