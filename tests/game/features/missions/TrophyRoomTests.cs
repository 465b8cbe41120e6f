using Game.Tests.Fight.Tales;

namespace Game.Tests.Features;

public sealed class TrophyRoomTests
{
    /// <summary>Wherever they stand, one reads them as the table names them. Only what was won turns.</summary>
    [Test]
    public void EachTrophyHasItsPlace()
    {
        const int Won = 1;
        using var ring = WholeRing.OfAnyKind(1001);
        var trophies = AchievementTable.Instance.GetTrophyDataList();
        AchievementManager.instance.Init(new()
        {
            { AchievementManager.ACHIEVEMENTS, TrophyCase.GoalsOf(trophies[Won]).ConvertAll(goal => new AchievementStatus { AchievementID = goal.AchievementID, isRewarded = true }) },
        });
        ring.Go("TrophyCaseMode");
        ring.Run(1);

        var stands = SceneObject.FindAll<TrophyStand>().Select(stand => (stand, place: Camera.main!.WorldToScreen(stand.transform.position)))
            .OrderByDescending(one => MathF.Round(one.place.Y / 50)).ThenBy(one => one.place.X).Select(one => one.stand.transform);
        Assert.That(stands.Select(stand => (string.Join(' ', stand.Select(shown => shown.sceneObject.name)), stand.localRotation != Quaternion.Identity)),
            Is.EqualTo(trophies.Select((trophy, place) => (trophy.ResourceName, place == Won))));
        Assert.That(SceneObject.FindFirst<UITrophyCasePanel>()!.items.OrderBy(card => card.transform.position.X).Select(card => card._name.text),
            Is.EqualTo(trophies.Select(trophy => StringTable.Instance.GetItem(trophy.Name))));
    }
}
