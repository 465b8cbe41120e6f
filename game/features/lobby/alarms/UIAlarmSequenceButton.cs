namespace Game.Features.Lobby.Alarms;

/// <summary>One of the buttons. What its group has to tell takes turns, and turns the button over.</summary>
public sealed class UIAlarmSequenceButton : SceneComponent
{
    /// <summary>Seconds of each step of the turn.</summary>
    const float Quick = 0.05f, Slow = 0.1f;

    readonly Dictionary<string, SceneObject> _effectDictionary = [];
    List<AlarmSequenceGroupDataNode> _groupNodes = [];
    AlarmSequenceGroupDataNode? _current;
    AlarmSequenceStatusNode? _cashedStatusNode;
    Routine? _turning;
    int _seconds;

    public UISprite _mainIconBG = null!, _mainIcon = null!, _notificationIcon = null!;

    /// <summary>The title alone, or with a second line that tells a number or a time.</summary>
    public UILabel _titleMono = null!, _titleDualUp = null!, _titleDualDown = null!, _speechBubbleDescription = null!;
    public SceneObject _rootSpeechBubble = null!, _rootEffect = null!;
    public UIAlarmSequenceButtonIconAnimation _mainIconAnimAtion = null!;

    /// <summary>Colour of the title by its style; without one it keeps its own.</summary>
    public Color[] _styleColors = [];

    public void SetData(List<AlarmSequenceGroupDataNode> groupNodes)
    {
        _groupNodes = groupNodes;
        OnEventNextGroupData(_current?.GetCurrentActiveStatus() != null && groupNodes.Contains(_current) ? _current : GetNextActiveGroupDataNode(null));
    }

    /// <summary>False: it has nothing to say. Each thing is said by itself once a day.</summary>
    public bool ShowSpeechBubble()
    {
        if (!sceneObject.active || _cashedStatusNode is not { HasSpeechBubble: true } state || CommonUtil.GetDateTime(KeyOf(state)).Date == CommonUtil.UTCNow.Date)
            return false;

        CommonUtil.SetDateTime(KeyOf(state), CommonUtil.UTCNow);
        OnClickShowBubble();
        return true;
    }

    public void HideSpeechBubble() => _rootSpeechBubble.active = false;

    /// <summary>Numbers and times are told anew, and what is over makes place for the next.</summary>
    public void OnEventCallEverySeconds()
    {
        if (_cashedStatusNode == null || _turning != null)
            return;

        var isOver = _current?.GetCurrentActiveStatus() != _cashedStatusNode;
        if (isOver || ++_seconds >= _current!.SwitchTime && !_rootSpeechBubble.active)
            OnEventNextGroupData(GetNextActiveGroupDataNode(_current));
        else
            SetDetails(_cashedStatusNode);
    }

    public void OnClickShowBubble()
    {
        if (_cashedStatusNode is not { HasSpeechBubble: true } state)
            return;
        _speechBubbleDescription.text = state.SpeechBubble;
        _rootSpeechBubble.active = true;
        Tweens.RestartAll(_rootSpeechBubble);
    }

