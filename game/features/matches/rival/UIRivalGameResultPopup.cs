namespace Game.Features.Matches.Rival;

/// <summary>The cycle is over.</summary>
public sealed class UIRivalGameResultPopup : UIPopupActivity
{
    /// <summary>What to think of it.</summary>
    enum eSuggestionString { Popup_RivalGameResult_OneCycleRivalGameScoreResultGuide_Best, Popup_RivalGameResult_OneCycleRivalGameScoreResultGuide_NotBest }

    static readonly IntentKey<bool> INTENT_KEY_IS_BEST = new();
    static readonly IntentKey<long> INTENT_KEY_SCORE = new();
    static readonly IntentKey<Action> INTENT_KEY_ACTION = new();

    const string NAME = "RivalGameResultPopup";

    Action? _onClose;

    /// <summary>Its text has a place for the score.</summary>
    public UILabelHelper _scoreLabel = null!;
    public SceneObject _isBestObjectc = null!;
    public UILabelHelper _suggestionLabel = null!;

    public static void Show(bool isBest, long score, Action onClose)
    {
        if (!UIPopupManager.instance.IsShowPopup(NAME))
            UIPopupUtil.ShowPopup(NAME, new() { { INTENT_KEY_IS_BEST, isBest }, { INTENT_KEY_SCORE, score }, { INTENT_KEY_ACTION, onClose } });
    }

    public override void OnCreate(Intent it)
    {
        var isBest = it.Get(INTENT_KEY_IS_BEST);
        _onClose = it.Get(INTENT_KEY_ACTION);
        _scoreLabel.DoRefresh([it.Get(INTENT_KEY_SCORE)]);
        _isBestObjectc.active = isBest;
        _suggestionLabel.SetTextWithId(isBest ? eSuggestionString.Popup_RivalGameResult_OneCycleRivalGameScoreResultGuide_Best
            : eSuggestionString.Popup_RivalGameResult_OneCycleRivalGameScoreResultGuide_NotBest, []);
    }

    public override void OnClose() => _onClose?.Invoke();
}
