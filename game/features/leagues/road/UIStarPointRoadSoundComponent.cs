namespace Game.Features.Leagues.Road;

/// <summary>What the gauge of the star points sounds like.</summary>
public sealed class UIStarPointRoadSoundComponent : SceneComponent
{
    public enum eSoundType { Gauge_Increase, Gauge_Decrease, SpotItem_Active, Value_Change_Complete }

    bool isSoundPlayed;

    /// <summary>One for each type; empty for silence.</summary>
    public string[] soundName = [];

    public void PlaySound(eSoundType type)
    {
        if (soundName.ElementAtOrDefault((int)type) is not { Length: > 0 } name)
            return;

        SoundManager.PlayRollUp(name);
        isSoundPlayed = true;
    }

    public void StopSound(eSoundType type)
    {
        if (isSoundPlayed && soundName.ElementAtOrDefault((int)type) is { Length: > 0 } name)
            SoundManager.StopRollUp(name);
        isSoundPlayed = false;
    }
}
