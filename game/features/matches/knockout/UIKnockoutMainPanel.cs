namespace Game.Features.Matches.Knockout;

/// <summary>The way into the knock-out: who was the best of last week, how long this one lasts, and the player's own run.</summary>
public sealed class UIKnockoutMainPanel : UIPanelActivity
{
    public UIRemainTime leftTime = null!;
    public UIKnockoutTopRankerInfo[] topRankerInfos = [];
    public UICustomButton knockoutButton = null!;
    public UIKnockoutMyRankingInfo myRankingInfo = null!;

    static KnockoutManager Run => KnockoutManager.instance;

    public override void OnEnter()
    {
        base.OnEnter();
        NotificationManager.KnockOut.SetSeen();
        topRankerInfos.SafeSetActives(false);
        knockoutButton.SetDisableToastStringID(KnockOutGameTable.IsRestDay(CommonUtil.UTCNow) ? UIKnockOutMatch.Rests : "FeedbackToast_ClosedContent");
        knockoutButton.isEnabled = false;
        leftTime.Set(Constants.NextWeekDateTime);
        myRankingInfo.rewards?.Set([]);
        Run.RequestPlayerInfo(OnPlayerInfo);
        Run.RequestTopRankerInfo(InitTopRankerInfo);
    }

    /// <summary>The camera of the stage comes to one of the three, from 1, or shows them all.</summary>
    public void OnTopRankerFxOn(string? place)
    {
        _ = int.TryParse(place, CultureInfo.InvariantCulture, out var shown);
        for (var i = 0; i < topRankerInfos.Length; i++)
            topRankerInfos[i].SetFx(i + 1 == shown);
    }

    /// <summary>The rules first, once a run.</summary>
    public void OnClickNextButton() => Run.SetChallenge(() => GameManager.Goto("KnockoutInfoMode"));

    public void OnClickShopButton() => GameManager.Goto("KnockoutShopMode");

    public void OnClickLeaderBoardButton() => UILeaderBoard.Open(UILeaderBoard.eTabID.KnockOut);

    public void OnClickRewards() => UIPopupUtil.ShowPopup(UIKnockoutInfoSeasonRewardPopup.NAME);

    void OnPlayerInfo()
    {
        if (isGone)
            return;

        if (Run.isPrevReward)
            Run.RequestPeriodReward(() => UIPopupUtil.ShowPopup(UIKnockoutPeriodRewardPopup.NAME));
        knockoutButton.isEnabled = Run.IsKnockoutButtonEnabled;
        QuorinsKitController.Instance.AskUnpressed(() => Run.UpdateRanking(() =>
        {
            if (!isGone)
                myRankingInfo.SetMyRankingInfo(Run.myRankingInfo);
        }));
    }

    void InitTopRankerInfo()
    {
        if (isGone)
            return;

        KnockoutTopRanker.current?.Init();
        for (var i = 0; i < topRankerInfos.Length; i++)
        {
            var (profile, data) = (Run.top3RankerProfileList?.ElementAtOrDefault(i), Run.top3RankerKnockoutDataList?.ElementAtOrDefault(i));
            topRankerInfos[i].sceneObject.active = profile != null && data != null;
            if (profile != null && data != null)
                topRankerInfos[i].SetInfo(profile, data, KnockoutManager.IndexToLikeFlag(i), RefreshTopRankerInfo);
        }
        OnTopRankerFxOn(null);
        RefreshTopRankerInfo();
    }

    void RefreshTopRankerInfo()
    {
        for (var i = 0; i < topRankerInfos.Length; i++)
            topRankerInfos[i].Refresh(Run.LikeFlag, Run.top3RankerKnockoutInfoList?.ElementAtOrDefault(i));
    }
}

/// <summary>One of the three best: who he is, and how many like him.</summary>
public sealed class UIKnockoutTopRankerInfo : SceneComponent
{
    long memberIdx;
    int likeFlag;
    Action? refreshAll;

    public UIProfileIcon profileImage = null!;
    public UISprite flag = null!;
    public UILabelGradient userName = null!;
    public UILabel score = null!, likeCount = null!;
    public UICustomButton likeButton = null!;

    /// <summary>The player likes him; and the camera is with him.</summary>
    public SceneObject liked = null!, fxSelected = null!;

    public void SetInfo(MatchUserProfile profile, KnockOutRankingInfo data, int flagOfPlace, Action refresh)
    {
        (memberIdx, likeFlag, refreshAll) = (profile.MemberIdx, flagOfPlace, refresh);
        profileImage.Set(profile.ProfileImgUrl, profile.MemberIdx, profile.FrameID);
        flag.SetFlagImage(profile.Country);
        userName.text = profile.UserName ?? "";
        userName.ApplyNickNameStyle(profile.NickID);
        score.text = $"{data.SCORE:N0}";
    }

    public void Refresh(int likes, KnockOutRankerInfo? info)
    {
        liked.active = (likes & likeFlag) != 0;
        likeButton.isEnabled = likes == 0;
        likeCount.text = $"{info?.like_cnt ?? 0:N0}";
    }

    public void SetFx(bool isOn) => fxSelected.active = isOn;

    public void OnClickLikeButton() => KnockoutManager.instance.RequestRankerLike(likeFlag, () => refreshAll?.Invoke());

    public void OnClickProfileButton() => UIPanelManager.ShowKnockoutRankerPanel(memberIdx);
}
