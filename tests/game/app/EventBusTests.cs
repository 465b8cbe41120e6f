namespace Game.Tests.App;

[FixtureLifeCycle(LifeCycle.InstancePerTestCase)]
public sealed class EventBusTests
{
    readonly InGameEventBusManager _bus = new();
    readonly List<string> _heard = [];

    void First(object[] prms) => _heard.Add($"first {prms.Length}");

    void Second(object[] prms) => _heard.Add("second");

    [Test]
    public void WhoSubscribesAgainMovesToTheEndAndHearsOnce()
    {
        _bus.AddEventSubscribe(eInGameEvent.OnIdle, First);
        _bus.AddEventSubscribe(eInGameEvent.OnIdle, Second);
        _bus.AddEventSubscribe(eInGameEvent.OnIdle, First);
        _bus.RemoveEventSubscribe(eInGameEvent.OnDown, First);

        _bus.FireEvent(eInGameEvent.OnIdle, [this, 1f]);

        Assert.That(_heard, Is.EqualTo(["second", "first 2"]));
    }

    [Test]
    public void WhoComesOrGoesWhileAnEventIsToldCountsFromTheNextOn()
    {
        _bus.AddEventSubscribe(eInGameEvent.OnDown, Once);
        _bus.AddEventSubscribe(eInGameEvent.OnDown, Second);

        _bus.FireEvent(eInGameEvent.OnDown);
        Assert.That(_heard, Is.EqualTo(["once", "second"]));

        _heard.Clear();
        _bus.FireEvent(eInGameEvent.OnDown);
        Assert.That(_heard, Is.EqualTo(["second", "first 0"]));

        _bus.RemoveAll();
        _bus.FireEvent(eInGameEvent.OnDown);
        Assert.That(_heard, Has.Count.EqualTo(2));

        void Once(object[] prms)
        {
            _heard.Add("once");
            _bus.RemoveEventSubscribe(eInGameEvent.OnDown, Once);
            _bus.AddEventSubscribe(eInGameEvent.OnDown, First);
        }
    }
}
