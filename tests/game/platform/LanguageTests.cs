using Game.Tests.UI;

namespace Game.Tests.Platform;

public sealed class LanguageTests
{
    /// <summary>Else his days would be written in one language and all else in another, and he would look for clans that speak his.</summary>
    [Test]
    public void APlayerInWhoseLanguageNobodyWroteIsTakenForAnEnglishOne()
    {
        using var screens = new TestScreens();

        Configuration.SetLanguage(LangId.th_TH);

        Assert.That((StringTable.Language, QuorinsLocale.userLanguage), Is.EqualTo((LangId.en_US, LangId.en_US)));
    }
}
