namespace Game.Features.Matches.Promoter;

/// <summary>The bill of the promoter's match: who fights whom, for what, and until when. While he looks, it tells how far he is.</summary>
public sealed class UIPromoterMatch : SceneComponent
{
    /// <summary>One corner of the bill.</summary>
    public sealed class BillCorner : SceneComponent
    {
        public UISprite portrait = null!;
        public UILabel nameLabel = null!, levelLabel = null!;
        public SceneObject unknown = null!;

        /// <param name="boxer">Nobody yet: a question mark.</param>
        public void Show(BasePlayerData? boxer)
        {
            (portrait.sceneObject.active, unknown.active) = (boxer != null, boxer == null);
            nameLabel.text = boxer?.Name ?? Text("PromoterMatch_Nobody");
            levelLabel.text = boxer == null ? "" : Text("Scene_OpponentSearchPanel_Level", boxer.Level);
            if (boxer != null)
                portrait.SetPortrait(boxer);
        }
    }

    public BillCorner own = null!, other = null!;
    public UILabel title = null!, condition = null!, state = null!;
    public UIWebPicture poster = null!;

    /// <summary>The sponsor whom the match is for; a tick where none is asked for.</summary>
    public UISprite conditionIcon = null!;
    public UIArcadeRewardContainer reward = null!;
    public UIRemainTime remainTime = null!;
    public SceneObject searching = null!;
    public ProgressBar progress = null!;
    public UICustomButton targetButton = null!, toLeague = null!;

    static PromoterMatchManager Promoter => PromoterMatchManager.instance;

    protected override void Enabled()
    {
        remainTime.Finished += OnMatchLimitExpired;
        Promoter.StateChanged += Refresh;
        Promoter.OpponentChanged += Refresh;
        Refresh();
    }

    protected override void Disabled()
    {
        remainTime.Finished -= OnMatchLimitExpired;
        Promoter.StateChanged -= Refresh;
        Promoter.OpponentChanged -= Refresh;
    }

    public void Refresh()
    {
        if (Promoter.matchInfo is not { } match || Promoter.Row is not { } row)
            return;

        title.SetTextWithId(row.Match_Name);
        poster.ShowPoster(row.PosterBG_Image);
        own.Show(AccountDataManager.UserData);
        other.Show(Promoter.OpponentData);
        reward.Set(Promoter.GetReward(PromoterMatchManager.GetBonusHandler()));
        conditionIcon.SetSprite(VipTable.Instance.GetVipData(row.EntryTerms_Type)?.Icon ?? "check");
        condition.text = Text(row.Match_Desc1, row.EntryTerms_Value) + (Promoter.CheckPlayable() ? "" : " " + Text("PromoterMatch_OrFee", row.PassFee_Value));

        searching.active = match.State == MatchState.Search;
        progress.value = match.MatchScheduled ? match.MatchPlayCount / (float)match.MatchPlayTotalCount : 0;
        state.text = !PromoterMatchManager.IsOpen ? Text("FeedbackToast_ThisVersionUnable") : match.State switch
        {
            MatchState.Search => Text("PromoterMatch_Alarm", Promoter.GetLeftCount()),
            MatchState.Wait => Text("PromoterMatch_Rests"),
            _ => Text("PromoterMatch_Until"),
        };
        remainTime.sceneObject.active = match.State != MatchState.Search;
        remainTime.Set(Until(match));

        targetButton.sceneObject.active = Promoter.isPromoterComplete;
        targetButton.isEnabled = Promoter.OpponentData != null;
        toLeague.sceneObject.active = !Promoter.isPromoterComplete;
    }

    static DateTime Until(PromoterMatchInfo match) => match.State == MatchState.Wait ? match.RematchWaitTime : match.MatchLimitTime;

    /// <summary>Whoever comes now is too late, until the server tells of the next match.</summary>
    void OnMatchLimitExpired()
    {
        Refresh();
        if (Promoter.isPromoterComplete)
            targetButton.isEnabled = false;
    }

    /// <summary>The poster shows both boxers once more before the match. Until there is one it tells how far the promoter is.</summary>
    public void OnClickPosterImage()
    {
        if (!targetButton.sceneObject.active && Promoter.matchInfo is { } match)
            Toast.Create(match.State == MatchState.Search ? state.text! : $"{state.text} {CommonUtil.GetRemainTime(Until(match)).ToString(length: 2)}", Toast.eBgColorType.Gray).Show();
        else if (!targetButton.isEnabled)
            "Why_RingIsTaken".ShowToast();
        else if (DisableObjectManager.instance.CanOpen("PromoterMatch"))
            UIPopupUtil.ShowPopup(UIPromoterMatchPopup.NAME, UIPromoterMatchPopup.Create(OnClickPlay));
    }

    /// <summary>Whoever lacks the sponsor has read on the button what the ring costs him.</summary>
    void OnClickPlay()
    {
        if (Promoter.CheckPlayable())
            PromoterMatchFightMode.Enter();
        else
            OnClickForceEntry();
    }

    public void OnClickLeague() => GameManager.Goto(GameSceneType.LeaguePlayerSearch);

    void OnClickForceEntry() => ResourceShortage.CheckHardCurrency(Promoter.Row?.PassFee_Value ?? 0, PromoterMatchFightMode.Enter);

    static string Text(string key, params object?[] values) => StringTable.Instance.Format(key, values) ?? "";
}
