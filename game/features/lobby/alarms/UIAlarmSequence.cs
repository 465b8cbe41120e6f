namespace Game.Features.Lobby.Alarms;

/// <summary>
/// The buttons that tell what is worth doing now: a list at the left that can be scrolled, and two rows at the top right. It stands over all
/// screens and fills itself for the scene that shows.
/// </summary>
public sealed class UIAlarmSequence : SceneComponent
{
    const float SPEECH_BUBBLE_DELAY_TIME = 1.5f, SpeechTime = 6;

    readonly List<UIAlarmSequenceButton> _buttonList = [], _buttonList_TopRight1 = [], _buttonList_TopRight2 = [];
    int _activeButtonCount, _activeTopRight1ButtonCount;
    Vector4 _scrollViewRectBackup;

    /// <summary>Height of the list while it shows its first button.</summary>
    float _scrollViewOffSetBackup;

    /// <summary>Templates of the buttons.</summary>
    public string leftButton = "prefabs/ui/uiitems/AlarmButton", topRightButton = "prefabs/ui/uiitems/AlarmTopRightButton";
    public ScrollView _scrollView = null!;
    public UIGrid _grid = null!, _gridTopRight1 = null!, _gridTopRight2 = null!;

    /// <summary>The rows at the top right slide in with them.</summary>
    public SceneObject _tweenRootTopRight1 = null!, _tweenRootTopRight2 = null!;

    /// <summary>Seen while there is more above or below.</summary>
    public SceneObject _more = null!;

    /// <summary>Whoever counts down on a button looks again.</summary>
    public static event Action? CALL_EVENY_SECONDS;

    /// <summary>The player moves the list now.</summary>
    public bool IS_SCROLLVIEWMOVE { get; private set; }

    IEnumerable<UIAlarmSequenceButton> AllButtons => [.. _buttonList, .. _buttonList_TopRight1, .. _buttonList_TopRight2];

    public static UIAlarmSequence? Create(Transform parent, string templatePath) => parent.AttatchObject<UIAlarmSequence>(templatePath);

    /// <summary>As many as the scene with the most of them needs.</summary>
    public void CreateButtons(int leftButtonCount, int topRight1ButtonCount, int topRight2ButtonCount)
    {
        Make(_buttonList, _grid, leftButton, leftButtonCount);
        Make(_buttonList_TopRight1, _gridTopRight1, topRightButton, topRight1ButtonCount);
        Make(_buttonList_TopRight2, _gridTopRight2, topRightButton, topRight2ButtonCount);
    }

    /// <summary>Fills the buttons for a scene. What has nothing to tell takes no place.</summary>
    /// <param name="showBubble">The first one that has something to say says it.</param>
    public void Change(string sceneName, bool showBubble, bool rePosition)
    {
        var hasButtons = AlarmSequenceManager.instance.GetViewModel(sceneName, out var model);
        sceneObject.active = hasButtons;
        if (!hasButtons)
            return;

        var activeButtonCountBackup = _activeButtonCount;
        _activeButtonCount = Fill(_buttonList, model!.GetGroupDataList(eShowPositionType.Left));
        _activeTopRight1ButtonCount = Fill(_buttonList_TopRight1, model.GetGroupDataList(eShowPositionType.TopRight1));
        Fill(_buttonList_TopRight2, model.GetGroupDataList(eShowPositionType.TopRight2));
        if (rePosition || activeButtonCountBackup != _activeButtonCount)
            SetScrollArea(model.ListAreaColumnSize);
        ArrangeTopRight();

        if (!showBubble)
            return;
        CancelCalls(nameof(Speak));
        CancelCalls(nameof(Hush));
        Hush();
        CallLater(nameof(Speak), SPEECH_BUBBLE_DELAY_TIME);
    }

    public void Refresh(bool rePosition) => Change(GameManager.curSceneName, showBubble: false, rePosition);

    /// <summary>Whoever comes to the lobby sees them slide in.</summary>
    public void MoveInScrollView() => MoveIn(_scrollView.sceneObject);

