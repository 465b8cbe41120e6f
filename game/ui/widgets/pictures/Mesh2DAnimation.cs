namespace Game.UI.Widgets.Pictures;

/// <summary>
/// The drawing of a coach, which lives: he blinks, and his lips move while he would say the words beside him aloud. In templates
/// <c>speaks: LABEL</c> beside a <c>sprite</c> whose face has pictures for that.
/// </summary>
[Named("speaks")]
public sealed class Mesh2DAnimation : SceneComponent
{
    /// <summary>Seconds in which a letter is said aloud: longer than it takes to appear.</summary>
    public const float LetterTime = 0.045f;

    /// <summary>Seconds of each position of the lips, and of a blink with the time until the next.</summary>
    const float LipTime = 0.09f, BlinkTime = 0.14f, BlinkPause = 3.4f;

    /// <summary>Shut, half open, open: no word has the same twice in a row for long.</summary>
    static readonly string[] _lips = ["_Half", "_Open", "", "_Half", "", "_Open", "_Half", ""];

    UISprite? _drawing;
    UILabel? _label;
    string _face = "", _shown = "", _said = "";
    double _spoken;

    /// <summary>The nearest label of this name is what he says.</summary>
    [Chief] public string words = "";

    /// <returns>Null when there is no drawing of this name.</returns>
    public static Mesh2DAnimation? CreateMesh2DAnimation(string name, Transform parent) => parent.AttatchObject<Mesh2DAnimation>($"Textures/Coach_illust/{name}");

    /// <summary>Speaks what a label says, wherever it stands.</summary>
    public void Speak(UILabel? label) => _label = label;

    public void SetActiveMouth(bool isActive) => _spoken = isActive ? Clock.realTime + (_said.Length * LetterTime) : 0;

    protected override void Created()
    {
        _drawing = sceneObject.Get<UISprite>();
        for (var above = transform.parent; words.Length > 0 && _label == null && above != null; above = above.parent)
            _label = above.Find(words)?.sceneObject.Get<UILabel>();
    }

    protected override void Enabled() => _said = "";

    protected override void LateFrame()
    {
        if (_drawing == null)
            return;

        // Somebody else may stand there by now.
        if (_drawing.spriteName != _shown)
            _face = _drawing.spriteName;
        Listen();
        var state = Clock.realTime < _spoken ? _lips[(int)(Clock.realTime / LipTime) % _lips.Length] : Clock.realTime % BlinkPause < BlinkTime ? "_Blink" : "";
        _drawing.SetSprite(_face + state);
        _shown = _drawing.spriteName;
    }

    void Listen()
    {
        if (_label is not { isGone: false } || _label.text == _said)
            return;
        _said = _label.text ?? "";
        SetActiveMouth(isActive: _said.Length > 0);
    }
}
