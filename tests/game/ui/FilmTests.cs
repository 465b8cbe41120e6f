using Engine;
using Game.Tests.UI.Answers;

namespace Game.Tests.UI;

/// <summary>Films that pay for something.</summary>
public sealed class FilmTests
{
    /// <summary>A button may still stand there from before the last film. Nobody watches another one for nothing, but whoever owes one does.</summary>
    [TestCase(-1, 0, true)]
    [TestCase(1, 0, false)]
    [TestCase(1, 1, true)]
    [TestCase(-1, 1, true)]
    public void AFilmIsShownWhenItPays(int cooldownHours, int owed, bool isShown)
    {
        using var screens = new TestScreens();
        AdTable.Items[1] = new() { ID = 1, Name = "Place", Group = Group.InGame };
        AdManager.instance.StartFilms();
        screens.Step();
        AdManager.instance.Refresh(JsonData.Parse($$"""{"AD_INFO_LIST":[{"ID":1,"Value":{{owed}},"Cooldown":"{{Clock.utcNow.AddHours(cooldownHours):O}}"}]}"""));
        Assert.That((AdManager.instance.IsWatched("Place"), AdManager.instance.IsReady("Place")), Is.EqualTo((owed > 0, owed == 0 && isShown)), "who owes a film is offered no other");

        var (opened, heard) = (false, "");
        Services.film.onOpened += () => opened = true;
        AdManager.instance.Show(isWatched => heard += isWatched, "Place");
        screens.Step(1, frames: 7);

        Assert.That((opened, heard), Is.EqualTo((isShown, $"{isShown}")));
        AdTable.Items.Clear();
    }

    [Test]
    public void AFilmThatIsClosedTooEarlyPaysNothing()
    {
        using var screens = new TestScreens();
        AdManager.instance.StartFilms();
        screens.Step();
        var heard = "";
        foreach (var seconds in new[] { 7, 1 })
        {
            AdManager.instance.Show(isWatched => heard += isWatched, "Place");
            screens.Step(1, frames: seconds);
            SceneObject.Find("FilmWindow")?.AllBelow<PushButton>()[0].sceneObject.Send("OnClick");
            screens.Step(1, frames: 3);
        }
        Assert.That(heard, Is.EqualTo("TrueFalse"));
    }

    /// <summary>Without the player's consent there is none, and the button says so. What it was pressed for doesn't begin by itself later, and while one runs there is no second.</summary>
    [Test]
    public void AFilmComesWhenItIsPressedForAndThere()
    {
        using var screens = Told.OpenGame("DE");
        var (opened, heard) = (0, "");
        Services.film.onOpened += () => opened++;
        var button = new SceneObject("Film", screens.root).Add<UICustomButton>();
        var film = button.sceneObject.Add<UIAdButton>();
        film.onReward.Add(() => heard += "paid ");
        film.onSkip.Add(() => heard += "none ");
        Press();
        Assert.That(screens.root.sceneObject.AllBelow<UIToast>().Find(toast => toast.isPlaying)?.labelText.Text, Is.EqualTo("No ad is ready yet."));

        AdConsentManager.instance.SetGDPR(null);
        screens.Step();
        SceneObject.Find("agree")!.Send("OnClick");
        screens.Step(1, frames: 3);
        Assert.That(opened, Is.Zero);

        Press();
        Press();
        screens.Step(1, frames: 7);
        Assert.That((opened, heard), Is.EqualTo((1, "paid ")));

        Services.partners.ResetConsent();
        Press();
        screens.Step(1, frames: 7);
        Assert.That((opened, heard), Is.EqualTo((1, "paid none ")));

        void Press()
        {
            button.sceneObject.Send("OnClick");
            screens.Step();
        }
    }
}
