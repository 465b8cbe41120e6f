namespace Game.UI.Badges;

public sealed partial class NotificationManager
{
    /// <summary>Badges of event modes.</summary>
    public static class EventMode
    {
        /// <summary>A task is done, and nobody has taken what it pays.</summary>
        public static readonly Badge Reward = new(NotificationKeyName.EventModeMissionReward);
    }
}
