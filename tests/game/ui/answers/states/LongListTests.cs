using Engine;
using Game.Features.Matches.Master;
using Game.Features.Social.Friends;

namespace Game.Tests.UI.Answers.States;

/// <summary>Lists of players that are longer than a screen.</summary>
public sealed class LongListTests : ScreenStates
{
    const int Count = 60;

    [TearDown]
    public void Leave() => GameSceneTable.Release();

    /// <summary>Wherever he left the masters, they stand there again.</summary>
    [TestCase(20)]
    [TestCase(Count - 1)]
    public void HeFindsTheMastersAsTheyWere(int place)
    {
        for (var rank = 1; rank <= Count; rank++)
            MasterLeagueManager.instance.TotalParticipantMemberDictionary[rank] = new() { MemberIdx = 100 + rank };
        UIPopupUtil.ShowPopup(UIMasterLeagueProgressInfoPopup.NAME, new());
        Wait();
        Top.AllBelow<UIRecyclingScrollView>()[0].MoveTo(place);
        _screens.Step();
        ComeBackToWindow();
    }

    /// <summary>Whoever has looked at somebody's profile finds him in the list again, and not its first ones.</summary>
    [TestCase("ClanInfoMode", "_masterOptionButton", "MembersButton")]
    [TestCase("ClanInfoMode", "_masterOptionButton", "RequestsButton")]
    [TestCase("ClanInfoMode")]
    [TestCase("ClanInfoMode", "_waitingJoinTab")]
    [TestCase("ClanGrowthMode", "Givers")]
    [TestCase("ClanBattleInfoMode")]
    [TestCase("SocialMode")]
    [TestCase("SocialMode", "InboxButton")]
    [TestCase("SocialMode", "FindButton")]
    public void HeFindsWhomHeLookedAt(string place, params string[] buttons)
    {
        foreach (var scene in GameSceneTable.Instance.scenes)
            (scene.gameMode, scene.backgroundName, scene.cameraMode, scene.useFade) = ("", "", "", false);
        Join(eClanMemberPosition.ClanMaster,
            ("CLAN_MEMBER_LIST", All(member => new ClanMemberInfo
            {
                MemberIdx = member, Name = $"Nr {member}", Position = (short)(member == 1 ? eClanMemberPosition.ClanMaster : eClanMemberPosition.ClanMember),
            })),
            ("JOIN_LIST", All(member => new ClanJoinHistoryInfo { FromMemberIdx = member, MemberName = $"Nr {member}" })),
            ("GAME_FRIEND_LIST", All(member => new GameFriendInfo { manidx = member, friend_member_idx = member, friend_membername = $"Nr {member}" })),
            ("INVITE_LIST", All(member => new FriendInviteInfo { manidx = member, memberidx = member, membername = $"Nr {member}" })),
            ("RECOMM_LIST", All(member => new RCGameFriend { memberidx = 1000 + member, membername = $"Nr {member}" })));
        _ = new SceneObject("GameManager").Add<GameManager>();
        GameManager.Goto(place);
        Wait();
        foreach (var button in buttons)
        {
            _screens.Click(button);
            Wait();
        }

        List().MoveTo(Count - 1);
        _screens.Step();
        var last = List().Items.MaxBy(item => item.index)!;
        var name = NameIn(last);
        last.target.Send("OnClick");
        Wait();
        Assert.That(UIPanelManager.instance.current, Is.TypeOf<Game.Features.Player.Profile.UIProfilePanel>());
        GameManager.instance.Back();
        Wait();

        Assert.That(List().Items.Select(NameIn), Does.Contain(name).And.Not.Contain("Nr 1"));

        static T[] All<T>(Func<int, T> make) => [.. Enumerable.Range(1, Count).Select(make)];

        UIRecyclingScrollView List() => _screens.panels.current!.sceneObject.AllBelow<UIRecyclingScrollView>().Where(list => list.sceneObject.isShown).MaxBy(list => list.ItemCount)!;

        static string NameIn(UIRecyclingListItem item) => item.target.AllBelow<UILabelGradient>()[0].text ?? "";
    }
}
