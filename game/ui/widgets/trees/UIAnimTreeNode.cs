namespace Velmora.UI;

/// <summary>The way of a winner: its lines fill one after another.</summary>
public sealed class UIAnimTreeNode : SceneComponent
{
    readonly List<Tween> _fills = [];

    /// <summary>Filled pictures, in the order of the way.</summary>
    public UISprite[] lines = [];

    /// <summary>Full from the beginning.</summary>
    public bool awakeOn;

    /// <summary>Seconds before the first line, and those that each takes.</summary>
    public float startDelay, duration = 0.4f;

    /// <summary>Heard on the way; empty for silence.</summary>
    public string animAudioName = "";
    public EventList onAnimComplete = new();

    [Runtime] public bool Playing { get; private set; }

    /// <summary>Full or empty at once.</summary>
    public void SetLine(bool on)
    {
        Stop();
        foreach (var line in lines)
            line.fillAmount = on ? 1 : 0;
    }

    public void PlayLine()
    {
        if (Playing)
            return;
        Apply(eTreeLineStyle.tournament_win_enabled);
        SetLine(false);
        for (var i = 0; i < lines.Length; i++)
        {
            var line = lines[i];
            var fill = Tweens.Float(0, 1, duration, share => line.fillAmount = share);
            (fill.target, fill.delay) = (line, startDelay + (i * duration));
            if (i == lines.Length - 1)
                fill.onComplete = Complete;
            _fills.Add(fill);
        }
        Playing = lines.Length > 0;
        if (Playing && animAudioName.Length > 0)
            SoundManager.PlayRollUp(animAudioName);
    }

    public void Apply(eTreeLineStyle style)
    {
        if (TreeLineStyle.Get(style) is not { } look)
            return;
        foreach (var line in lines)
            line.color = look.Color;
    }

    protected override void Created() => SetLine(awakeOn);

    protected override void Disabled() => Stop();

    void Complete()
    {
        Stop();
        onAnimComplete.Run();
    }

    void Stop()
    {
        _fills.ForEach(fill => fill.Kill());
        _fills.Clear();
        if (Playing && animAudioName.Length > 0)
            SoundManager.StopRollUp(animAudioName);
        Playing = false;
    }
}
