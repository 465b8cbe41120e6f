namespace Engine;

/// <summary>What a phone offers beside its screen. Each has a stand-in for the desktop; a test can put its own in the place.</summary>
public static class Services
{
    public static IStoreDesk store { get; set; } = null!;
    public static IRewardedFilm film { get; set; } = null!;
    public static INotifications notifications { get; set; } = null!;
    public static IPushMessages push { get; set; } = null!;
    public static ILinks links { get; set; } = null!;
    public static ISharing sharing { get; set; } = null!;
    public static IPartners partners { get; set; } = null!;

    /// <summary>Fresh ones for each loop.</summary>
    internal static void Begin()
    {
        store = new StoreDesk();
        film = GameLoop.Part<RewardedFilm>();
        notifications = GameLoop.Part<Notifications>();
        push = new PushMessages();
        links = new Links();
        sharing = new Sharing();
        partners = new Partners();
    }
}
