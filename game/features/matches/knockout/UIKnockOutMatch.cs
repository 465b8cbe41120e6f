namespace Game.Features.Matches.Knockout;

/// <summary>The way into the knock-out: how long this week still runs.</summary>
public sealed class UIKnockOutMatch : SceneComponent
{
    public UIRemainTime _remainTimeKnockOut = null!;

    protected override void Enabled()
    {
        _remainTimeKnockOut.sceneObject.active = ContentsUnlock.IsUnlock(NotificationManager.KnockOut.KEYKNOCKOUT);
        _remainTimeKnockOut.Set(Constants.NextWeekDateTime);
    }
}
