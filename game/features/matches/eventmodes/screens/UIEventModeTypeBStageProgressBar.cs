namespace Game.Features.Matches.Eventmodes.Screens;

/// <summary>The way to a stage of a ladder: done or not, and what it costs to skip it.</summary>
public sealed class UIEventModeTypeBStageProgressBar : SceneComponent
{
    const string Ahead = "Scene_EventModeMainTypeB_StageCondition_OFF", Done = "Scene_EventModeMainTypeB_StageCondition_ON";

    int _stageNumberInGroup, _skipStageLevelPrice;
    Action<int>? _onRefreshCallback;

    public UISlider _progressBar = null!;
    public UILabel _stageLabel = null!;
    public SceneObject _completedMark = null!;
    public UIPriceItem _skipStageButton = null!;

    static string PaymentType => GameCustomTable.Instance.GetEventModeTypeBSkipLevelPaymentType();

    /// <param name="isSkipStageButtonOn">It is the player's next one.</param>
    /// <param name="callback">He wants to skip it.</param>
    public void SetProgressBar(int stageNumberInGroup, bool isStageCompleted, bool isSkipStageButtonOn, Action<int> callback)
    {
        (_stageNumberInGroup, _onRefreshCallback) = (stageNumberInGroup, callback);
        SetStageCompletedState(isStageCompleted, isSkipStageButtonOn && !isStageCompleted);
    }

    public void OnClickSkipStageButton() => UIPopupUtil.ShowCommonCostPopup(
        Text("Popup_EventModeTypeB_SkipLevel_Title"), Text("Popup_EventModeTypeB_SkipLevel_Desc"), $"{_skipStageLevelPrice}", PaymentType,
        Text("Popup_EventModeTypeB_SkipLevel_Button_Purchase"), () => _onRefreshCallback?.Invoke(_stageNumberInGroup), closeOnOk: true, null);

    void SetStageCompletedState(bool isStageCompleted, bool canSkip)
    {
        _completedMark.active = isStageCompleted;
        _progressBar.value = isStageCompleted ? 1 : 0;
        _stageLabel.SetTextWithId(isStageCompleted ? Done : Ahead, _stageNumberInGroup);
        _skipStageLevelPrice = canSkip ? EventModeManager.instance.SKIP_LEVEL_PRICE_VALUE_DICTIONARY.GetValueOrDefault(_stageNumberInGroup) : 0;
        _skipStageButton.sceneObject.active = _skipStageLevelPrice > 0;
        if (_skipStageLevelPrice > 0)
            _skipStageButton.SetPrice(PaymentType, _skipStageLevelPrice);
    }

    static string Text(string key) => StringTable.Instance.GetItem(key);
}
