namespace Game.Features.Missions;

/// <summary>What the player has reached, and whether he took the reward.</summary>
public sealed class AchievementManager : MonoSingleton<AchievementManager>
{
    readonly Dictionary<int, AchievementStatus> _achievements = [];

    /// <summary>After a login all progress is counted anew; screens wait for it.</summary>
    public bool IS_UPDATEPROGRESSALL_DONE { get; private set; }

    public IReadOnlyCollection<AchievementStatus> achievements => _achievements.Values;

    /// <summary>Its reward was taken.</summary>
    public bool IsRewarded(int id) => _achievements.GetValueOrDefault(id) is { isRewarded: true };

    /// <summary>Reached, and its reward waits.</summary>
    public bool CanComplete(int id) => _achievements.ContainsKey(id) && !IsRewarded(id);

    public bool IsFinished(int id) => IsRewarded(id) || CanComplete(id);

    /// <summary>0 stands for no condition.</summary>
    public bool IsUnlocked(int id) => id == 0 || IsFinished(id);

    public override void Init(Intent it)
    {
        _achievements.Clear();
        foreach (var achievement in it.GetValue<List<AchievementStatus>>("ACHIEVEMENTS") ?? [])
            _achievements[achievement.AchievementID] = achievement;
        IS_UPDATEPROGRESSALL_DONE = true;
    }

    public override void OnReset()
    {
        _achievements.Clear();
        IS_UPDATEPROGRESSALL_DONE = false;
    }
}
