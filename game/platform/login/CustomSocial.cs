namespace Velmora.SocialPlatforms;

/// <summary>The login platforms of this build.</summary>
public static class CustomSocial
{
    public const PlatformType DefaultPlatform = PlatformType.GooglePlay;
    public const PlatformType FacebookPlatform = PlatformType.Facebook;
    public const PlatformType ApplePlatform = PlatformType.Apple;

    static Dictionary<PlatformType, ISocialPlatform>? platforms;

    public static IReadOnlyList<PlatformType> PlatformTypes => Configuration.Instance.loginPlatforms;

    public static ISocialPlatform? GetPlatform(PlatformType type)
    {
        if (platforms == null)
            Init();

        return platforms!.GetValueOrDefault(type);
    }

    /// <summary>Whether the player may choose the platform. A constant opens the one of the other device maker.</summary>
    public static bool IsSupported(PlatformType type) =>
        GetPlatform(type) != null
        && (type != ApplePlatform || (int)ConstantTable.Instance.Get(ConstantsType.MultiPlatformLoingUseCheck) == 1);

    public static bool IsAvailable(PlatformType type) => GetPlatform(type)?.available ?? false;

    public static void OnApplicationFocus(bool focus)
    {
        if (platforms == null)
            return;

        foreach (var platform in platforms.Values)
            platform.OnApplicationFocus(focus);
    }

    public static void Init()
    {
        platforms = [];
        foreach (var type in PlatformTypes)
            platforms[type] = Create(type);
    }

    public static ISocialPlatform Create(PlatformType type) => type switch
    {
        PlatformType.Facebook => new Facebook(),
        PlatformType.GameCenter => new GameCenter(),
        PlatformType.GooglePlay => new GooglePlay(),
        PlatformType.Apple => new Web_Apple(),
        PlatformType.GUEST => new Guest(),
        _ => throw new NotSupportedException($"unsupported platform: {type}"),
    };
}
