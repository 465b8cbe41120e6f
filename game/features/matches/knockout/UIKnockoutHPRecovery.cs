namespace Game.Features.Matches.Knockout;

/// <summary>After a match: the boxer's health goes from what he had at its end to what he takes into the next one.</summary>
public sealed class UIKnockoutHPRecovery : SceneComponent
{
    /// <summary>Seconds.</summary>
    public float duration = 0.8f;

    public ProgressBar currentDPSlider = null!;

    /// <summary>Counts the percent, and moves the bar with them.</summary>
    public UIScoringNaturalNumber increase = null!;
    public UILabel dpChange = null!;

    public void Play(int targetDP)
    {
        if (GameManager.player.OrNull() is not { } boxer)
            return;

        var now = Math.Min(boxer.normalizeDP, 1);
        var next = targetDP >= 1 ? Math.Min(targetDP / boxer.maxHP, 1) : 0;
        var (from, to) = ((int)MathF.Ceiling(now * 100), (int)MathF.Ceiling(Math.Max(now, next) * 100));
        currentDPSlider.value = now;
        increase.Init(from, 0, 100);
        increase.Play(to, duration);
        dpChange.sceneObject.active = targetDP > 0;
        dpChange.SetTextWithId("Scene_MatchResult_HealthBack", [to - from]);
    }
}
