namespace Game.Features.Matches.Bosses.Prompts;

/// <summary>The time of one prompt, and what presses in it are worth.</summary>
public sealed class QuickTimeEventSystem
{
    float _duration, _judgment, _passed;
    int _score;
    bool _ignoresTimeScale;
    eBossBattleQTEType _type = eBossBattleQTEType.None;
    Action<bool>? _onResult;

    /// <summary>A press counts now. Of the right moment these are the last seconds.</summary>
    public bool IsSuccessTiming { get; private set; }

    /// <summary>From 1 at its beginning to 0.</summary>
    public float Left => _duration > 0 ? Math.Clamp(1 - (_passed / _duration), 0, 1) : 0;

    static QuickTimeEventManager manager => QuickTimeEventManager.instance;

    /// <param name="score">For each press that counts.</param>
    /// <param name="judgment">The last seconds in which the right moment is.</param>
    public void Init(eBossBattleQTEType type, bool ignoresTimeScale, int score, float duration, float judgment, Action<bool> onResult)
    {
        Refresh();
        (_type, _ignoresTimeScale, _score, _duration, _judgment, _onResult) = (type, ignoresTimeScale, score, duration, judgment, onResult);
        manager.CurrentQTEType = type;
    }

    public void Refresh() => (_passed, IsSuccessTiming) = (0, false);

    public void Release()
    {
        Refresh();
        _onResult = null;
    }

    /// <summary>A press. Of many each counts; of the right moment the first one decides.</summary>
    /// <returns>Whether it was worth something.</returns>
    public bool Press()
    {
        if (_type == eBossBattleQTEType.QteTypeB && !IsSuccessTiming)
            return false;

        manager.CurrentQteCalculatingScore += _score;
        return true;
    }

    public IEnumerator UpdateQuickTimeEvent()
    {
        yield return null;
        while ((_passed += _ignoresTimeScale ? Clock.realDelta : Clock.delta) < _duration)
        {
            var left = _duration - _passed;
            IsSuccessTiming = left > 0 && left <= _judgment;
            yield return null;
        }

        IsSuccessTiming = false;
        _onResult?.Invoke(_type == eBossBattleQTEType.QteTypeA && manager.IsQTESuccess);
    }
}
