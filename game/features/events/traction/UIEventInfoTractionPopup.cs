namespace Game.Features.Events.Traction;

/// <summary>Turns the pages of what is worth a look now, by itself and when the player wants it.</summary>
public sealed class UIEventInfoTractionPopup : UIPopupActivity
{
    public static readonly IntentKey<int> ACTIVE_EVENT_INDEX = new();

    public const string NAME = "EventInfoTractionPopup";

    List<EventTractionData> _eventTractionOperatingDataList = [];
    int _currentActiveIndex;

    /// <summary>There are several pages.</summary>
    bool _isAutoMoveOn;
    float _delayTime;

    /// <summary>The server has heard of the page that shows.</summary>
    bool _isTractionEventLogResponse = true;

    public UIEventTractionListItem listItem = null!;

    /// <summary>Only when there are several pages.</summary>
    public SceneObject pager = null!;

    /// <summary>One mark for each page.</summary>
    public UISprite[] indicators = [];

    /// <summary>The second in which a page turns counts for itself.</summary>
    static float SwitchTime => (float)ConstantTable.Instance[ConstantsType.EventInfoTractionPopupListAutoSwitchTime] + 1;

    public override void OnCreate(Intent it)
    {
        _eventTractionOperatingDataList = EventTractionDataManager.instance.EventTractionOperatingDataList;
        pager.active = _isAutoMoveOn = _eventTractionOperatingDataList.Count > 1;
        if (_eventTractionOperatingDataList.Count > 0)
            Show(Math.Clamp(it.Get(ACTIVE_EVENT_INDEX), 0, _eventTractionOperatingDataList.Count - 1));
    }

    /// <summary>Nothing runs any more.</summary>
    public override void OnCreateCompleted()
    {
        if (_eventTractionOperatingDataList.Count == 0)
            OnCancel();
    }

    public void OnClickPrevPage() => Turn(-1);

    public void OnClickNextPage() => Turn(1);

    /// <summary>A page that leads away keeps nobody here.</summary>
    public void OnClickGoButton()
    {
        OnCancel();
        listItem.Go();
    }

    public override void OnUpdate()
    {
        if (_isAutoMoveOn && (_delayTime -= Clock.realDelta) <= 0)
            Turn(1);
    }

    /// <summary>The server hears of each page before the next one comes.</summary>
    void Turn(int pages)
    {
        if (_isTractionEventLogResponse)
            Show((_currentActiveIndex + pages + _eventTractionOperatingDataList.Count) % _eventTractionOperatingDataList.Count);
    }

    void Show(int index)
    {
        (_currentActiveIndex, _delayTime) = (index, SwitchTime);
        listItem.SetUI(_eventTractionOperatingDataList[index]);
        for (var i = 0; i < indicators.Length; i++)
        {
            indicators[i].sceneObject.active = i < _eventTractionOperatingDataList.Count;
            indicators[i].alpha = i == index ? 1 : 0.3f;
        }

        var key = _eventTractionOperatingDataList[index].Primarykey;
        if (EventManager.instance.EventTractionReward.ContainsKey(key))
            return;
        _isTractionEventLogResponse = false;
        EventManager.instance.RequestEventTractionReward(key, onlyShow: true, _ => _isTractionEventLogResponse = true);
    }
}
