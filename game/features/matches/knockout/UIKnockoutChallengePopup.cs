namespace Game.Features.Matches.Knockout;

/// <summary>The rules of the week: what is worth more, and what the player may take upon himself before a run.</summary>
public sealed class UIKnockoutChallengePopup : UIPopupActivity
{
    public const string NAME = "KnockoutChallengePopup";

    public static readonly IntentKey<bool> INTENT_KEY_SHOW_BUTTON = new();
    public static readonly IntentKey<Action> INTENT_KEY_ONSUCCESS = new();

    Action? _onSuccess;

    /// <summary>What is worth more this week, and what the player may take upon himself.</summary>
    public UIKnockoutChallengeBonusListItem[] _bonusIcons = [];
    public UIKnockoutChallengeListItem[] _challenges = [];
    public UILabel _subTitleLabel = null!, _totalChallengeBonusAmountLabel = null!;
    public UICustomButton _okButton = null!;

    /// <summary>The player may choose: not while a run goes on.</summary>
    public bool _isShowButton { get; private set; }

    static KnockoutManager Run => KnockoutManager.instance;

    public override void OnCreate(Intent it)
    {
        (_isShowButton, _onSuccess) = (it.Get(INTENT_KEY_SHOW_BUTTON), it.Get(INTENT_KEY_ONSUCCESS));
        _subTitleLabel.SetTextWithId(_isShowButton ? "Popup_Knockout_KOChallenge_Desc" : "Popup_Knockout_KOChallenge_Desc2");
        Run.ResetViewModelSelectStateAll();
        Fill(_bonusIcons, Run.GetViewModelList(eKnockOutSeasonType.Bonus));
        Fill(_challenges, Run.GetViewModelList(eKnockOutSeasonType.Challenge));
        _okButton.sceneObject.active = _isShowButton;
        ShowTotal();
    }

    public void OnClickOK() => Run.RequestSetChallenge(() =>
    {
        OnCancel();
        _onSuccess?.Invoke();
    });

    internal void Toggle(KnockOutPeriodDataViewModel rule)
    {
        if (!_isShowButton)
            return;

        rule.ToggleSelectState();
        ShowTotal();
    }

    /// <summary>What is met or chosen counts, and nothing else.</summary>
    void ShowTotal() => _totalChallengeBonusAmountLabel.SetTextWithId("Popup_Knockout_KOChallenge_ChallengeValue", [Run.GetTotalSelectedBonus()]);

    void Fill(UIKnockoutChallengeItem[] items, List<KnockOutPeriodDataViewModel> rules)
    {
        items.Fill(rules, (item, rule) => item.SetUI(this, rule));
    }
}
