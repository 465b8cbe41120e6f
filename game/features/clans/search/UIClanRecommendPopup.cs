namespace Game.Features.Clans.Search;

/// <summary>Finds clans by what they ask of new members. It remembers what the player chose.</summary>
public sealed class UIClanRecommendPopup : UIPopupActivity
{
    public const string NAME = "ClanRecommendPopup";

    /// <summary>Takes the clans that were found.</summary>
    public static readonly IntentKey<Action<QuorinsResult, List<ClanInfo>?>> SEARCH_CLAN_INFO_LIST = new();

    const string USE_LANGUAGE_CONDITION = "USE_LANGUAGE_CONDITION", AUTO_SIGNUP_CHECKED = "AUTO_SIGNUP_CHECKED", SELECTED_LANGUAGE = "SELECTED_LANGUAGE";
    const string MINIMUM_SCORE_VALUE = "MINIMUM_SCORE_VALUE", MAXIMUM_SCORE_VALUE = "MAXIMUM_SCORE_VALUE";
    const int _maxInputValue = 100000;

    Action<QuorinsResult, List<ClanInfo>?>? _searchClanInfoList;

    public StarPointInput _minimumInput = null!, _maximumInput = null!;
    public UIToggle _toggleLeagueCondition = null!, _toggleButtonOff = null!;
    public UIKorvaneLanguageChangePopup languageChangePopup = null!;

    public override void OnCreate(Intent it)
    {
        _searchClanInfoList = it.Get(SEARCH_CLAN_INFO_LIST);
        LoadSavedValues();
        _minimumInput.Changed += () => CommonUtil.SetString(MINIMUM_SCORE_VALUE, _minimumInput.Value.ToString(CultureInfo.InvariantCulture));
        _maximumInput.Changed += () => CommonUtil.SetString(MAXIMUM_SCORE_VALUE, _maximumInput.Value.ToString(CultureInfo.InvariantCulture));
        languageChangePopup.action = SaveLangID;
    }

    // What the player chooses holds for the next time too, whether he searches now or not.

    public void OnToggleClick_UseLanguageCondition()
    {
        CommonUtil.SetBool(USE_LANGUAGE_CONDITION, _toggleLeagueCondition.value);
        languageChangePopup.sceneObject.active = _toggleLeagueCondition.value;
    }

    public void OnToggleClick_AutoSignUp() => CommonUtil.SetBool(AUTO_SIGNUP_CHECKED, _toggleButtonOff.value);

    void SaveLangID() => CommonUtil.SetString(SELECTED_LANGUAGE, $"{languageChangePopup.SelectedLanguage}");

    void LoadSavedValues()
    {
        _minimumInput.Show(Number(MINIMUM_SCORE_VALUE, 0), _maxInputValue);
        _maximumInput.Show(Number(MAXIMUM_SCORE_VALUE, _maxInputValue), _maxInputValue, cleared: _maxInputValue);
        (_toggleLeagueCondition.value, _toggleButtonOff.value) = (CommonUtil.GetBool(USE_LANGUAGE_CONDITION, true), CommonUtil.GetBool(AUTO_SIGNUP_CHECKED));
        languageChangePopup.Init(UIKorvaneLanguageChangePopup.Read(CommonUtil.GetString(SELECTED_LANGUAGE)));
        OnToggleClick_UseLanguageCondition();
    }

    public void OnSearchDetailClanInfoList()
    {
        var (minimum, maximum) = (_minimumInput.Value, _maximumInput.Value);
        if (maximum < minimum)
        {
            "FeedbackToast_JoinStarPointInputGuide02".ShowToast();
            return;
        }

        ClanManager.instance.RequestClanDetailSearchList(_toggleButtonOff.value, _toggleLeagueCondition.value, $"{languageChangePopup.SelectedLanguage}", minimum, maximum,
            CallBackSearchingClanInfo);
    }

    void CallBackSearchingClanInfo(QuorinsResult result, List<ClanInfo>? clans)
    {
        if (isGone)
            return;
        OnCancel();
        _searchClanInfoList?.Invoke(result, clans);
    }

    static int Number(string key, int fallback) => int.TryParse(CommonUtil.GetString(key), CultureInfo.InvariantCulture, out var number) ? number : fallback;
}
