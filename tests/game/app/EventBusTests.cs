namespace Game.Tests.App;

[FixtureLifeCycle(LifeCycle.InstancePerTestCase)]
public sealed class EventBusTests
{
    readonly InGameEventBusManager _bus = new();
    readonly List<string> _heard = [];

    void First(eInGameEvent.OnLateRoundStart e) => _heard.Add($"first {e.Round}");

    void Second(eInGameEvent.OnLateRoundStart e) => _heard.Add("second");

    [Test]
    public void WhoSubscribesAgainMovesToTheEndAndHearsOnce()
    {
        _bus.AddEventSubscribe<eInGameEvent.OnLateRoundStart>(First);
        _bus.AddEventSubscribe<eInGameEvent.OnLateRoundStart>(Second);
        _bus.AddEventSubscribe<eInGameEvent.OnLateRoundStart>(First);

        _bus.FireEvent(new eInGameEvent.OnLateRoundStart(2));

        Assert.That(_heard, Is.EqualTo(["second", "first 2"]));
    }

    [Test]
    public void WhoComesOrGoesWhileAnEventIsToldCountsFromTheNextOn()
    {
        _bus.AddEventSubscribe<eInGameEvent.OnLateRoundStart>(Once);
        _bus.AddEventSubscribe<eInGameEvent.OnLateRoundStart>(Second);

        _bus.FireEvent(new eInGameEvent.OnLateRoundStart(2));
        Assert.That(_heard, Is.EqualTo(["once", "second"]));

        _heard.Clear();
        _bus.FireEvent(new eInGameEvent.OnLateRoundStart(2));
        Assert.That(_heard, Is.EqualTo(["second", "first 2"]));

        _bus.RemoveAll();
        _bus.FireEvent(new eInGameEvent.OnLateRoundStart(2));
        Assert.That(_heard, Has.Count.EqualTo(2));

        void Once(eInGameEvent.OnLateRoundStart e)
        {
            _heard.Add("once");
            _bus.RemoveEventSubscribe<eInGameEvent.OnLateRoundStart>(Once);
            _bus.AddEventSubscribe<eInGameEvent.OnLateRoundStart>(First);
        }
    }
}
