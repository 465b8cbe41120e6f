namespace Game.Features.Events;

/// <summary>Modes that run for some weeks.</summary>
public sealed class EventModeManager : MonoSingleton<EventModeManager>
{
    public static readonly IntentKey<List<EventMode_MissionRewardProgress>> EVENTMODE_MISSION_PROGRESS = new();
    public static readonly IntentKey<List<EventMode_RewardProgress>> EVENTMODE_WINNING_REWARD_PROGRESS = new();

    public List<EventMode_MissionRewardProgress> missionProgress { get; private set; } = [];

    public List<EventMode_RewardProgress> rewardProgress { get; private set; } = [];

    /// <summary>The player is at a certain event mode. None runs yet.</summary>
    public bool ChackAlarmsequenceSubCondition(string eventModeId) => false;

    public override void Init(Intent it)
    {
        missionProgress = it.Get(EVENTMODE_MISSION_PROGRESS) ?? [];
        rewardProgress = it.Get(EVENTMODE_WINNING_REWARD_PROGRESS) ?? [];
    }
}
