using Engine;
using Server;

namespace Game.Tests.UI.Answers.Together;

/// <summary>Everything that can be pressed on some screens, also in their lists, by somebody who has come far.</summary>
public abstract class PressedTogether : PlayedTogether
{
    /// <summary>Of each list two rows are enough.</summary>
    private protected const string Further = "|(Row|Item|Member|Cell|Giver|Stage|Place|Clan)([3-9]|[0-9][0-9])|/last(Access|Conn)|/gives/|/timeLeft|/clanBoxTimer/|/clanPointLabel";

    [SetUp]
    public void BecomeGood()
    {
        _readsAll = true;

        // What is asked for every few seconds falls on any press.
        _unasked += "|^SystemMessage/|^Clan/GetClanJoinReqList";
        _unread = "/profileIcon|/icon |/stars/star/|/Picture|Roster/|" + Kit;
        Change(Anna, account =>
        {
            (account.Change<ProfileData>().Level, account.Change<ProfileData>().Score, account.Change<ProfileData>().Gold, account.Change<ProfileData>().Cash) = (31, 1200, 100_000, 5000);
            foreach (var boxer in new[] { Second, Third })
                account.AddBoxer(boxer, account.Now);
        });
        ComeAnew();
    }

    /// <summary>Her presses have led nowhere. Now she can go home.</summary>
    [TearDown]
    public void Rise() => _ = new SceneObject("GameManager").Add<GameManager>();

    /// <summary>Each press finds the screen as it comes; only what the server keeps is of all of them.</summary>
    private protected void PressAll(params string[] screens)
    {
        foreach (var screen in screens)
            Explore("she comes", () => Open(screen), depth: 1);
    }

    /// <param name="buttons">Pressed there before each press.</param>
    private protected void PressBehind(string screen, int depth, params string[] buttons) => Explore(string.Join(", ", buttons), () =>
    {
        Open(screen);
        foreach (var button in buttons)
        {
            Wait();
            Find(button)!.Send("OnClick");
            _screens.Step();
        }
    }, depth);

    void Open(string screen)
    {
        _screens.panels.Hide();
        _screens.panels.Show(screen);
    }
}
