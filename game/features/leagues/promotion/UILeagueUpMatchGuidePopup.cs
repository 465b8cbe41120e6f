namespace Game.Features.Leagues.Promotion;

/// <summary>The player has come as far as his tier goes: a series leads on.</summary>
public sealed class UILeagueUpMatchGuidePopup : UIPopupActivity
{
    const string NAME = "LeagueUpMatchGuidePopup";

    public UIRemainTime _remainTime = null!;
    public UISprite _leagueIcon = null!;

    /// <summary>Their texts have places for the tier, and for the matches of the series and the wins that it takes.</summary>
    public UILabelHelper _desc = null!, _winCondition = null!;
    public UIArcadeRewardContainer _rewards = null!;
    public SceneObject prize = null!;

    static LeagueUpManager Series => LeagueUpManager.Instance;

    public static void Show()
    {
        if (Series.series != null && !UIPopupManager.instance.IsShowPopup(NAME))
            UIPopupUtil.ShowPopup(NAME);
    }

    public override void OnCreate(Intent it)
    {
        if (Series.series is not { } row)
            return;

        _remainTime.Finished += QuorinsKitController.Instance.Restart;
        _remainTime.Set(Series.RemainTime);
        _leagueIcon.SetSprite(TierTable.Instance.GetTierData(Series.TARGET_DIVISION)?.TierImage);
        _desc.DoRefresh([StringTable.Instance.GetItem($"Tier_{Series.TARGET_DIVISION}"), row.EventScore]);
        _winCondition.DoRefresh([row.MatchCnt, row.RequiredWinCnt]);
        _rewards.Set(Series.Rewards);

        // Each tier pays once.
        prize.active = Series.Rewards.Any();
    }

    /// <summary>A series that ends while the player looks at it leaves nothing here that still holds.</summary>
    public override void OnClose() => _remainTime.Finished -= QuorinsKitController.Instance.Restart;

    /// <summary>Each match wants another boxer. Whoever has too few is led to where there are more.</summary>
    public void OnClick_Fight()
    {
        if (AccountDataManager.UserData?.CharacterIDList.Count < Series.series?.MatchCnt)
        {
            OnCancel();
            GameManager.Goto(GameSceneType.CharacterSelect);

            // He reads it there: the screen goes dark on the way.
            "FeedbackToast_MincharacterCntGuide".ShowToast(Toast.eBgColorType.Gray, Series.series.MatchCnt);
            return;
        }

        Series.Send_LeagueUpMatchUserData(score =>
        {
            OnCancel();
            GameManager.Goto(GameSceneType.LeagueUpMatchReady, new() { { LeagueUpManager.INTENT_KEY_GET_SCORE, score } });
        });
    }

    /// <summary>Not today.</summary>
    public void OnClick_League()
    {
        Series.SetSkipDate();
        OnCancel();
    }
}
