namespace Game.UI.Widgets.Texts;

/// <summary>
/// Says what its label shows, letter by letter, and begins anew whenever the label shows something else. A text that has no room is said page by
/// page: a press turns them. In templates: <c>talks: 0.02</c>.
/// </summary>
[Named("talks")]
public sealed class AutoTalking : SceneComponent
{
    const string SfxName = "UI_Typing";

    TextWidget? _targetLabel;
    string _fullText = "", _page = "";

    /// <summary>Where the page ends in the text.</summary>
    int _currentIndex;
    double _begun;

    /// <summary>Seconds for each letter, whatever speed the game has.</summary>
    [Chief] public float _talkingSec = 0.02f;

    /// <summary>Seen while a full page waits.</summary>
    public SceneObject? _next;

    [Runtime] public bool isPlaying { get; private set; }

    /// <summary>There is more than the page has room for.</summary>
    public bool hasNext => _currentIndex < _fullText.Length;

    /// <summary>Runs when a page is full. Whoever hears it turns the pages, with <see cref="Skip"/>.</summary>
    [Runtime] public Action? _onWaitNextSpeech { get; set; }

    /// <summary>Shows the rest of the page at once, or turns it. False when everything is said.</summary>
    public bool Skip()
    {
        if (isPlaying)
            EndPage();
        else if (hasNext)
            ShowPage();
        else
            return false;
        return true;
    }

    protected override void Created() => _targetLabel = sceneObject.Get<TextWidget>();

    protected override void Enabled()
    {
        _page = "";
        TouchDispatcher.onPress += OnPressScreen;
    }

    protected override void Disabled()
    {
        TouchDispatcher.onPress -= OnPressScreen;
        Stop();
    }

    protected override void LateFrame()
    {
        if (_targetLabel is not { text: { Length: > 0 } text } label)
            return;
        if (text != _page)
        {
            (_fullText, _currentIndex) = (text, 0);
            ShowPage();
        }
        if (!isPlaying)
            return;

        label.shownLetters = (int)((Clock.realTime - _begun) / Math.Max(0.001f, _talkingSec));
        if (label.shownLetters >= label.letterCount)
            EndPage();
    }

    void OnPressScreen(SceneObject? pressed, bool isDown)
    {
        if (isDown && !isPlaying && hasNext && _onWaitNextSpeech == null)
            ShowPage();
    }

    void ShowPage()
    {
        var rest = _fullText[_currentIndex..].TrimStart();
        _page = PreCalculated(rest);
        _currentIndex = _fullText.Length - (rest.Length - _page.Length);
        _targetLabel!.text = _page;
        _begun = Clock.realTime;
        _next.OrNull()?.active = false;
        if (!isPlaying)
            PlaySfx();
        isPlaying = true;
    }

    void EndPage()
    {
        Stop();
        _next.OrNull()?.active = hasNext;
        if (hasNext)
            _onWaitNextSpeech?.Invoke();
    }

    void Stop()
    {
        if (!isPlaying)
            return;
        isPlaying = false;
        _targetLabel.OrNull()?.shownLetters = int.MaxValue;
        StopSfx();
    }

    static void PlaySfx() => SoundManager.PlayRollUp(SfxName);

    static void StopSfx() => SoundManager.StopRollUp(SfxName);

    /// <summary>As many whole words as the label has room for.</summary>
    string PreCalculated(string text)
    {
        if (_targetLabel!.Fits(text))
            return text;
        for (var end = text.LastIndexOf(' '); end > 0; end = text.LastIndexOf(' ', end - 1))
            if (_targetLabel.Fits(text[..end]))
                return text[..end];
        return text;
    }
}
