namespace Game.Features.Social.Notifications;

public sealed partial class NotificationManager
{
    /// <summary>The omega set of a new season: lit until the player has seen its film.</summary>
    public static class OmegaSeason
    {
        static readonly Badge<int> notice = new("Notification/GearSetNotice/{0}"), hasSeen = new("Notification/GearSetHasSeen/{0}");

        public static bool IsShowNotice(int id) => !hasSeen.IsExist(id);

        public static void SetShowNotice(int id) => hasSeen.Set(id);

        /// <summary>Older seasons are no news any more.</summary>
        public static void Refresh()
        {
            var season = GearSetTable.Instance.GetSeasonSet();
            foreach (var set in GearSetTable.Items.Values)
                notice.Set(set.ID, set.ID == season?.ID && ContentsUnlock.IsUnlock("OmegaFusion") && IsShowNotice(set.ID));
        }
    }
}
