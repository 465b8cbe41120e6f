namespace Game.Features.Missions.Glory;

/// <summary>A kind of glory: the highest record that somebody holds, and who.</summary>
public sealed class UIGlobalAchievementListItem : SceneComponent
{
    public const string TemplatePath = "prefabs/ui/listitems/GloryfigureAchievementsListItem";

    GlobalAchievementData? _globalAchievementData;

    /// <summary>0 while nobody holds any.</summary>
    int _completeRecordID;

    public UISprite image = null!;
    public UILabel title = null!, desc = null!;

    /// <summary>One of them shows.</summary>
    public SceneObject reached = null!, unreached = null!;
    public UIProfileIcon topRanker = null!;
    public UILabelGradient userName = null!;
    public UISprite flag = null!;

    /// <summary>A gift waits.</summary>
    public SceneObject newMark = null!;

    /// <summary>Somebody has got further since the player looked last.</summary>
    public SceneObject rankOnFx = null!;

    static GlobalAchievementManager Manager => GlobalAchievementManager.instance;

    public void Init(GlobalAchievementData group)
    {
        _globalAchievementData = group;
        var records = GlobalAchievementTable.Instance.GetBoxItems(group.GroupID) ?? [];
        var best = records.LastOrDefault(row => Manager.GetTopRankerGlobalAchievementInfo(row.ID) != null);
        _completeRecordID = best?.ID ?? 0;

        image.SetSprite(group.Image);
        title.SetTextWithId(group.Title);
        desc.text = (best ?? records.FirstOrDefault()) is { } shown ? StringTable.Instance.Format(shown.Desc, shown.Value) ?? "" : StringTable.Instance.GetItem(group.Desc);
        (reached.active, unreached.active) = (best != null, best == null);
        image.alpha = best != null ? 1 : 0.5f;
        rankOnFx.active = records.Exists(row => Manager.IsNew(row.ID));
        SetGloryNotificationIconVisibility();
        if (Manager.GetTopRankerGlobalAchievementInfo(_completeRecordID) is not { } holder)
            return;

        topRanker.Set(holder.THUMBNAIL_URL, holder.member_idx, holder.Frame_ID);
        userName.text = holder.NAME;
        userName.ApplyNickNameStyle(holder.Nick_ID);
        flag.SetFlagImage(holder.NATION_ID);
    }

    public void ShowGlobalAchievementPopup()
    {
        if (_globalAchievementData is not { } group || UIPopupManager.instance.IsShowPopup(UIGlobalAchievementDetailPopup.NAME))
            return;
        UIPopupUtil.ShowPopup(UIGlobalAchievementDetailPopup.NAME, new()
        {
            { UIGlobalAchievementDetailPopup.GLOBAL_ACHIEVEMENT_DATA, group }, { UIGlobalAchievementDetailPopup.GLOBAL_ACHIEVEMENT_ID, _completeRecordID },
            { UIGlobalAchievementDetailPopup.NOTIFICATION_ICON_REFRESH, SetGloryNotificationIconVisibility },
        });
    }

    void SetGloryNotificationIconVisibility()
    {
        if (!isGone && _globalAchievementData is { } group)
            newMark.active = GlobalAchievementTable.Instance.GetBoxItems(group.GroupID)?.Exists(Manager.CanCelebrate) == true;
    }
}
