using Engine.Tests;

namespace Game.Tests.Features.Matches;

public sealed class MasterTargetTests
{
    /// <summary>At midnight the league forgets who takes part. An attack must still meet the boxer whom the player has picked.</summary>
    [Test]
    public void ANewDayKeepsWhomThePlayerHunts()
    {
        using var loop = new TestLoop();
        var league = new SceneObject("League").Add<MasterLeagueManager>();
        (league.SELECTED_TARGET_MEMBER_INDEX, league.SELECTED_TARGET_SLOT_INDEX) = (7, 1);

        league.OnReset();
        Assert.That((league.SELECTED_TARGET_MEMBER_INDEX, league.SELECTED_TARGET_SLOT_INDEX), Is.EqualTo((7L, 1)));

        league.SELECTED_TARGET_MEMBER_INDEX = 8;
        Assert.That(league.SELECTED_TARGET_SLOT_INDEX, Is.Zero, "of the next one he has picked nobody yet");
    }
}
