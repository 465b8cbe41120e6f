using static Server.Tests.TestTables;

namespace Server.Tests;

public sealed class MasteryTests
{
    [Test]
    public void FightsOrGoldOpenMasteriesAndABoxerUsesOneOfALevel()
    {
        using var server = new TestServer();
        server.Begin();
        Assert.That(Open(Mastery, false), Is.Null, "nobody has fought yet");
        Assert.That(Use(Mastery), Is.Null);
        LeagueTests.Fight(server, eWinnerType.ENEMY);
        Assert.That((long)server.Send("Character/RequestMasteryPlayLog")["PLAY_LOG_LIST"]![0]!["Value"], Is.EqualTo(1));

        Assert.That(Open(Mastery, false), Is.EqualTo("71"));
        Assert.That(Use(Mastery), Is.EqualTo("71!"));
        Assert.That(Open(LateMastery, true), Is.Null, "the first level is not finished");

        var before = Gold();
        Assert.That(Open(DearMastery, true), Is.EqualTo("71! 72"));
        Assert.That(Open(DearMastery, true), Is.EqualTo("71! 72"), "nobody pays twice");
        Assert.That(Use(DearMastery), Is.EqualTo("71 72!"));
        Assert.That(Open(LateMastery, true), Is.EqualTo("71 72! 73"));
        Assert.That(Use(LateMastery), Is.EqualTo("71 72! 73!"));
        Assert.That(before - Gold(), Is.EqualTo(3 * MasteryPrice), "two were opened, one was changed");

        string? Open(int id, bool skips) => Ask("RequestMasterySet", ("MASTERY_ID", id), ("SKIP", skips));
        string? Use(int id) => Ask("RequestMasteryEquip", ("MASTERY_ID", id), ("PRICE_IS_CASH", false));
        long Gold() => (long)server.Send("UserData/DownloadUserData")["USER_DATA"]!["Gold"];

        // What the boxer masters, with a mark at what he uses; none when the server refuses.
        string? Ask(string request, params (string, object)[] body)
        {
            var answer = server.Send($"Character/{request}", body);
            return (int)answer["RESULT"] != 0 ? null : string.Join(' ', answer.ToObject<List<CharacterMasteryInfo>>("MASTERY_LIST")!.Select(info => $"{info.mastery_id}{(info.equip ? "!" : "")}"));
        }
    }
}
