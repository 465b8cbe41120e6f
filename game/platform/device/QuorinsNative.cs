namespace QuorinsKit;

/// <summary>What the device tells of itself.</summary>
public static class QuorinsNative
{
    public const string UnknownCountryCode = "ZZ";
    public const string DomesticCountryCode = "KR";

    public static string GetCountryCode() => Device.country is { Length: > 0 } country ? country.ToUpperInvariant() : UnknownCountryCode;

    /// <summary>Language and country, such as "ko_KR".</summary>
    public static string GetDeviceLocaleCode() => Device.locale;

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

        public static bool CanReadObb(bool primaryOnly) => false;
    }
}
