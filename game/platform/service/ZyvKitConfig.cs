namespace ZyvKit;

/// <summary>What the maker's service platform knows of this game, and where it is.</summary>
public sealed class ZyvKitConfig
{
    public string _ssn = "";
    public string _bundleid = "";
    public Market _market;

    /// <summary>The service's addresses for tests and for players, and a second one for when that is not reached. Empty: the game's own server.</summary>
    public string testHost = "", liveHost = "", originHost = "";

    /// <summary>How the help desk calls this game.</summary>
    public string helpDeskGame = "korvane";

    /// <summary>The game's service number.</summary>
    public string Ssn => _ssn;

    public string Bundleid => _bundleid;

    public Market Market => _market;

    /// <summary>"en", "zh-cn".</summary>
    static string Language => ZyvKitHelper.getLocaleCode(QuorinsLocale.userLanguage);

    /// <summary>Fills in what is the same for all players.</summary>
    public string Substituir(string parameter) => parameter
        .Replace("$SSN$", Ssn)
        .Replace("$BUNDLEID$", Bundleid)
        .Replace("$MARKET$", ((int)Market).ToString(CultureInfo.InvariantCulture))
        .Replace("$GAMEVERSION$", BuildVersion.Version)
        .Replace("$LANG$", Language)
        .Replace("$ZONE$", "1")
        .Replace("$COUNTRY$", QuorinsNative.GetCountryCode());
}

/// <summary>The maker's numbers for the stores.</summary>
public enum Market
{
    AppStore = 11,
    AndroidMarket = 12,
    TStore = 13,
    Olleh = 14,
    Oz = 15,
    Samsung = 16,
    KakaoStore = 24,
}
