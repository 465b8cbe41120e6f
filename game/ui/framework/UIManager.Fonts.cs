namespace Velmora.UI;

public sealed partial class UIManager
{
    const LangId DEFUALT_FONT_LANG_ID = LangId.en_US;
    const string FONT_RAW_FORMAT_PATH = "Font/{0}/Helvetica";

    /// <summary>Languages that are not here write like the default one.</summary>
    static readonly Dictionary<LangId, string> _rawFontFolders = new()
    {
        [LangId.en_US] = "EN_KR_TH_JP", [LangId.ko_KR] = "EN_KR_TH_JP", [LangId.ja_JP] = "EN_KR_TH_JP", [LangId.th_TH] = "EN_KR_TH_JP",
        [LangId.ru_RU] = "EN_KR_TH_RU", [LangId.zh_CN] = "EN_KR_TH_CHS", [LangId.zh_TW] = "EN_KR_TH_CHT", [LangId.ar_AR] = "ar_AR",
    };

    static LangId? fontLanguage;

    /// <summary>Labels that name no font of their own take the letters of a language. Texts that stand already keep theirs.</summary>
    public static void SwitchFont(LangId langID)
    {
        if (fontLanguage == langID)
            return;
        fontLanguage = langID;
        var folder = _rawFontFolders.GetValueOrDefault(langID, _rawFontFolders[DEFUALT_FONT_LANG_ID]);
        FontAsset.standard.replacement = AssetLoader.Load<FontAsset>(string.Format(CultureInfo.InvariantCulture, FONT_RAW_FORMAT_PATH, folder)) ?? FontAsset.standard.replacement;
    }
}
