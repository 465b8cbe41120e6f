namespace Game.Features.Leagues.Road;

/// <summary>A piece of the road, up to the next spot, which lights up when the gauge reaches it.</summary>
public sealed class UISpotProgressBar : SceneComponent
{
    public ProgressBar gauge = null!;
    public SceneObject _spotImage = null!;
    public UIStarPointRoadSoundComponent? sounds;

    Routine? _filling;

    public void Init(long curValue, long maxValue, bool isSpotActive)
    {
        StopRoutine(_filling);
        gauge.value = maxValue >= 1 ? (float)curValue / maxValue : 0;
        SetSpotActive(isSpotActive);
    }

    public void SetSpotActive(bool isActive) => _spotImage.active = isActive;

    /// <summary>Runs from one share to another.</summary>
    public void Play(float from, float to, float duration, bool bSpotActive)
    {
        StopRoutine(_filling);
        _filling = StartRoutine(Fill(from, to, duration, bSpotActive));
    }

    IEnumerator Fill(float from, float to, float duration, bool bSpotActive)
    {
        var sound = from <= to ? UIStarPointRoadSoundComponent.eSoundType.Gauge_Increase : UIStarPointRoadSoundComponent.eSoundType.Gauge_Decrease;
        sounds?.PlaySound(sound);
        for (var time = 0f; time < duration; time += Clock.delta)
        {
            gauge.value = from + (to - from) * time / duration;
            yield return null;
        }

        gauge.value = to;
        sounds?.StopSound(sound);
        if (bSpotActive != _spotImage.active)
            sounds?.PlaySound(UIStarPointRoadSoundComponent.eSoundType.SpotItem_Active);
        SetSpotActive(bSpotActive);
    }
}