    public void MoveInTopRightButtons()
    {
        MoveIn(_tweenRootTopRight1);
        MoveIn(_tweenRootTopRight2);
    }

    /// <summary>Only the list: the icons on it rest until they have something to say.</summary>
    static void MoveIn(SceneObject list) => list.Get<TweenComponent>()?.tween.Restart();

    protected override void Created()
    {
        _scrollViewRectBackup = _scrollView.panel!.baseClipRegion;
        _scrollView.onDragStarted += () => IS_SCROLLVIEWMOVE = true;
        _scrollView.onDragFinished += SpringBack;
    }

    protected override void Enabled() => CallEvery(nameof(CallEverySecond), 1, 1);

    protected override void Disabled()
    {
        CancelCalls(nameof(CallEverySecond));
        CancelCalls(nameof(Speak));
    }

    static void Make(List<UIAlarmSequenceButton> buttons, UIGrid grid, string template, int count)
    {
        buttons.ForEach(button => button.sceneObject.Destroy());
        buttons.Clear();
        for (var i = 0; i < count; i++)
            if (grid.transform.AttatchObject<UIAlarmSequenceButton>(template) is { } button)
            {
                button.sceneObject.name = $"{i:00}_AlarmButton";
                button.sceneObject.active = false;
                buttons.Add(button);
            }
    }

    /// <returns>How many show.</returns>
    static int Fill(List<UIAlarmSequenceButton> buttons, IReadOnlyList<List<AlarmSequenceGroupDataNode>> groups) =>
        buttons.Where((button, i) => button.SetData(i < groups.Count ? groups[i] : [])).Count();

    /// <summary>The upper edge stays where it is, and the list begins at its first button.</summary>
    void SetScrollArea(int height)
    {
        var (place, panel) = (_scrollViewRectBackup, _scrollView.panel!);
        panel.baseClipRegion = height < _grid.cellHeight ? place : new(place.X, place.Y + (place.W - height) / 2, place.Z, height);
        _grid.Reposition();
        _scrollView.ResetPosition();
        _scrollViewOffSetBackup = _scrollView.transform.localPosition.Y;
        _more.active = _scrollView.shouldMoveVertically;
    }

    /// <summary>The second row stands at the left of the first.</summary>
    void ArrangeTopRight()
    {
        const float Gap = 30;
        _gridTopRight1.Reposition();
        _gridTopRight2.Reposition();
        _tweenRootTopRight2.transform.localPosition = _tweenRootTopRight1.transform.localPosition
            - new Vector3(_activeTopRight1ButtonCount > 0 ? _activeTopRight1ButtonCount * _gridTopRight1.cellWidth + Gap : 0, 0, 0);
    }

    /// <summary>A list that comes to rest more than half a button beyond its end goes back to it.</summary>
    void SpringBack()
    {
        IS_SCROLLVIEWMOVE = false;
        var (cellHeight, place) = (_grid.cellHeight, _scrollView.transform.localPosition);
        var rows = (place.Y - _scrollViewOffSetBackup) / cellHeight;
        var most = Math.Max(0, _activeButtonCount - (int)(_scrollView.panel!.height / cellHeight));
        if (rows < -0.5f || rows > most + 0.5f)
            SpringMover.Begin(_scrollView.sceneObject, place with { Y = _scrollViewOffSetBackup + Math.Clamp(rows, 0, most) * cellHeight }, 13);
    }

    void Speak()
    {
        if (UIPopupManager.instance.hasPopup || UIStorytelling.isPlaying)
            CallLater(nameof(Speak), SPEECH_BUBBLE_DELAY_TIME);
        else if (AllButtons.Any(button => button.ShowSpeechBubble()))
            CallLater(nameof(Hush), SpeechTime);
    }

    void Hush()
    {
        foreach (var button in AllButtons)
            button.HideSpeechBubble();
    }

    static void CallEverySecond() => CALL_EVENY_SECONDS?.Invoke();
}
