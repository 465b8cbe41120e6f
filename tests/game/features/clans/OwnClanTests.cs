using Game.Features.Clans;
using Game.Tests.Net;

namespace Game.Tests.Features.Clans;

/// <summary>The player's own clan, as the server tells of it.</summary>
public sealed class OwnClanTests : ClientTests
{
    static ClanManager Clans => ClanManager.instance;

    [Test]
    public void WhoeverLeavesItHasNoneAnyMore()
    {
        _client.server.onRequest = (path, _) => path.EndsWith("GetMyClanInfo", StringComparison.Ordinal)
            ? """{"RESULT":0,"CLAN_INFO":{"ClanIdx":7,"Name":"Two Corners","MasterMemberIdx":2},"CLAN_MEMBER_LIST":[{"MemberIdx":1},{"MemberIdx":2}]}""" : """{"RESULT":0}""";
        AccountDataManager.instance.Init(new Intent { { AccountDataManager.USER_DATA, new ProfileData { UserName = "Anna", MemberIdx = 1, ClanIdx = 7 } } });
        Clans.GetMyClanInfo(7, null, isJustCheck: false);
        _client.Run();
        Assert.That((Clans.ClanIdx, Clans.clanMemberList.Count), Is.EqualTo((7, 2)));

        Clans.LeaveClanMember(null);
        _client.Run();

        Assert.That((AccountDataManager.UserData!.ClanIDX, Clans.ClanIdx, Clans.clanMemberList.Count), Is.EqualTo((0, 0, 0)));
    }
}
