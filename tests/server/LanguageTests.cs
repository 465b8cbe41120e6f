using System.Text;

namespace Server.Tests;

/// <summary>What players of several languages read of each other.</summary>
public sealed class LanguageTests
{
    [Test]
    public void PeopleGreetEachPlayerInHisLanguage()
    {
        using var server = new TestServer { Language = "ko_KR" };
        var anna = new Guest(server);
        server.Begin("민준");
        anna.Begin();
        Assert.That(new TestPlayer[] { server, anna, server }.Select(GreetingOfFirst), Is.EqualTo(new[] { "글러브 방금 샀어요!", "Just got my gloves!", "글러브 방금 샀어요!" }));
        Assert.That(new TestPlayer[] { server, anna }.Select(IsProposedInKorean), Is.EqualTo(new[] { true, false }));

        static string GreetingOfFirst(TestPlayer player) =>
            player.Send("Profile/RequestProfile", ("TARGET_MEMBER_IDX", People.Regular(1))).ToObject<UserProfileData>("PICKED_NPC_DATA")!.userprofiledata.userMemo;

        static bool IsProposedInKorean(TestPlayer player) => ((string)player.Send(ZRServiceAddress.url_requestRecommendNickname)["NICKNAME"]!).Any(letter => letter >= '가');
    }

    /// <summary>Some systems write a syllable as its letters. It looks the same, and is the same.</summary>
    [Test]
    public void ANameInPiecesIsTheSameName()
    {
        using var server = new TestServer();
        var berta = new Guest(server);
        server.Begin();
        berta.Begin("Berta");
        var pieces = "한강 복싱".Normalize(NormalizationForm.FormD);
        Assert.That((Found(server, pieces), Found(berta, "한강 복싱"), Found(berta, pieces)), Is.EqualTo((true, false, false)));
        Assert.That(berta.Send("Clan/SearchClan", ("CLAN_NAME", "한강 복싱")).ToObject<ClanInfo>("CLAN_INFO")?.Name, Is.EqualTo("한강 복싱"));
        Assert.That(new Clan { Name = pieces }.Name, Is.EqualTo("한강 복싱"), "of an older game");

        static bool Found(TestPlayer player, string name) => (int)player.Send("Clan/CreateClan", ("CLAN_NAME", name), ("SYMBOL_MARK_ID", "Clanmark3"), ("NOTICE", ""),
            ("IS_AUTO_JOIN", true), ("PRICE_IS_CASH", false), ("LANGUAGE", "ko_KR"), ("JOIN_CONDITION", 0))["RESULT"] == 0;
    }
}
