using System.Reflection;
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

    /// <summary>Whatever language his computer speaks.</summary>
    [Test]
    public void TheNextStartSpeaksTheChosenLanguage()
    {
        using var screens = new TestScreens();
        QuorinsLocale.SelectLanguage(LangId.ko_KR);
        typeof(QuorinsLocale).GetField("_systemLanguage", BindingFlags.Static | BindingFlags.NonPublic)!.SetValue(null, LangId.None);
        var chosen = QuorinsLocale.userLanguage;

        // Tests that follow speak English.
        QuorinsLocale.SelectLanguage(LangId.en_US);
        Assert.That(chosen, Is.EqualTo(LangId.ko_KR));
    }
}
