using Engine;
using Velmora.UI;

namespace Drive;

public sealed class MailTests
{
    [Test]
    public void APlayerTakesWhatTheLettersBring()
    {
        using var game = new DrivenGame();
        var driver = game.Driver;
        driver.EnterLobby();
        driver.CloseGreetings();
        var gold = TessalyExtension.GetMoney("G", 0);

        driver.Press("Bar/Mail");
        driver.WaitFor("LetterRow");
        driver.Press("_receiveAllButton");
        driver.WaitUntil(() => !driver.Sees("Take it"), () => "letters stay");
        Assert.That(TessalyExtension.GetMoney("G", 0), Is.GreaterThan(gold));
    }

    /// <summary>Whoever shows it need not know of which kind it is.</summary>
    [Test]
    public void AToastNamesWhatCame()
    {
        using var game = new DrivenGame();
        var driver = game.Driver;
        driver.EnterLobby();
        driver.CloseGreetings();

        List<RewardItem> came = [new("E", 102, 1), new("E", 102, 1), new("G", 0, 100), new("C", 0, 5), new("Y", 0, 3)];
        Toast toast = ToastCommonRewardIcon.Create(came);

        var view = SceneObject.FindAll<UIToastCommonRewardIcon>(hiddenToo: true).Single();

        // A banner would take its place.
        driver.WaitUntil(() =>
        {
            if (!view.isPlaying)
                toast.Show();
            return view.isPlaying;
        }, () => "no toast comes");
        Assert.That(view._labelText!.Text, Does.Contain("× 2").And.EndWith("+1"));
    }
}
