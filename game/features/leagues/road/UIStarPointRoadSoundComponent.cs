namespace Game.Features.Leagues.Road;

/// <summary>What the gauge of the star points sounds like.</summary>
public sealed class UIStarPointRoadSoundComponent : SceneComponent
{
    public enum eSoundType { Gauge_Increase, Gauge_Decrease, SpotItem_Active, Value_Change_Complete }

    /// <summary>What sounds until the gauge stands; empty for nothing.</summary>
    string _running = "";

    /// <summary>One for each type; empty for silence.</summary>
    public string[] soundName = [];

    public void PlaySound(eSoundType type)
    {
        if (soundName.ElementAtOrDefault((int)type) is not { Length: > 0 } name)
            return;

        if (type is eSoundType.Gauge_Increase or eSoundType.Gauge_Decrease)
        {
            StopGauge();
            _running = name;
        }
        SoundManager.PlayRollUp(name);
    }

    public void StopGauge()
    {
        if (_running.Length > 0)
            SoundManager.StopRollUp(_running);
        _running = "";
    }

    /// <summary>Whoever leaves while the gauge runs does not see it stand.</summary>
    protected override void Disabled() => StopGauge();
}
