namespace Game.Features.Clans.Battle;

/// <summary>Calling a battle off costs some time. Asks once more.</summary>
public sealed class UIClanBattlePenaltyPopup : UIPopupActivity
{
    public const string PREFAB_NAME = "ClanBattlePenaltyPopup";

    public static readonly IntentKey<Action> INTENT_OK = new("intent_ok");

    const string POPUP_CANCEL_FAIL_TITLE = "Common_Popup_ClanBattle_AlreadyMatched_Title", POPUP_CANCEL_FAIL_DESC = "Common_Popup_ClanBattle_AlreadyMatched_Desc";

    Action? _onEventOK;

    public UILabelHelper about = null!;

    public override void OnCreate(Intent it)
    {
        _onEventOK = it.Get(INTENT_OK);
        about.DoRefresh([TimeSpan.FromSeconds((double)ConstantTable.Instance[ConstantsType.ClanBattleMatchingCancelPenaltyTimeSec]).InTwoUnits()]);
    }

    public void OnClickConfirm() => ClanManager.instance.SendRequestClanMatchCancel((result, _) =>
    {
        OnCancel();
        if (result.isSuccess)
            _onEventOK?.Invoke();
        else
            UIPopupUtil.ShowCommonPopupByStringID(POPUP_CANCEL_FAIL_TITLE, POPUP_CANCEL_FAIL_DESC, eCommonPopupType.OK, ClanManager.instance.EnterBattle, ClanManager.instance.EnterBattle);
    });
}

/// <summary>How a battle goes, beginning with the part that the clan is in.</summary>
public sealed class UIClanBattleHelpPopup : UIPopupActivity
{
    enum eTab
    {
        Summary, Preparation, Competition, Result,
    }

    public const string PREFAB_NAME = "ClanBattleHelpPopup";

    /// <summary>In the order of <see cref="eTab"/>.</summary>
    public UITabButton[] tabs = [];
    public UILabelHelper page = null!;

    public override void OnCreate(Intent it)
    {
        foreach (var (tab, action) in tabs.Zip<UITabButton, Action>([OnClickTabButtonSummary, OnClickTabButtonPreparation, OnClickTabButtonCompetition, OnClickTabButtonResult]))
            tab.onTrigger = _ => action();
        SetTab(ClanManager.instance.ClanBattleMatchState switch { ClanMatchState.WAITING => eTab.Preparation, ClanMatchState.MATCHING => eTab.Competition, _ => eTab.Summary });
    }

    void OnClickTabButtonSummary() => SetTab(eTab.Summary);

    void OnClickTabButtonPreparation() => SetTab(eTab.Preparation);

    void OnClickTabButtonCompetition() => SetTab(eTab.Competition);

    void OnClickTabButtonResult() => SetTab(eTab.Result);

    void SetTab(eTab index)
    {
        foreach (var (place, tab) in tabs.Index())
            tab.isChecked = place == (int)index;
        page.SetTextWithId($"Popup_ClanBattleHelp_{index}", ClanManager.PointsOfRounds);
    }
}
