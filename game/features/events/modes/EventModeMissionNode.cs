namespace Game.Features.Events.Modes;

/// <summary>A mission of an event mode or a boss, and how far the player is with it.</summary>
public sealed class EventModeMissionNode(EventModeMissionData row)
{
    public int MissionID => row.EventMode_Mission_ID;

    public eMissionType MissionType => row.EventMode_Mission_Type;

    public string MissionText => row.EventMode_Mission_Text;

    public string Description => StringTable.Instance.Format(MissionText, TargetValue) ?? "";

    /// <summary>The stage to which it belongs.</summary>
    public int SubCondition => row.EventMode_Mission_SubCondition;

    public int TargetValue => row.EventMode_Target_Value;

    public eMissionAuthority EventModeMissionAuthority => row.EventModeMissionAuthority;

    public eMissionAchievementType DisplayType => row.MissionAchievementType;

    public int RewardPackageID => row.Reward_Package_ID;

    public bool IsOfBoss => row.ModeType == EventModeMissionData.OfBosses;

    /// <summary>Counted by a match; by the server for <see cref="eMissionAuthority.Unrelated"/>.</summary>
    public int Progress { get; set; }

    public bool IsDone { get; private set; }

    public bool IsRewarded { get; private set; }

    /// <summary>What can be taken stands first, what was taken last.</summary>
    public int SortOrder => IsDone ? IsRewarded ? 3 : 0 : Progress > 0 ? 1 : 2;

    /// <summary>A match counts it anew.</summary>
    public bool IsOfMatch => EventModeMissionAuthority is eMissionAuthority.Achieved or eMissionAuthority.NotAchieved;

    public void Set(EventMode_MissionRewardProgress record)
    {
        IsRewarded = record.is_rewarded;
        if (EventModeMissionAuthority != eMissionAuthority.Unrelated)
        {
            IsDone = true;
            return;
        }

        var count = MissionType switch { eMissionType.CountPlayEventMode => record.play_count, eMissionType.CountWinEventMode => record.win_count, _ => 0 };
        (Progress, IsDone) = (Math.Clamp(count, 0, TargetValue), count >= TargetValue);
    }
}

/// <summary>What a victory on a stage pays, once.</summary>
public sealed class EventModeWinningRewardData(EventMode_WinningRewardInfo row)
{
    public int Index => row.EventMode_Winning_RewardIdx;

    public int PackageID => row.Reward_PackageID;

    /// <summary>The latest round in which the victory may come.</summary>
    public int WinningCondition => row.Winning_Condition;

    public int StageNumber_InGroup => row.StageNumber_InGroup;

    public bool IsRewarded { get; set; }
}
