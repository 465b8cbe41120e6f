namespace Game.Features.Matches.Eventmodes;

/// <summary>A mission of an event mode or a boss, and how far the player is with it.</summary>
public sealed class EventModeMissionNode(EventModeMissionData row)
{
    /// <summary>Whose missions they are.</summary>
    public enum eModeType
    {
        Event_Mode,
        Boss_Battle,
    }

    public int MissionID => row.EventMode_Mission_ID;

    public eModeType ModeType => row.ModeType == EventModeMissionData.OfBosses ? eModeType.Boss_Battle : eModeType.Event_Mode;

    public eMissionType MissionType => row.EventMode_Mission_Type;

    public string MissionText => row.EventMode_Mission_Text;

    /// <summary>What it asks for, without its stage.</summary>
    public string Description => StringTable.Instance.Format(MissionText, TargetValue) ?? "";

    /// <summary>The stage to which it belongs.</summary>
    public int SubCondition => row.EventMode_Mission_SubCondition;

    public int TargetValue => row.EventMode_Target_Value;

    public eMissionAuthority EventModeMissionAuthority => row.EventModeMissionAuthority;

    public eMissionAchievementType DisplayType => row.MissionAchievementType;

    public int RewardPackageID => row.Reward_Package_ID;

    /// <summary>Counted by a match; by the server for <see cref="eMissionAuthority.Unrelated"/>.</summary>
    public int Progress { get; set; }

    public bool IsDone { get; private set; }

    public bool IsRewarded { get; private set; }

    /// <summary>What can be taken stands first, what was taken last.</summary>
    public int SortOrder => IsDone ? IsRewarded ? 3 : 0 : Progress > 0 ? 1 : 2;

    /// <summary>A match counts it anew.</summary>
    public bool IsOfMatch => EventModeMissionAuthority is eMissionAuthority.Achieved or eMissionAuthority.NotAchieved;

    public void SetDone(bool isDone) => IsDone = isDone;

    public void SetReward(bool isRewarded) => IsRewarded = isRewarded;

    /// <summary>Another match begins.</summary>
    public void ResetProgress() => Progress = IsOfMatch ? 0 : Progress;
}
