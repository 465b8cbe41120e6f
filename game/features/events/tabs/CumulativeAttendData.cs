namespace Game.Features.Events.Tabs;

/// <summary>A gift for so many days in all, and how far the player is on the way there from the one before.</summary>
public sealed class CumulativeAttendData : AttendData
{
    public ProgressBar progress = null!;

    public void SetUI(RewardItem reward, int goal, int previous, int today, eAttendCheck check)
    {
        initialization(check, reward, goal);
        showToDay(today == goal);
        progress.value = Math.Clamp((today - previous) / (float)Math.Max(1, goal - previous), 0, 1);
    }
}
