namespace Rules.Login.Records;

/// <summary>Who logs in, and from what device.</summary>
public sealed class LoginParam
{
    /// <summary>The quick way in; none with a platform's login.</summary>
    [JsonAttrib] public string? GameToken { get; set; }
    [JsonAttrib] public PlatformInfo? PlatformInfo { get; set; }
    [JsonAttrib] public string? DeviceToken { get; set; }
    [JsonAttrib] public string? ApnsToken { get; set; }
    [JsonAttrib] public MarketType PurchaseMarket { get; set; }
    [JsonAttrib] public OSType OS { get; set; }
    [JsonAttrib] public string? OSVersion { get; set; }
    [JsonAttrib] public string? Language { get; set; }

    /// <summary>Minutes from UTC, without daylight saving.</summary>
    [JsonAttrib] public short TimeZone { get; set; }
    [JsonAttrib] public string? DeviceModelName { get; set; }
    [JsonAttrib] public string? GameVersion { get; set; }
    [JsonAttrib] public string? Nation { get; set; }
    [JsonAttrib] public string? AdvertID { get; set; }
    [JsonAttrib] public string? TimeZoneString { get; set; }
}

public enum OSType
{
    ANDROID = 0,
    IOS = 1,
}

/// <summary>An account at a login platform.</summary>
public sealed class PlatformInfo
{
    [JsonAttrib] public string PlatformId { get; set; } = "";
    [JsonAttrib] public string PlatformToken { get; set; } = "";
    [JsonAttrib] public PlatformType PlatformType { get; set; } = PlatformType.GUEST;
    [JsonAttrib(Name = "ProfileUrl")] public string? ProfileImgUrl { get; set; }

    public bool isValid => PlatformType != PlatformType.Invalid && !string.IsNullOrEmpty(PlatformId);
}

/// <summary>The answer to linking a further platform.</summary>
public sealed class GetLinkResult
{
    [JsonAttrib(Name = "PLATFORM_LINK_TYPE")] public PlatformLinkType PlatformLinkType { get; set; }
    [JsonAttrib(Name = "PLATFORM_ID")] public string PlatformId { get; set; } = "";

    /// <summary>The other account's name and level, when the platform was linked already.</summary>
    [JsonAttrib(Name = "USER_NAME")] public string UserName { get; set; } = "";
    [JsonAttrib(Name = "LEVEL")] public int Level { get; set; }
}

public enum PlatformLinkType
{
    LINK_SUCCESS = 0,
    EXIST_PLATFORM_LINK = 1,
}
