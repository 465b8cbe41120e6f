using static Game.Features.Leagues.Road.UIStarPointRoadSoundComponent;

namespace Game.Features.Leagues.Road;

/// <summary>A piece of the road, up to the next spot, which lights up when the gauge reaches it.</summary>
public sealed class UISpotProgressBar : SceneComponent
{
    public ProgressBar _gageProgressBar = null!;
    public SceneObject _spotImage = null!;
    public UIStarPointRoadSoundComponent? _soundComponent;

    Routine? _filling;

    /// <summary>The gauge has come to the spot.</summary>
    [Runtime] public Action? onNotifyStarPointSpotArrived { get; set; }

    public void Init(long curValue, long maxValue, bool isSpotActive)
    {
        StopRoutine(_filling);
        _gageProgressBar.value = maxValue >= 1 ? (float)curValue / maxValue : 0;
        SetSpotActive(isSpotActive);
    }

    public void SetSpotActive(bool isActive) => _spotImage.active = isActive;

    /// <summary>Runs from one share to another.</summary>
    /// <param name="from">From 0 to 1.</param>
    /// <param name="to">From 0 to 1.</param>
    /// <param name="duration">Seconds.</param>
    /// <param name="delay">Seconds before it begins.</param>
    /// <param name="bSpotActive">How the spot looks then.</param>
    /// <param name="isNextGageFxExisted">The next piece goes on, so this is not the end of it.</param>
    public void Play(float from, float to, float duration, float delay, bool bSpotActive, bool isNextGageFxExisted)
    {
        StopRoutine(_filling);
        _filling = StartRoutine(Fill(from, to, duration, delay, bSpotActive, isNextGageFxExisted));
    }

    IEnumerator Fill(float from, float to, float duration, float delay, bool bSpotActive, bool isNextGageFxExisted)
    {
        if (delay > 0)
            yield return new WaitFor.Seconds(delay);

        // Who falls behind a spot leaves it at once.
        var sound = from <= to ? eSoundType.Gauge_Increase : eSoundType.Gauge_Decrease;
        if (from > to)
            SetSpotActive(bSpotActive);
        _soundComponent?.PlaySound(sound);
        for (var time = 0f; time < duration; time += Clock.delta)
        {
            _gageProgressBar.value = from + ((to - from) * time / duration);
            yield return null;
        }

        _gageProgressBar.value = to;
        _soundComponent?.StopSound(sound);
        if (bSpotActive && !_spotImage.active)
        {
            _soundComponent?.PlaySound(eSoundType.SpotItem_Active);
            onNotifyStarPointSpotArrived?.Invoke();
        }
        else if (!isNextGageFxExisted)
            _soundComponent?.PlaySound(eSoundType.Value_Change_Complete);
        SetSpotActive(bSpotActive);
    }
}
