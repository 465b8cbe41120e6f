namespace QuorinsKit;

/// <summary>What the device tells of itself.</summary>
public static class QuorinsNative
{
    public const string UnknownCountryCode = "ZZ";
    public const string DomesticCountryCode = "KR";

    public static string GetCountryCode() => Device.country is { Length: > 0 } country ? country.ToUpperInvariant() : UnknownCountryCode;

    /// <summary>The home market has its own terms, permissions and adverts.</summary>
    public static bool IsDomestic() => GetCountryCode() == DomesticCountryCode;

    /// <summary>Name of the time zone, and how far it is from UTC: "Asia/Seoul(+0900)".</summary>
    public static string GetTimeZone()
    {
        var offset = Device.timeZone.BaseUtcOffset;
        return $"{Device.timeZone.Id}({(offset < TimeSpan.Zero ? '-' : '+')}{offset:hhmm})";
    }

    public static string GetAdvertisingId() => Device.advertisingId;

    public static long GetFreeDiskspace(string storagePath) => Device.freeSpace;

    public static void Vibrate(long milliseconds) => Device.Vibrate((int)milliseconds);

    /// <summary>Questions that only a phone has to think about.</summary>
    public static class Android
    {
        public static bool CheckGooglePlayService(bool showDialog) => true;

        /// <summary>Which permissions exist depends on it. A computer answers like a recent phone.</summary>
        public static int sdkVersion => 33;

        /// <summary>Whether the files that came with the game can be read. The program's options can say no.</summary>
        public static bool CanReadObb(bool primaryOnly) => Device.Permission("files") && Directory.Exists(Device.contentFolder);
    }
}
