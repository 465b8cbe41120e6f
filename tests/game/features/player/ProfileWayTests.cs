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
    };

    /// <summary>The knock-out's opponent has no number yet: the server knows who he is. And only his own page lets the player change something.</summary>
    [TestCase("his own", "RequestProfile 1", true)]
    [TestCase("somebody's", "RequestProfile 2", false)]
    [TestCase("the knock-out's opponent", "RequestKnockoutMatchProfile", false)]
    [TestCase("himself in the knock-out's ranking", "RequestProfile 1", false)]
    [TestCase("somebody of that ranking", "RequestProfile 2", false)]
    [TestCase("himself in the clan battle", "RequestProfile 1", false)]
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
        for (var turn = 0; turn < 3; turn++)
        {
            Assert.That(() => WebCall.running, Is.Zero.After(5000, 1));
            screens.Step(frames: 4);
        }

        var request = server.calls.First(call => call.Path.EndsWith("Profile", StringComparison.Ordinal));
        var page = (UIProfilePanel)screens.panels.current!;
        Assert.That(($"{request.Path.Split('/')[^1]} {(request.Body.ContainsKey(Target) ? request.Body[Target] : "")}".Trim(), page._myProfileBtn[0].active),
            Is.EqualTo((asked, isEditable)));
        Told.Forget();
        Log.TakeErrors();
        XmlUtil.ReleaseTables();
    }
}