    /// <summary>Leads to what the button speaks of, which is no news any more.</summary>
    public void OnClicExcuteGuideJob()
    {
        HideSpeechBubble();
        if (_cashedStatusNode is not { } state || _turning != null)
            return;

        var isMission = state.StatusType is AlarmSequenceManager.eStatusType.RegularMission or AlarmSequenceManager.eStatusType.TargetMission;
        LogManager.UserAction(LogBase.ActionName.UI_TOUCH_EVENTS_ALARMSEQUENCE, $"{(int)(isMission
            ? GameLogTool.eEventButtonType.UI_TOUCH_EVENTS_ALARMSEQUENCE_MISSION : GameLogTool.eEventButtonType.UI_TOUCH_EVENTS_ALARMSEQUENCE_NOTICE)}");
        if (state.StatusType == AlarmSequenceManager.eStatusType.FriendInvite)
            MarketingToolManager.instance.EnterInviteFriend("MemuIcon");
        state.SetSeen();
        state.SetNotice(_notificationIcon);
        state.DoGuide();
    }

    protected override void Disabled()
    {
        StopRoutine(_turning);
        _turning = null;
        HideSpeechBubble();
    }

    /// <summary>The mouse rests on it.</summary>
    void OnHover(bool isOver)
    {
        if (isOver)
            OnClickShowBubble();
        else
            HideSpeechBubble();
    }

    static string KeyOf(AlarmSequenceStatusNode state) => $"Alarm/{state.AlarmSequenceID}";

    /// <summary>Whose turn is after somebody's; he himself when nobody else has something to tell.</summary>
    AlarmSequenceGroupDataNode? GetNextActiveGroupDataNode(AlarmSequenceGroupDataNode? after)
    {
        var start = after == null ? 0 : _groupNodes.IndexOf(after) + 1;
        return _groupNodes.Skip(start).Concat(_groupNodes.Take(start)).FirstOrDefault(node => node.GetCurrentActiveStatus() != null);
    }

    void OnEventNextGroupData(AlarmSequenceGroupDataNode? groupNode)
    {
        var (state, before) = (groupNode?.GetCurrentActiveStatus(), _cashedStatusNode);
        (_current, _seconds) = (groupNode, 0);
        sceneObject.active = state != null;
        if (state == null)
            _cashedStatusNode = null;
        else if (state == before)
            SetDetails(state);
        else if (before == null)
            OnEventApplyStatusNode(state);
        else
            _turning = StartRoutine(OnEventChangeStatusNode(state));
    }

    IEnumerator OnEventChangeStatusNode(AlarmSequenceStatusNode statusNode)
    {
        HideSpeechBubble();
        _rootEffect.active = _notificationIcon.sceneObject.active = false;
        _mainIconAnimAtion.Stop();
        yield return Animate(Slow, share => SetIcon(1 - share));
        yield return Animate(Quick, share => _mainIconBG.transform.localAngles = new(0, 90 * share, 0));
        OnEventApplyStatusNode(statusNode);
        yield return Animate(Quick, share => _mainIconBG.transform.localAngles = new(0, 90 * (1 - share), 0));
        yield return Animate(Slow, SetIcon);
        _rootEffect.active = true;
        _turning = null;
    }

    void SetIcon(float share)
    {
        _mainIcon.alpha = share;
        _mainIcon.transform.localScale = new(0.5f + share / 2);
    }

    static IEnumerator Animate(float seconds, Action<float> show)
    {
        var start = Clock.realTime;
        do
        {
            yield return null;
            show(Math.Min(1, (float)(Clock.realTime - start) / seconds));
        }
        while (Clock.realTime - start < seconds);
    }

    void OnEventApplyStatusNode(AlarmSequenceStatusNode statusNode)
    {
        _cashedStatusNode = statusNode;
        _mainIcon.SetSprite(statusNode.IconImageName);
        if (statusNode.BGImageName.Length > 0)
            _mainIconBG.spriteName = statusNode.BGImageName;
        if (statusNode.TitleVisualStyle >= 0 && (int)statusNode.TitleVisualStyle < _styleColors.Length)
            _titleMono.color = _titleDualUp.color = _styleColors[(int)statusNode.TitleVisualStyle];
        SetEffects(statusNode.IconVFXNameList);
        _mainIconAnimAtion.Play(statusNode.IconAnimationType);
        SetDetails(statusNode);
    }

    void SetDetails(AlarmSequenceStatusNode statusNode)
    {
        var detail = statusNode.Detail;
        (_titleMono.sceneObject.active, _titleDualUp.sceneObject.active, _titleDualDown.sceneObject.active) = (detail.Length == 0, detail.Length > 0, detail.Length > 0);
        _titleMono.text = _titleDualUp.text = statusNode.Title;
        _titleDualDown.text = detail;
        statusNode.SetNotice(_notificationIcon);
    }

    /// <summary>Made when first needed, and kept.</summary>
    void SetEffects(IReadOnlyList<string> names)
    {
        foreach (var name in names)
        {
            var path = string.Format(CultureInfo.InvariantCulture, AlarmSequenceManager.EFFECT_RESOUECE_PATH, name);
            if (!_effectDictionary.ContainsKey(name) && _rootEffect.transform.AttatchObject(path) is { } effect)
                _effectDictionary[name] = effect;
        }
        foreach (var (name, effect) in _effectDictionary)
            effect.active = names.Contains(name);
    }
}

/// <summary>Ways in which an icon draws attention, a tween for each flag: it grows, it hops, or its second line flickers.</summary>
public sealed class UIAlarmSequenceButtonIconAnimation : SceneComponent
{
    /// <summary>In the order of the flags.</summary>
    public SceneObject[] _nodes = [];

    public void Play(eIconAnimationType flags)
    {
        Stop();
        for (var i = 0; i < _nodes.Length; i++)
            if (((int)flags & 1 << i) != 0)
                _nodes[i].Get<TweenComponent>()?.Play();
    }

    public void Stop()
    {
        foreach (var node in _nodes)
            node.Get<TweenComponent>()?.ResetToBeginning();
    }
}
