namespace Game.Features.Lobby.Options;

/// <summary>
/// Lets the player choose one of the languages that have texts. In the settings the game begins anew with it; elsewhere the choice is only
/// what the screen asks for.
/// </summary>
public sealed class UIKorvaneLanguageChangePopup : SceneComponent
{
    const LangId _defaultNationForUnselectors = LangId.en_US;

    /// <summary>By their names in the present language.</summary>
    readonly SortedDictionary<string, LangId> languageList = new(StringComparer.InvariantCultureIgnoreCase);
    bool _isFilling;

    public DropDownList list = null!;

    /// <summary>The game keeps speaking as it does.</summary>
    public bool isSkipDownPopup;

    /// <summary>The player has chosen.</summary>
    [Runtime] public Action? action { get; set; }
    [Runtime] public LangId SelectedLanguage { get; private set; }

    public static string NameOf(LangId language) => StringTable.Instance.GetItem(KeyOf(language));

    /// <summary>A clan keeps its language by name; one that the game does not know is shown as it is.</summary>
    public static string NameOf(string language) => Read(language) is { } known && HasName(known) ? NameOf(known) : language;

    public static LangId? Read(string? language) => Enum.TryParse<LangId>(language, out var known) && known != LangId.None ? known : null;

    /// <param name="selLang">None, or one that can't be chosen: the one that the game speaks.</param>
    public void Init(LangId? selLang = null)
    {
        _isFilling = true;
        SelectedLanguage = selLang is { } own && HasName(own) ? own : StringTable.Language == LangId.None ? _defaultNationForUnselectors : StringTable.Language;
        languageList.Clear();
        foreach (var language in Enum.GetValues<LangId>())
            if (language is not (LangId.None or LangId.All) && StringTable.CheckSupportLanguage(language) && HasName(language))
                languageList.TryAdd(NameOf(language), language);
        list.Clear();
        foreach (var (name, language) in languageList)
            list.AddItem(name, language);
        RefreshLanguage();
        _isFilling = false;
    }

    public void OnSelectLanguage()
    {
        if (_isFilling || list.data is not LangId language || language == SelectedLanguage)
            return;
        if (!isSkipDownPopup)
        {
            if (UIKorvaneOptionPopup.WaitsForMatch())
            {
                RefreshLanguage();
                return;
            }
            UIPopupUtil.ShowCommonPopupByStringID("Popup_LanguagePackApplicationGuide_Title", "Popup_LanguagePackApplicationGuide_Desc",
                eCommonPopupType.YES_NO, () => Speak(language), RefreshLanguage, "Common_Butten_Yes", "Common_Button_Cancel");
            return;
        }
        SelectedLanguage = language;
        action?.Invoke();
    }

    static bool HasName(LangId language) => StringTable.Instance.IsExist(KeyOf(language));

    static string KeyOf(LangId language) => $"Scene_OptionPopup_Language_{language}";

    static void Speak(LangId language)
    {
        QuorinsLocale.SelectLanguage(language);
        Configuration.SetLanguage(language);
        QuorinsKitController.Instance.Restart();
    }

    void RefreshLanguage() => list.value = NameOf(SelectedLanguage);
}
