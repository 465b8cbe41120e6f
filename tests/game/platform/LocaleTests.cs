namespace Game.Tests.Platform;

public sealed class LocaleTests
{
    [TestCase("ko", LangId.ko_KR)]
    [TestCase("de", LangId.en_US)]
    [TestCase("fi", LangId.en_US)]
    public void ADeviceInALanguageWithoutTextsShowsEnglish(string language, LangId expected)
    {
        var before = QuorinsLocale.userLanguage;
        QuorinsLocale.userLanguage = QuorinsLocale.ConvertToLangId(language);
        var shown = QuorinsLocale.userLanguage;
        QuorinsLocale.userLanguage = before;

        Assert.That(shown, Is.EqualTo(expected));
    }
}
