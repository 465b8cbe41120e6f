using Game.Tests.Net;

namespace Game.Tests.Features.Matches;

public sealed class MasterTargetTests : ClientTests
{
    /// <summary>At midnight the league forgets who takes part. An attack must still meet the boxer whom the player has picked.</summary>
    [Test]
    public void OnlyAnotherPlayerOrSeasonForgetsWhomThePlayerHunts()
    {
        var league = new SceneObject("League").Add<MasterLeagueManager>();
        Login(42);
        Hunt();
        league.OnReset();
        Assert.That(Hunted(), Is.EqualTo((7, 1)));

        league.SELECTED_TARGET_MEMBER_INDEX = 8;
        Assert.That(Hunted(), Is.EqualTo((8, 0)), "of the next one he has picked nobody yet");

        Hunt();
        league.SetSeason(5, eMasterLeagueState.READY, null, default);
        Assert.That(Hunted(), Is.EqualTo((0, 0)));

        Hunt();
        GameService.OnReset();
        Login(42);
        Assert.That(Hunted(), Is.EqualTo((7, 1)), "he only changed the language");
        Login(43);
        Assert.That(Hunted(), Is.EqualTo((0, 0)));

        void Hunt() => (league.SELECTED_TARGET_MEMBER_INDEX, league.SELECTED_TARGET_SLOT_INDEX) = (7, 1);

        (long, int) Hunted() => (league.SELECTED_TARGET_MEMBER_INDEX, league.SELECTED_TARGET_SLOT_INDEX);
    }

    void Login(long member)
    {
        GameService.Login(PlatformType.GUEST, null);
        _client.server.last.Answer($$"""{"RESULT":0,"PACKET_TYPE":2,"SEQ":1,"SESSION_KEY":77,"MEMBER_IDX":{{member}},"SERVER_TIME":0}""");
        _client.Run();
    }
}
