using Engine;

namespace Desktop.Tests;

/// <summary>Whoever sees few pictures boxes as well as anybody else: all that he presses counts, in its order, wherever in a picture it was.</summary>
public sealed class SlowPicturesTests
{
    /// <summary>Of fifty pairs half, since a round is no longer.</summary>
    const int Times = 25;

    [Test]
    public void BothOfTwoQuickPressesCount([Values(60, 20, 10, 7)] int pictures, [Values(0, 0.5f)] float from)
    {
        using var loop = OpenBout();
        for (var time = 0; time < Times; time++)
        {
            // The dodge breaks the jab off: a feint.
            var begin = (time + from) / Times / pictures;
            var states = Press(loop, pictures, (begin, Key.A, true), (begin + 0.06f, Key.A, false), (begin + 0.08f, Key.Right, true), (begin + 0.14f, Key.Right, false));
            Assert.That(states, Is.EqualTo(new[] { BoxerState.Attack, BoxerState.Evade, BoxerState.Idle }), $"{begin} s into a picture");
        }
    }

    [Test]
    public void OneHandLetsGoOfTheGuardWhileTheOtherStrikes([Values(60, 7)] int pictures)
    {
        using var loop = OpenBout();
        var states = Press(loop, pictures, (0, Key.S, true), (0.4f, Key.S, false), (0.401f, Key.A, true), (0.5f, Key.A, false));
        Assert.That(states, Does.Contain(BoxerState.Block).And.Contain(BoxerState.Attack));
    }

    /// <summary>Two who stand there and wait for their keys.</summary>
    static GameLoop OpenBout()
    {
        Game.GameAssembly.Load();
        var loop = BoutStage.OpenRing(new() { contentFolder = ContentBuild.Run(Desktop.Play.FindCheckout()!).Folder, seed = 5, hasWindow = false });
        Bout.Open(static () => (new(1001), new(1006)));
        for (var frames = 0; !GameManager.rounding && frames < 6000; frames++)
            loop.Step(BoutRun.Frame);
        GameManager.SetAutoMode(false);
        foreach (var boxer in GameManager.boxers)
            AiManager.instance.SetAgentEnabled(boxer!, false);
        return loop;
    }

    /// <returns>What the boxer did within a second and a half.</returns>
    static List<BoxerState> Press(GameLoop loop, int pictures, params (float time, Key key, bool isDown)[] changes)
    {
        var (hands, states, told) = ((ScriptedInput)Backend.input, new List<BoxerState>(), 0);
        InGameEventBusManager.Instance.AddEventSubscribe<eInGameEvent.OnStateChange>(Note);
        for (var picture = 1; picture <= 1.5f * pictures; picture++)
        {
            for (; told < changes.Length && changes[told].time < picture / (float)pictures; told++)
            {
                if (changes[told].isDown)
                    hands.Press(changes[told].key);
                else
                    hands.Release(changes[told].key);
            }
            loop.Draw(1f / pictures);
        }
        InGameEventBusManager.Instance.RemoveEventSubscribe<eInGameEvent.OnStateChange>(Note);
        return states;

        void Note(eInGameEvent.OnStateChange e)
        {
            if (GameManager.IsPlayer(e.Boxer))
                states.Add(e.Now);
        }
    }
}
