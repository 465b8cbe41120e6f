using Engine;
using Game.Tests.Net;

namespace Game.Tests.UI.Answers.States;

public abstract partial class ScreenStates        // ScreenStates.Refusals.cs: what is left of a press that the server has refused
{
    /// <summary>Buttons that ask the server for something, the way there, and what it answers on that way.</summary>
    readonly Dictionary<(string Screen, string Button), (Action Open, Func<string, JsonData, string?> Answers)> _asking = [];

    void NoteAsking(string screen, Action open, string button) => _asking[(screen, button)] = (open, _server.onRequest);

    /// <summary>Where all looks as before, the same button does something again. At the end, since time passes meanwhile.</summary>
    internal void PressRefused()
    {
        List<string> dead = [];
        foreach (var ((screen, button), (open, answers)) in _asking)
        {
            _server.onRequest = answers;
            Return(open);
            var (here, look, asked) = (Top, Looks.Of(Top), _server.calls.Count);
            _server.onRequest = (_, _) => """{ "RESULT": 7 }""";
            Bring(button);
            while (Top != here && _screens.popups.CurPopup != null)
            {
                _screens.popups.ClosePopup();
                _screens.Step();
            }
            if (_server.calls.Count > asked && Top == here && !Looks.Changes(look, Looks.Of(here)).Any() && ButtonsOf(here).Contains(button)
                && Bring(button).Length == 0)
                dead.Add($"{screen}, {button}");
        }
        Assert.That(dead, Is.Empty, "does nothing any more after it was refused once");
    }
}
