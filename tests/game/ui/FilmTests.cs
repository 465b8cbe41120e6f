using Engine;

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
}
