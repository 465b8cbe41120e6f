using Engine;
using Velmora.UI;

namespace Drive;

/// <summary>Players come back for weeks. Each time the lobby holds them up once at most, and shows them one next step.</summary>
public sealed class VisitsTests
{
    const int Visits = 20;

    static readonly TimeSpan Between = TimeSpan.FromHours(17);

    [Test]
    public void TheLobbyStaysCalmForTwoWeeks()
    {
        using var game = new DrivenGame();
        var driver = game.Driver;
        game.EnterOpenLobby();
        var seen = new List<string>();
        for (var visit = 1; visit <= Visits; visit++)
        {
            Clock.SkipTime(Between);
            QuorinsKitController.Instance.Restart();
            driver.WaitUntilGone("MainPanel");
            game.EnterOpenLobby(KeepNothingBack);
            driver.Wait(2);
            driver.WaitUntil(() => !UIWaitResponse.waiting, () => "the server owes an answer");
            // One that is still opening doesn't take the key, and counts once all the same.
            var opened = new HashSet<UIPopupActivity>();
            var windows = new List<string>();
            while (UIPopupManager.instance.CurPopup is { } window)
            {
                if (opened.Add(window))
                    windows.Add(window.sceneObject.name);
                driver.Type(Key.Escape);
                driver.Wait(1);
            }

            Assert.That(windows, Has.Count.LessThanOrEqualTo(1), $"visit {visit}: {string.Join(", ", windows)}");
            Assert.That(Steps, Is.EqualTo(1), $"visit {visit}");
            seen.AddRange(windows);
        }

        Assert.That(seen, Has.Count.LessThan(Visits), "something is told now and then, and not each time");
        Assert.That(seen, Does.Contain(UIEventPopup.NAME), "a new day has its gift");
    }

    /// <summary>He counts as somebody who knows his way.</summary>
    static void KeepNothingBack()
    {
        if (AchievementTable.Instance.Get((int)ConstantTable.Instance[ConstantsType.EventInfoTractionPopupOnAchvID]) is { } goal)
            goal.AchievementValue = "1";
    }

    static int Steps => SceneObject.Find("MainPanel")!.AllBelow<UIIndicatorBtn>().Count(mark => mark._obj.active);
}
