using Engine;
using Game.Features.Bosses.Fight.Prompts;
using Game.Match.Hud;
using Game.Match.Hud.Corner;

namespace Desktop;

/// <summary>
/// What a match asks of a player beside his punches: the prompts of a boss, and what his corner shall do in the break. He sees it as late as all else, errs as often,
/// and presses the key that stands there, or leads the mouse to it.
/// </summary>
/// <param name="drink">What he takes in a break: "health", "rage", "wise" as he stands, or nothing.</param>
sealed class Answers(int seed, bool usesMouse, float late, float errors, string drink)
{
    /// <summary>Seconds in which the mouse is on a button, and in which somebody takes it in his hand.</summary>
    const float Way = 0.4f, Grasp = 0.5f;

    /// <summary>Seconds in which he reads what his corner offers.</summary>
    const float Reading = 0.8f;

    /// <summary>Whoever has less of his health left wants it back before anything else.</summary>
    const float Worn = 0.6f;

    readonly Random _random = new(seed * 104729);
    readonly KeyHands _hands = new(seed);
    SceneObject? _asked;
    float _seenAt, _pressAt, _size;

    /// <summary>He has seen that he is asked, and has eyes for nothing else.</summary>
    public bool IsBusy => _asked != null && Clock.time >= _seenAt;

    /// <summary>He is asked to press quickly, no matter what.</summary>
    public bool IsHurried { get; private set; }

    public void Frame()
    {
        _hands.Frame();
        var prompt = QuickTimeEventManager.available ? QuickTimeEventManager.instance.Running : null;
        var corner = GameManager.breakTimeSystem is { Processing: true } ? SceneObject.FindFirst<UIBreakTimeButtonEvent>() as UIBreakTimeButtonEvent : null;
        var asked = prompt?.sceneObject ?? (corner is { _breakTimeMenu.isShown: true } ? corner._breakTimeMenu : null);
        if (_asked != asked)
            (_asked, _seenAt, _pressAt, _size) = (asked, Clock.time + late + Between(-0.03f, 0.03f), 0, 0);
        IsHurried = IsBusy && prompt is { _ring: null };
        if (!IsBusy || IsHurried)
            return;

        if (prompt != null)
            Await(prompt);
        else
            Choose();
    }

    public void LetGo() => _hands.LetGo();

    /// <summary>He sees the ring close, and presses when it should fit. Who errs presses too soon, or not at all.</summary>
    void Await(UIQuickTimeEventButton prompt)
    {
        var size = prompt._ring!.localScale.X;
        if (_pressAt == 0 && _size > size)
        {
            var fits = Clock.time + ((size - 1) / (_size - size) * Clock.delta);
            _pressAt = _random.NextSingle() >= errors ? fits + Between(-late / 2, late / 2) : _random.NextSingle() < 0.5f ? Clock.time : float.PositiveInfinity;
        }
        _size = size;
        if (_pressAt > 0 && Clock.time >= _pressAt)
            Press(prompt.sceneObject);
    }

    void Choose()
    {
        if (_pressAt == 0)
            _pressAt = Clock.time + Reading + Between(0, Reading);
        if (Clock.time < _pressAt)
            return;

        var wanted = drink == "wise" ? GameManager.player!.normalizeHP > Worn ? "rage" : "health" : drink;
        if (wanted.Length > 0 && Eyes.All($"breakTimeMenu/{wanted}/buttonItem").Concat(Eyes.All($"breakTimeMenu/{wanted}/buttonCash")).FirstOrDefault() is { } help)
            Press(help);
        else if (Eyes.All("breakTimeMenu/skip").FirstOrDefault() is { } skip)
            Press(skip);
    }

    void Press(SceneObject what)
    {
        if (!usesMouse && what.GetBelow<KeyHint>() is { } hint)
            _hands.Press(NamedButtons.Keys(hint.button)[hint.place]);
        else if (Clock.time < Math.Max(_pressAt, _seenAt + Way + (usesMouse ? 0 : Grasp)))
            return;
        else if (Eyes.PixelOf(what) is { } place)
        {
            KeyHands.PointAt(place);
            _hands.Press(Key.MouseLeft);
        }
        _pressAt = float.PositiveInfinity;
    }

    float Between(float least, float most) => least + ((most - least) * _random.NextSingle());
}
