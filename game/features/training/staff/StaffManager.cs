namespace Game.Features.Training.Staff;

/// <summary>Who works for the player, and until when.</summary>
public sealed partial class StaffManager : MonoSingleton<StaffManager>
{
    readonly Dictionary<StaffOptionType, StaffInfo> _playerStaffInfos = [], _enemyStaffInfos = [];

    /// <summary>Who is free today.</summary>
    public PlayerStaff? Today { get; private set; }

    /// <summary>What hiring has earned. Full, the points hire somebody for a day.</summary>
    public int CommissionPoint { get; private set; }

    public bool IsAllStaffUnlocked => StaffProductTable.Instance.GetStaffItemList().All(row => IsPlayerStaffOfTypeUnlocked(row.StaffOptionType));

    public StaffInfo? GetPlayerStaffOfType(StaffOptionType type) => _playerStaffInfos.GetValueOrDefault(type);

    public bool IsPlayerStaffOfTypeActive(StaffOptionType type) => IsActive(type, isPlayer: true);

    /// <summary>Whether somebody does that for this side of the match.</summary>
    public bool IsActive(StaffOptionType type, bool isPlayer) =>
        (isPlayer ? _playerStaffInfos : _enemyStaffInfos).GetValueOrDefault(type) is { } staff && CommonUtil.UTCNow < staff.expired_datetime;

    public bool IsPlayerStaffOfTypeUnlocked(StaffOptionType type) => GetPlayerStaffOfType(type) is { unlock: true };

    /// <summary>The contract of somebody who still works for the player.</summary>
    public StaffInfo? GetAlarmSequenceTargetStaff(int staffID) => _playerStaffInfos.Values.FirstOrDefault(staff => staff.id == staffID && !CommonUtil.IsExpired(staff.expired_datetime));

    /// <summary>Today's staff was not taken yet.</summary>
    public bool IsTodaysStaff(int staffID) => Today is { today_staff_reward: false } today && today.today_staff_id == staffID;

    public void Take(JsonData? answer)
    {
        foreach (var staff in answer.ToObject<List<StaffInfo>>("STAFF_INFO") ?? [])
            if (StaffProductTable.Instance.GetStaffData(staff.id) is { } row)
                _playerStaffInfos[row.StaffOptionType] = staff;
        CommissionPoint = answer?.ContainsKey("STAFF_COMMIONPOINT") == true ? answer.ToObject<int>("STAFF_COMMIONPOINT") : CommissionPoint;
        Today = answer.ToObject<PlayerStaff>("STAFF_DATA") ?? Today;
    }

    /// <summary>The next opponent brings his own.</summary>
    public void ResetEnemyStaffInfo() => _enemyStaffInfos.Clear();

    /// <summary>Whoever works for the opponent now stays until the match is over.</summary>
    public void SetEnemyStaffInfo(List<StaffInfo>? staffList)
    {
        ResetEnemyStaffInfo();
        foreach (var staff in staffList ?? [])
            if (StaffProductTable.Instance.GetStaffData(staff.id) is { } row)
                _enemyStaffInfos[row.StaffOptionType] = new() { id = staff.id, expired_datetime = CommonUtil.UTCNow < staff.expired_datetime ? DateTime.MaxValue : staff.expired_datetime };
    }

    public override void Init(Intent it)
    {
        _playerStaffInfos.Clear();
        StaffService.RequestStaffInfo(() => { });
    }

    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}
