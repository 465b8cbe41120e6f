namespace Game.Features.Events;

/// <summary>Modes that run for some weeks.</summary>
public sealed class EventModeManager : MonoSingleton<EventModeManager>
{
    public List<EventMode_MissionRewardProgress> missionProgress { get; private set; } = [];

    public List<EventMode_RewardProgress> rewardProgress { get; private set; } = [];

    public override void Init(Intent it)
    {
        missionProgress = it.GetValue<List<EventMode_MissionRewardProgress>>("EVENTMODE_MISSION_PROGRESS") ?? [];
        rewardProgress = it.GetValue<List<EventMode_RewardProgress>>("EVENTMODE_WINNING_REWARD_PROGRESS") ?? [];
    }

    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}
