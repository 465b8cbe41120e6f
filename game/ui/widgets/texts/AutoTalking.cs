namespace Game.UI.Widgets.Texts;

/// <summary>Says what its label shows, letter by letter, and begins anew whenever the label shows something else. In templates: <c>talks: 0.02</c>.</summary>
[Named("talks")]
public sealed class AutoTalking : SceneComponent
{
    const string SfxName = "UI_Typing";

    TextWidget? _targetLabel;
    string? _said;
    double _begun;

    /// <summary>Seconds for each letter, whatever speed the game has.</summary>
    [Chief] public float _talkingSec = 0.02f;

    [Runtime] public bool isPlaying { get; private set; }

    /// <summary>Shows the rest at once.</summary>
    public void Skip()
    {
        if (!isPlaying)
            return;
        isPlaying = false;
        _targetLabel.OrNull()?.shownLetters = int.MaxValue;
        SoundManager.StopRollUp(SfxName);
    }

    protected override void Created() => _targetLabel = sceneObject.Get<TextWidget>();

    protected override void Enabled() => _said = null;

    protected override void Disabled() => Skip();

    protected override void LateFrame()
    {
        if (_targetLabel is not { text: { Length: > 0 } text } label)
            return;
        if (text != _said)
            Begin(text);
        if (!isPlaying)
            return;

        label.shownLetters = (int)((Clock.realTime - _begun) / Math.Max(0.001f, _talkingSec));
        if (label.shownLetters >= label.letterCount)
            Skip();
    }

    void Begin(string text)
    {
        (_said, _begun) = (text, Clock.realTime);
        if (!isPlaying)
            SoundManager.PlayRollUp(SfxName);
        isPlaying = true;
    }
}
