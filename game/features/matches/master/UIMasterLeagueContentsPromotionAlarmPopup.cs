namespace Game.Features.Matches.Master;

/// <summary>Once a day for who only watches: the five whom all hunt, and what there is to see or to vote.</summary>
public sealed class UIMasterLeagueContentsPromotionAlarmPopup : UIPopupActivity
{
    /// <summary>Each has texts of its own.</summary>
    enum eStateToIndex { PreliminaryReady, PreliminaryProgress, FinalsReady, FinalsProgress }

    public static readonly IntentKey<eMasterLeagueState> MasterLeagueState = new();
    public static readonly IntentKey<List<MatchUserProfileHub>> RankerList = new();
    public static readonly IntentKey<DateTime> DATE_TIME = new("DateTime");

    public const string NAME = "MasterLeagueContentsPromotionAlarmPopup";

    const string Texts = "Popup_MasterLeagueContentsPromotion_";

    static readonly string[] _subTitleKeyArray = [$"{Texts}SubTitle_TryoutReady", $"{Texts}SubTitle_TryoutProgress", $"{Texts}SubTitle_finalsReady", $"{Texts}SubTitle_finalsProgress"];
    static readonly string[] _progressGuideKeyArray =
        [$"{Texts}ProgressGuide_TryoutReady", $"{Texts}ProgressGuide_TryoutProgress", $"{Texts}ProgressGuide_finalsReady", $"{Texts}ProgressGuide_finalsProgress"];
    static readonly string[] _timeGuideKeyArray =
        [$"{Texts}Remainingtime_TryoutStartGuide", $"{Texts}Remainingtime_TryoutEndGuide", $"{Texts}Remainingtime_finalsStartGuide", $"{Texts}Remainingtime_finalsEndGuide"];

    public UILabel _subTitle = null!, _progressGuide = null!, _timeGuide = null!;
    public UIRemainTime _remainingTime = null!;
    public UITexture _mainTexture = null!;
    public UILabelGradient[] _userNames = [];

    public override void OnCreate(Intent it)
    {
        var (leagueState, profileList) = (it.Get(MasterLeagueState), it.Get(RankerList) ?? []);
        if (profileList.Count == 0 || leagueState < eMasterLeagueState.PRELIMINARY_READY)
        {
            OnCancel();
            return;
        }

        SetDescription((eStateToIndex)(leagueState - eMasterLeagueState.PRELIMINARY_READY), it.Get(DATE_TIME));
        SetUserInfo([]);
        MasterLeagueScreenshotManager.instance.StartScreenshot(leagueState >= eMasterLeagueState.FINAL_READY ? MasterLeagueScreenshotManager.eContentsType.Promotion_Final
            : MasterLeagueScreenshotManager.eContentsType.Promotion_Preliminary, profileList, picture =>
        {
            if (isGone)
                return;

            _mainTexture.mainTexture = picture;
            SetUserInfo(profileList);
        });
    }

    public void OnGotoHubScene()
    {
        OnCancel();
        MasterLeagueManager.instance.SendMasterLeagueHub(() => GameManager.Goto(GameSceneType.MasterLeagueHub));
    }

    void SetDescription(eStateToIndex state, DateTime end)
    {
        var round = MasterLeagueManager.instance.CurrentPreliminaryRound;
        _subTitle.SetTextWithId(_subTitleKeyArray[(int)state], [round]);
        _progressGuide.SetTextWithId(_progressGuideKeyArray[(int)state], [round]);
        _timeGuide.SetTextWithId(_timeGuideKeyArray[(int)state]);
        _remainingTime.Set(end);
    }

    void SetUserInfo(List<MatchUserProfileHub> profiles)
    {
        for (var i = 0; i < _userNames.Length; i++)
        {
            _userNames[i].text = profiles.ElementAtOrDefault(i)?.UserName ?? "";
            _userNames[i].ApplyNickNameStyle(profiles.ElementAtOrDefault(i)?.NickID ?? -1);
        }
    }
}
