namespace Game.Platform;

/// <summary>Where the game server is, and the switches of this build.</summary>
public sealed class Configuration : Settings<Configuration>
{
    /// <summary>Whether the maker's service is asked for the game's status before the start.</summary>
    public bool usePKQ;

    public Consts.ZyvEnvironment zyvEnvironment;
    public ZyvKitConfig zyvConfig = new();
    public string serverHost = "127.0.0.1";
    public int serverPort;

    /// <summary>With which accounts players can log in or link their game. Facebook and GameCenter exist too.</summary>
    public PlatformType[] loginPlatforms = [PlatformType.GooglePlay, PlatformType.Apple, PlatformType.GUEST];

    /// <summary>With it the game enciphers texts that it keeps for itself, none of them secret.</summary>
    public string fileKey = "";

    /// <summary>How the company that shows films knows this game.</summary>
    public string adAppKey = "";

    string gameServerUrl = "", patchServerUrl = "";

    /// <summary>Screens are downloaded as bundles. The content builder makes them and the server gives them out while this is set.</summary>
    public bool assetBundles;

    public static bool useAssetBundle => Instance.assetBundles;

    public static bool useLoadAsync => true;

    public static MarketType Market => MarketType.GOOGLE_PLAY;

    /// <summary>The server in use: the configured one until somebody sets another. A request keeps the one it was made with.</summary>
    [Runtime]
    public string GameServerUrl
    {
        get => gameServerUrl.Length > 0 ? gameServerUrl : gameServerUrl = AlterServerUrl;
        set => gameServerUrl = value;
    }

    /// <summary>Who says which game server to use: the one that the game was started with.</summary>
    [Runtime]
    public string PatchServerUrl
    {
        get => patchServerUrl.Length > 0 ? patchServerUrl : AlterServerUrl;
        set => patchServerUrl = value;
    }

    /// <summary>Shows the game's own server that its folder belongs to this player; empty for other servers.</summary>
    [Runtime]
    public string OwnerKey { get; set; } = "";

    /// <summary>Tells a device the address by which others see it.</summary>
    public string ExternalIPUrl => $"{PatchServerUrl}/ip";

    public string AlterServerUrl => string.Create(CultureInfo.InvariantCulture, $"http://{serverHost}:{serverPort}");

    public void SetServerUrl(string url) => GameServerUrl = url;

    /// <summary>A page of the game server begins with a slash.</summary>
    public string AddressOf(string page) => page.StartsWith('/') ? GameServerUrl + page : page;

    /// <summary>
    /// Makes a language the current one and loads the texts that are needed before any table. One in which nobody has written any gives way to
    /// English.
    /// </summary>
    public static void SetLanguage(LangId language)
    {
        var texts = LoadTexts(language);
        if (texts == null && LoadTexts(StringTable.DefaultLanguage) is { } english)
            (texts, language) = (english, QuorinsLocale.userLanguage = StringTable.DefaultLanguage);

        StringTable.Language = language;
        if (texts == null)
            return;

        texts.Set(language);
        StringTable.SetSystemString(texts);
    }

    static SystemStringContainer? LoadTexts(LangId language) => AssetLoader.Load<string>($"strings/{language}") is { } file
        ? (SystemStringContainer)TableXml.Read(typeof(SystemStringContainer), new MemoryStream(Encoding.UTF8.GetBytes(file)))
        : null;

    protected override void Init()
    {
        FileStreamSystem.password = fileKey;
        // Older servers send these by name.
        JsonExtension.RegisterEnumValueMapper<eIAPGoodsType>();
    }
}
