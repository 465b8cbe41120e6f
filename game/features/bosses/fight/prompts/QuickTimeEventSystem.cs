namespace Game.Features.Bosses.Fight.Prompts;

/// <summary>The time of one prompt, and what presses in it are worth.</summary>
public sealed class QuickTimeEventSystem
{
    /// <summary>Seconds in which nobody has seen yet what he is asked: until then he presses for what was before.</summary>
    const float Glance = 0.4f;

    float _duration, _successJudgmentTime, _timeThreshold;
    int _qteScore;
    bool _isIgnoringTimeScale;
    eBossBattleQTEType _quickTimeEventType = eBossBattleQTEType.None;
    Action<bool>? _onInputResult;

    /// <summary>A press counts now. Of the right moment these are the last seconds.</summary>
    public bool IsSuccessTiming { get; private set; }

    /// <summary>A press can be meant for it.</summary>
    public bool IsSeen => _quickTimeEventType != eBossBattleQTEType.QteTypeB || _timeThreshold >= Glance;

    /// <summary>From 1 at its beginning to 0.</summary>
    public float Left => _duration > 0 ? Math.Clamp(1 - (_timeThreshold / _duration), 0, 1) : 0;

    /// <summary>From 1 at its beginning to 0 in the middle of the right moment, and on: whoever aims at that may press as much too early as too late.</summary>
    public float Ahead => _duration > 0 ? 1 - (_timeThreshold / (_duration - (_successJudgmentTime / 2))) : 0;

    static QuickTimeEventManager manager => QuickTimeEventManager.instance;

    /// <param name="score">For each press that counts.</param>
    /// <param name="successJudgmentTime">The last seconds in which the right moment is.</param>
    public void Init(eBossBattleQTEType type, bool ignoresTimeScale, int score, float duration, float successJudgmentTime, Action<bool> onResult)
    {
        Refresh();
        _quickTimeEventType = type;
        _isIgnoringTimeScale = ignoresTimeScale;
        _qteScore = score;
        _duration = duration;
        _successJudgmentTime = successJudgmentTime;
        _onInputResult = onResult;
        manager.CurrentQTEType = type;
    }

    public void Refresh() => (_timeThreshold, IsSuccessTiming) = (0, false);

    public void Release()
    {
        Refresh();
        _onInputResult = null;
    }

    /// <summary>A press. Of many each counts; of the right moment the first one decides.</summary>
    /// <returns>Whether it was worth something.</returns>
    public bool Press()
    {
        if (_quickTimeEventType == eBossBattleQTEType.QteTypeB && !IsSuccessTiming)
            return false;

        manager.CurrentQteCalculatingScore += _qteScore;
        return true;
    }

    public IEnumerator UpdateQuickTimeEvent()
    {
        yield return null;
        while ((_timeThreshold += _isIgnoringTimeScale ? Clock.realDelta : Clock.delta) < _duration)
        {
            var left = _duration - _timeThreshold;
            IsSuccessTiming = left > 0 && left <= _successJudgmentTime;
            yield return null;
        }

        IsSuccessTiming = false;
        _onInputResult?.Invoke(_quickTimeEventType == eBossBattleQTEType.QteTypeA && manager.IsQTESuccess);
    }
}
