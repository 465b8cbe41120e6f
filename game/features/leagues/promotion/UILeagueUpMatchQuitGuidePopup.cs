namespace Game.Features.Leagues.Promotion;

/// <summary>Asks whether the player really gives the series up.</summary>
public sealed class UILeagueUpMatchQuitGuidePopup : UIPopupActivity
{
    const string NAME = "LeagueUpMatchQuitGuidePopup";

    /// <summary>Its text has a place for the star points that it costs.</summary>
    public UILabelHelper _starCount = null!;

    public static void Show()
    {
        if (!UIPopupManager.instance.IsShowPopup(NAME))
            UIPopupUtil.ShowPopup(NAME);
    }

    public override void OnCreate(Intent it) =>
        _starCount.DoRefresh([SubscriptionManager.BenefitOf(eSubscriptionBenefitType.PREVENTION_LEAGUE_DEGRADE) > 0 ? 0 : LeagueUpManager.Instance.series?.Fail_DecreaseScore ?? 0]);

    /// <summary>The series waits, as long as it lasts.</summary>
    public void OnClick_Later()
    {
        OnCancel();
        GameManager.ForceBack(GameSceneType.Menu);
    }

    public void OnClick_GiveUp() => LeagueUpManager.Instance.Send_LeagueUpMatchGiveUp(OnClick_Later);
}
