using Game.Features.Clans;
using Game.Tests.Net;

namespace Game.Tests.Features.Clans;

/// <summary>The player's own clan, as the server tells of it.</summary>
public sealed class OwnClanTests : ClientTests
{
    static ClanManager Clans => ClanManager.instance;

    [SetUp]
    public void Enter()
    {
        AccountDataManager.instance.Init(new Intent { { AccountDataManager.USER_DATA, new ProfileData { UserName = "Anna", MemberIdx = 1, ClanIdx = 7 } } });
        Clans.GetMyClanInfo(7, null, isJustCheck: false);
        _client.server.last.Answer(
            """{"RESULT":0,"CLAN_INFO":{"ClanIdx":7,"Name":"Two Corners","MasterMemberIdx":2},"CLAN_MEMBER_LIST":[{"MemberIdx":1},{"MemberIdx":2}]}""");
        _client.Run();
        Assert.That((Clans.ClanIdx, Clans.clanMemberList.Count), Is.EqualTo((7, 2)));
    }

    [Test]
    public void WhoeverLeavesItHasNoneAnyMore()
    {
        _client.server.GrantAll();
        Clans.LeaveClanMember(null);
        _client.Run();

        Assert.That((AccountDataManager.UserData!.ClanIDX, Clans.ClanIdx, Clans.clanMemberList.Count), Is.EqualTo((0, 0, 0)));
    }

    /// <summary>On a bad line only the answer may be lost. Who reads then that nothing was said says it twice.</summary>
    [TestCase(true)]
    [TestCase(false)]
    public void TheChatKnowsWhatWasSaid(bool isHeard)
    {
        var wasSaid = !isHeard;
        Clans.RequestSendClanChat("Hello", (result, _) => wasSaid = result.isSuccess);
        _client.server.last.HangUp();
        _client.Run();
        List<ClanChatInfo> lines = [new() { member_idx = isHeard ? 1 : 2, Message = "Hello", SubmitDateTime = CommonUtil.UTCNow }];
        _client.server.last.Answer($$"""{ "RESULT": 0, "CHAT_LIST_RESULT": {{JsonMapper.ToJson(lines)}} }""");
        _client.Run();
        Assert.That(wasSaid, Is.EqualTo(isHeard));
    }
}
