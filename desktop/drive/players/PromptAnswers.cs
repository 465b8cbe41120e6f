using Engine;
using Game.Features.Bosses.Fight.Prompts;

namespace Desktop;

/// <summary>Somebody who sees most prompts in time.</summary>
public sealed class PromptAnswers(int seed)
{
    const float Errors = 0.15f, Tapping = 0.16f;

    readonly Random _random = new(seed * 104729);
    UIQuickTimeEventButton? _asked;
    bool _misses;
    float _next;

    public int Right { get; private set; }

    /// <summary>He has eyes for nothing else.</summary>
    public bool IsAsked => _asked != null;

    public void Frame()
    {
        if (!QuickTimeEventManager.available || QuickTimeEventManager.instance.Running is not { } prompt)
        {
            _asked = null;
            return;
        }
        if (_asked != prompt)
            (_asked, _misses) = (prompt, _random.NextSingle() < Errors);
        if (_misses || !prompt.IsRightMoment || Clock.time < _next)
            return;

        _next = Clock.time + Tapping;
        prompt.OnClickQTEButton();
        Right++;
    }
}
