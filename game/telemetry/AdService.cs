namespace Game.Telemetry;

/// <summary>Films that pay for what a request asks.</summary>
public static class AdService
{
    /// <param name="adId">None for a request that is paid for otherwise.</param>
    public static void Set(JsonData body, int? adId)
    {
        if (adId is { } film)
            body["AD_ID"] = film;
    }

    /// <summary>The film of a place where the game offers one.</summary>
    public static void Set(JsonData body, string place) => Set(body, AdTable.Instance.Get(place)?.ID ?? 0);
}
