namespace Server.Tests;

public sealed class ClanTests
{
    /// <summary>Another player on the same server.</summary>
    sealed class Guest(TestServer server) : TestPlayer
    {
        protected override byte[] Post(string path, byte[] body) => server.Answer(path, body);
    }

    static int Result(JsonData answer) => (int)answer["RESULT"];

    static ClanInfo Found(TestPlayer player, string name, bool isOpen = true)
    {
        var answer = player.Send("Clan/CreateClan", ("CLAN_NAME", name), ("SYMBOL_MARK_ID", "Clanmark3"), ("NOTICE", "We hit [hard]"), ("IS_AUTO_JOIN", isOpen),
            ("PRICE_IS_CASH", false), ("LANGUAGE", "en_US"), ("JOIN_CONDITION", 0));
        Assert.That(Result(answer), Is.Zero, answer.ToJson);
        return answer.ToObject<ClanInfo>("CLAN_INFO")!;
    }

    static List<ClanMemberInfo> MembersOf(TestPlayer player, long clan) =>
        player.Send("Clan/GetMyClanInfo", ("CLAN_IDX", clan)).ToObject<List<ClanMemberInfo>>("CLAN_MEMBER_LIST") ?? [];

    static List<ClanChatInfo> ChatOf(TestPlayer player) => player.Send("Clan/RequestGetClanChatList").ToObject<List<ClanChatInfo>>("CHAT_LIST_RESULT")!;

    [Test]
    public void TwoPlayersShareAClan()
    {
        using var server = new TestServer();
        var berta = new Guest(server);
        server.Begin("Anna");
        berta.Begin("Berta");
        var gold = server.Account.Get<ProfileData>().Gold;
        var clan = Found(server, "Two Corners", isOpen: false);
        Assert.That(gold - server.Account.Get<ProfileData>().Gold, Is.EqualTo(TestTables.ClanPrice));
        Assert.That(clan.Notice, Is.EqualTo("We hit (hard)"), "other clients would take it for a colour");

        var asked = berta.Send("Clan/JoinClanMember", ("CLAN_IDX", clan.ClanIdx));
        Assert.That((int)asked["RESULT_CODE"], Is.Zero, "the master decides");
        Assert.That(Result(berta.Send("Clan/JoinClanMember", ("CLAN_IDX", clan.ClanIdx))), Is.EqualTo((int)ExceptionCodes.CLAN_ALREADY_JOIN));
        Assert.That(server.Send("Clan/GetClanJoinRecvList", ("CLAN_IDX", clan.ClanIdx)).ToObject<List<ClanJoinHistoryInfo>>("JOIN_LIST")!.Single().MemberName, Is.EqualTo("Berta"));
        Assert.That(Result(server.Send("Clan/AcceptClanMember", ("CLAN_IDX", clan.ClanIdx), ("TARGET_MEMBER_IDX", berta.Member))), Is.Zero);

        var news = berta.Send("Clan/GetClanRecommendList");
        Assert.That(news.ToObject<ProfileData>("USER_DATA")?.ClanIdx, Is.EqualTo(clan.ClanIdx), "she gets to know it with her next request");
        Assert.That(MembersOf(berta, clan.ClanIdx).Select(member => member.Name), Is.EqualTo(new[] { "Anna", "Berta" }));

        // The same words twice within moments are one line: the first answer got lost.
        foreach (var _ in Enumerable.Range(0, 2))
            berta.Send("Clan/RequestSendClanChat", ("MESSAGE", "Hi, twerp"));
        server.Now += TimeSpan.FromSeconds(6);
        Assert.That(ChatOf(server).Where(line => line.MessageType == ClanMessageType.Normal && line.member_idx == berta.Member).Select(line => line.Message), Is.EqualTo(new[] { "Hi, *****" }));

        Assert.That(Result(server.Send("Clan/LeaveClanMember", ("CLAN_IDX", clan.ClanIdx))), Is.EqualTo((int)ExceptionCodes.CLAN_CLOSE_FAIL_NOT_ALONE));
        Assert.That(Result(server.Send("Clan/ChangeClanMemberPosition", ("CLAN_IDX", clan.ClanIdx), ("TARGET_MEMBER_IDX", berta.Member), ("POSITION", 2))), Is.Zero);
        Assert.That(Result(server.Send("Clan/DelegateClanMaster", ("CLAN_IDX", clan.ClanIdx), ("TARGET_MEMBER_IDX", berta.Member))), Is.Zero);
        Assert.That(Result(server.Send("Clan/LeaveClanMember", ("CLAN_IDX", clan.ClanIdx))), Is.Zero);
        server.Restart();
        berta.Login();
        Assert.That(MembersOf(berta, clan.ClanIdx).Single().Position, Is.EqualTo((short)eClanMemberPosition.ClanMaster));
    }
}
