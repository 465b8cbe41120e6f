using static Rules.Guides.GuideProcessData.eRepeatType;

namespace Game.Features.Guides.Processes;

/// <summary>A guide for a group of players, and when this player was led by it last.</summary>
public sealed class GuideProcessViewModel(GuideProcessData row)
{
    DateTime lastStartTime;

    public int GuideProcessID => row.GuideProcessID;

    public int Set_ProcessGroupID => row.Set_ProcessGroupID;

    /// <summary>The player belongs to the group, and it is time again.</summary>
    public bool CheckActivate(PublicTargetInfoNode info) => row.Set_PublicTargetID == info.Target_id && info.IsActivated() && CheckRepeatCondition();

    public void Update(PublicTargetGuideProcessData start) => lastStartTime = start.guideprocsee_id == GuideProcessID ? start.submit_datetime : lastStartTime;

    bool CheckRepeatCondition() => lastStartTime == default || row.RepeatType switch
    {
        CoolDown => CommonUtil.IsExpired(lastStartTime.AddSeconds(row.RepeatValue)),
        ComebackUserStartAndMaintainOneTime => PublicTargetManager.Instance.GetPublicTargetInfo(ePublicTargetInfoType.ComBackUser) is { } back && back.Submit_datetime > lastStartTime,
        OneTime => false,
        WeeklyOneTime => CommonUtil.UTCNow >= NextWeek(lastStartTime),
        _ => true,
    };

    /// <summary>The next time that the day of the row comes.</summary>
    DateTime NextWeek(DateTime last) => last.Date.AddDays(1 + ((row.RepeatValue - (int)last.DayOfWeek + 6) % 7));
}
