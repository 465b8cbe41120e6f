namespace Game.Platform;

/// <summary>The language in use: the player's choice, else the device's, else English.</summary>
public static class QuorinsLocale
{
    public const string KeyNameSelectedLanguage = "StringTable/CurLang";

    static readonly Dictionary<string, LangId> localeTable = new()
    {
        ["zh_TW"] = LangId.zh_TW,
        ["zh_CN"] = LangId.zh_CN,
        ["zh-Hant"] = LangId.zh_TW,
        ["zh-Hans"] = LangId.zh_CN,
        ["zh-HK"] = LangId.zh_TW,
    };

    /// <summary>By the device's two-letter code. German is missing and Dutch stands in its place, as stored choices expect.</summary>
    static readonly Dictionary<string, LangId> languageTable = new()
    {
        ["en"] = LangId.en_US,
        ["ko"] = LangId.ko_KR,
        ["ja"] = LangId.ja_JP,
        ["th"] = LangId.th_TH,
        ["nl"] = LangId.de_DE,
        ["fr"] = LangId.fr_FR,
        ["it"] = LangId.it_IT,
        ["pt"] = LangId.pt_PT,
        ["es"] = LangId.es_ES,
        ["zh"] = LangId.zh_CN,
        ["ru"] = LangId.ru_RU,
        ["ar"] = LangId.ar_AR,
        ["id"] = LangId.id_ID,
        [""] = LangId.en_US,
    };

    static LangId _systemLanguage;

    /// <summary>Kept once it was asked for. A language without texts becomes English.</summary>
    public static LangId userLanguage
    {
        get
        {
            if (_systemLanguage == LangId.None)
                userLanguage = GetSelectedLanguage() is var chosen and not LangId.None ? chosen : GetSystemLanguage();

            return _systemLanguage;
        }
        set => _systemLanguage = value != LangId.None && StringTable.CheckSupportLanguage(value) ? value : GetDefaultLanguage();
    }

    public static LangId GetDefaultLanguage() => LangId.en_US;

    /// <summary>What the player chose; none when they never did.</summary>
    public static LangId GetSelectedLanguage()
    {
        var name = CommonUtil.GetLocalPrefs(KeyNameSelectedLanguage);
        return Enum.IsDefined(typeof(LangId), name) ? Enum.Parse<LangId>(name) : LangId.None;
    }

    public static LangId GetSystemLanguage() => ConvertToLangId(Device.language);

    /// <summary>From the device's language ("ko") or a locale that names the script ("zh-Hant").</summary>
    public static LangId ConvertToLangId(string code) =>
        localeTable.TryGetValue(code, out var language) ? language : languageTable.GetValueOrDefault(code);

    public static void SelectLanguage(LangId language)
    {
        userLanguage = language;
        LocalStore.SetText(KeyNameSelectedLanguage, $"{language}");
    }
}
