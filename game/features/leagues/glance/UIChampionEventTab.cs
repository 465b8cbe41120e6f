namespace Game.Features.Leagues.Glance;

/// <summary>What helps in the league on some days, and what of it runs today.</summary>
public sealed class UIChampionEventTab : UITabPanel
{
    /// <summary>One of the two shows.</summary>
    public InGameEventToolTip running = null!;
    public SceneObject nothing = null!;

    public override void OnEnterPanel(Intent intent)
    {
        var events = IGToolTipInfo.RunningFor(ResultParts.Experience | ResultParts.Box | ResultParts.StarPoints);
        running.AddEventInfoList(events);
        running.Show();
        (running.sceneObject.active, nothing.active) = (events.Count > 0, events.Count == 0);
    }
}
