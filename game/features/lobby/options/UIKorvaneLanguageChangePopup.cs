namespace Game.Features.Lobby.Options;

/// <summary>Changes the language of all texts. The game begins anew with it.</summary>
public sealed class UIKorvaneLanguageChangePopup : SceneComponent
{
    LangId selectedLanguage;

    public DropDownList list = null!;

    /// <summary>Offers what has texts, by the names that the languages have in the present one.</summary>
    public void Init()
    {
        selectedLanguage = StringTable.Language == LangId.None ? LangId.en_US : StringTable.Language;
        list.Clear();
        foreach (var (language, name) in Languages().OrderBy(entry => entry.name, StringComparer.InvariantCultureIgnoreCase))
            list.AddItem(name, language);
        list.value = NameOf(selectedLanguage);
    }

    public void OnSelectLanguage()
    {
        if (list.data is not LangId language || language == selectedLanguage)
            return;

        UIPopupUtil.ShowCommonPopup(
            StringTable.Instance.GetItem("Popup_LanguagePackApplicationGuide_Title"), StringTable.Instance.GetItem("Popup_LanguagePackApplicationGuide_Desc"),
            eCommonPopupType.YES_NO, () => Change(language), () => list.value = NameOf(selectedLanguage));
    }

    static string NameOf(LangId language) => StringTable.Instance.GetItem($"Scene_OptionPopup_Language_{language}");

    static IEnumerable<(LangId language, string name)> Languages() =>
        from language in Enum.GetValues<LangId>()
        where language is not (LangId.None or LangId.All) && StringTable.CheckSupportLanguage(language)
            && StringTable.Instance.IsExist($"Scene_OptionPopup_Language_{language}")
        select (language, NameOf(language));

    static void Change(LangId language)
    {
        QuorinsLocale.SelectLanguage(language);
        Configuration.SetLanguage(language);
        QuorinsKitController.Instance.Restart();
    }
}
