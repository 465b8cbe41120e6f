using Game.Features.Player.Profile;
using Game.Tests.Net;
using Game.Tests.UI;
using Game.Tests.UI.Answers;

namespace Game.Tests.Features.Player;

/// <summary>Many screens lead to the page of a player.</summary>
public sealed class ProfileWayTests
{
    const int Anna = 1, Berta = 2;

    const string Target = "TARGET_MEMBER_IDX";

    static readonly Dictionary<string, Action> _ways = new()
    {
        ["his own"] = UIPanelManager.ShowMyProfilePanel,
        ["somebody's"] = () => UIPanelManager.ShowProfilePanel(Berta),
        ["the knock-out's opponent"] = UIPanelManager.ShowKnockoutProfilePanel,
        ["himself in the knock-out's ranking"] = () => UIPanelManager.ShowKnockoutRankerPanel(Anna),
        ["somebody of that ranking"] = () => UIPanelManager.ShowKnockoutRankerPanel(Berta),
        ["himself in the clan battle"] = () => UIPanelManager.ShowClanBattleProfilePanel(Anna),
        ["the league's opponent"] = () =>
        {
            GameManager.searchedPlayerData = new BasePlayerDataBuilder(new MatchUserProfile { MemberIdx = Berta, Character_preset_data = new() { Character_id = 1002, Main = true } }).Build();
            UIPanelManager.ShowProfilePanel(Berta, GameType.LeaguePlayerSearch);
        },
    };

    /// <summary>The knock-out's opponent has no number yet: the server knows who he is. Of the league's he sees the boxer who waits for him. And only his own page lets
    /// the player change something, also when he comes back to it.</summary>
    [TestCase("his own", "RequestProfile 1", true)]
    [TestCase("somebody's", "RequestProfile 2", false)]
    [TestCase("the knock-out's opponent", "RequestKnockoutMatchProfile", false)]
    [TestCase("himself in the knock-out's ranking", "RequestProfile 1", false)]
    [TestCase("somebody of that ranking", "RequestProfile 2", false)]
    [TestCase("himself in the clan battle", "RequestProfile 1", false)]
    [TestCase("the league's opponent", "RequestProfile 2 1002", false)]
    public void EachShowsWhoeverWasMeant(string way, string asked, bool isEditable)
    {
        using var screens = Told.OpenGame();
        var server = new ScriptedServer();
        WebCall.Use(server);
        server.onRequest = (path, body) => path.EndsWith("Profile", StringComparison.Ordinal)
            ? $$"""{ "RESULT": 0, "PICKED_NPC_DATA": { "userprofiledata": { "MemberIdx": {{(body.ContainsKey(Target) ? (int)body[Target] : 12)}}, "main_chatacter_id": 1001 } } }"""
            : """{ "RESULT": 0 }""";
        AccountDataManager.instance.Init(new Intent { { AccountDataManager.USER_DATA, new ProfileData { UserName = "Anna", MemberIdx = Anna } } });
        foreach (var scene in GameSceneTable.Instance.scenes)
            (scene.gameMode, scene.backgroundName, scene.cameraMode, scene.useFade) = ("", "", "", false);
        _ = new SceneObject("GameManager").Add<GameManager>();

        _ways[way]();
        Settle();
        var request = server.calls.First(call => call.Path.EndsWith("Profile", StringComparison.Ordinal));
        var isFirst = IsEditable();
        GameManager.Goto("TrophyCaseMode");
        Settle();
        GameManager.Back(new());
        Settle();

        var who = new[] { Target, "CHARACTER_ID" }.Where(request.Body.ContainsKey).Select(key => $"{request.Body[key]}");
        Assert.That((string.Join(' ', who.Prepend(request.Path.Split('/')[^1])), isFirst, IsEditable()), Is.EqualTo((asked, isEditable, isEditable)));
        GameSceneTable.Release();

        static bool IsEditable() => ((UIProfilePanel)UIPanelManager.instance.current!)._myProfileBtn[0].active;

        void Settle()
        {
            for (var turn = 0; turn < 3; turn++)
            {
                Assert.That(() => WebCall.running, Is.Zero.After(5000, 1));
                screens.Step(frames: 4);
            }
        }
    }
}
