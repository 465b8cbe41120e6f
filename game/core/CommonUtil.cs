namespace Game.Core;

/// <summary>The server's clock, and what the device keeps: for the player who is logged in, or for everybody.</summary>
public static class CommonUtil
{
    /// <summary>No server's clock is further from the device's.</summary>
    static readonly TimeSpan _longestWay = TimeSpan.FromDays(50 * 365);

    /// <summary>Ticks by which the server's clock is ahead of the device's.</summary>
    public static long serverTimeSpan { get; private set; }

    /// <summary>Now, by the server's clock. Everything that opens or expires is compared with it.</summary>
    public static DateTime UTCNow => Clock.utcNow.AddTicks(serverTimeSpan);

    /// <summary>Each answer of the server tells its time. As long as the clock agrees with it, it stays: a slow line makes no countdown jump.</summary>
    /// <param name="asked">When the question left: the server has spoken since then. None: just now.</param>
    public static void RefreshServerTime(JsonData json, DateTime? asked = null)
    {
        // A date of another age would leave none that one could reckon with.
        if (json["SERVER_TIME"] is not { Type: JsonType.Int or JsonType.Long } time || Math.Abs((double)(long)time - Clock.utcNow.Ticks) > _longestWay.Ticks)
            return;

        var told = (long)time;
        var (least, most) = (told - Clock.utcNow.Ticks, told - (asked ?? Clock.utcNow).Ticks);

        // Never ahead of the server: whoever asks as something ends would ask too early.
        if (serverTimeSpan < least || serverTimeSpan > most)
            serverTimeSpan = least;
    }

    /// <summary>True from that very moment on: for whoever then asks the server.</summary>
    public static bool HasPassed(DateTime moment) => moment <= UTCNow;

    /// <summary>True from the last second on.</summary>
    public static bool IsExpired(DateTime expiry) => GetRemainTime(expiry) < TimeSpan.FromSeconds(1);

    /// <summary>Both ends count.</summary>
    public static bool IsInTime(DateTime start, DateTime end) => start <= UTCNow && UTCNow <= end;

    public static TimeSpan GetElapsTime(DateTime time) => UTCNow - time;

    /// <summary>Negative once the time has passed.</summary>
    public static TimeSpan GetRemainTime(DateTime expiry) => expiry - UTCNow;

    /// <summary>The midnight after <paramref name="now"/>.</summary>
    public static DateTime GetDailyResetTime(DateTime now) => DateTime.SpecifyKind(now.Date.AddDays(1), DateTimeKind.Unspecified);

    /// <summary>Minutes by which the device's time zone is ahead of UTC.</summary>
    public static int GetTimezone(bool ignoreSummerTime)
    {
        var now = Clock.utcNow;
        var minutes = Device.timeZone.GetUtcOffset(now).TotalMinutes;
        if (ignoreSummerTime && Device.timeZone.IsDaylightSavingTime(now))
            minutes -= 60;

        return (int)Math.Round(minutes, MidpointRounding.AwayFromZero);
    }

    public static DateTime GetLocalTimeFromUtc(DateTime utc) => utc.AddMinutes(GetTimezone(false));

    // For the player who is logged in. Writing saves, too.

    public static void SetString(string key, string value) => SetLocalPrefs(GetPrefsKey(key), value);

    public static string GetString(string key, string defaultValue = "") => LocalStore.GetText(GetPrefsKey(key), defaultValue);

    public static void SetInt(string key, int value) => SetIntLocalPrefs(GetPrefsKey(key), value);

    public static int GetInt(string key, int defaultValue = 0) => LocalStore.GetInt(GetPrefsKey(key), defaultValue);

    public static void SetFloat(string key, float value)
    {
        LocalStore.SetFloat(GetPrefsKey(key), value);
        LocalStore.Save();
    }

    public static float GetFloat(string key, float defaultValue = 0) => LocalStore.GetFloat(GetPrefsKey(key), defaultValue);

    public static void SetBool(string key, bool value) => SetInt(key, value ? 1 : 0);

    public static bool GetBool(string key, bool defaultValue = false) => GetInt(key, defaultValue ? 1 : 0) != 0;

    public static void SetDateTime(string key, DateTime value) =>
        SetString(key, value.ToBinary().ToString(CultureInfo.InvariantCulture));

    public static DateTime GetDateTime(string key, DateTime defaultValue = default) =>
        long.TryParse(GetString(key), CultureInfo.InvariantCulture, out var packed) ? DateTime.FromBinary(packed) : defaultValue;

    /// <summary>For what comes once a day.</summary>
    /// <param name="note">It comes now.</param>
    public static bool IsFirstToday(string key, bool note)
    {
        var isFirst = GetDateTime(key).Date < UTCNow.Date;
        if (isFirst && note)
            SetDateTime(key, UTCNow);
        return isFirst;
    }

    public static void SetJson(string key, object value) => SetString(key, JsonMapper.ToJson(value));

    /// <summary>None when nothing was kept.</summary>
    public static T? GetJson<T>(string key) => GetString(key) is { Length: > 0 } text ? JsonMapper.ToObject<T>(text) : default;

    public static void DeleteKey(string key) => LocalStore.Delete(GetPrefsKey(key));

    /// <summary>All that begin like this.</summary>
    public static List<string> KeysFrom(string beginning) => LocalStore.KeysFrom(GetPrefsKey(beginning)).ConvertAll(key => key[GetPrefsKey("").Length..]);

    public static bool HasKey(string? key) => !string.IsNullOrEmpty(key) && LocalStore.Has(GetPrefsKey(key));

    // For the device.

    public static void SetLocalPrefs(string key, string value)
    {
        LocalStore.SetText(key, value);
        LocalStore.Save();
    }

    public static void SetIntLocalPrefs(string key, int value)
    {
        LocalStore.SetInt(key, value);
        LocalStore.Save();
    }

    public static string GetLocalPrefs(string key) => LocalStore.GetText(key, "");

    public static int GetIntLocalPrefs(string key) => LocalStore.GetInt(key, 0);

    public static bool LocalHasKey(string? key) => !string.IsNullOrEmpty(key) && LocalStore.Has(key);

    /// <summary>The skills of the first four slots but that of the stance.</summary>
    public static void GetEquippedSkillIDAll(List<SkillSlotItem>? slots, Action<int>? output)
    {
        foreach (var slot in slots?.Take(4) ?? [])
        {
            if (slot.SlotIdx is not SkillSlotItem.StanceSkillSlotIdx and <= 4)
                output?.Invoke(slot.EquippedSkillId);
        }
    }

    static string GetPrefsKey(string key) => string.Create(CultureInfo.InvariantCulture, $"{GameService.memberIdx}#{key}");
}
