namespace Game.Features.Matches.Promoter;

/// <summary>The poster of the match that the promoter has arranged: both boxers face the public, and a film raises the purse.</summary>
public sealed class UIPromoterMatchPopup : UIPopupActivity
{
    public const string NAME = "PromoterMatchPopup";

    const string ScoringAudio = "Global_UI_Guage_Increase_Loop";

    /// <summary>How the boxers stand where the match asks for nothing else.</summary>
    const string PlayerPose = "TagMatchpose_01", OpponentPose = "TagMatchpose_02";

    /// <summary>Seconds in which the purse grows after a film.</summary>
    public float bonusScoringDuration = 2;

    public UILabel matchName = null!, condition = null!;
    public UILabelGradient playerName = null!, opponentName = null!;
    public UILabelHelper playerScore = null!, opponentScore = null!, playerPower = null!, opponentPower = null!;
    public UILeagueTopInfo playerTopInfo = null!, opponentTopInfo = null!;
    public SimpleRenderTexture playerTexture = null!, opponentTexture = null!;
    public UIArcadeRewardContainer reward = null!;
    public UIWebPicture paper = null!;
    public UIRemainTime remainTime = null!;
    public UICustomButton adButton = null!;
    public SceneObject fight = null!, changeBoxer = null!;

    /// <summary>In place of that button for whoever lacks the sponsor: he pays to get in.</summary>
    public UIPriceItem wildCard = null!;

    /// <summary>Plays when the film has helped.</summary>
    public SceneObject adEffect = null!;

    static PromoterMatchManager Promoter => PromoterMatchManager.instance;

    /// <param name="onOK">Begins the match.</param>
    public static Intent Create(OnClickAction onOK) => new() { { ON_OK, onOK } };

    public override void OnCreate(Intent it)
    {
        SetOnOK(it);
        if (Promoter is not { matchInfo: { } matchInfo, Row: { } matchData, OpponentData: { } opponent } || AccountDataManager.UserData is not { } player)
        {
            OnCancel();
            return;
        }

        matchName.SetTextWithId(matchData.Match_Name);
        paper.ShowPoster(matchData.PosterBG_Image);
        changeBoxer.active = UICharacterSelectPopup.HasChoice;
        ShowPlayer();
        ShowBoxer(opponent, opponentName, opponentScore, opponentPower, opponentTopInfo, opponentTexture, matchData.PoseClip_NPC.Length > 0 ? matchData.PoseClip_NPC : OpponentPose);
        GameItemService.OnGearExchanged += ShowPlayer;
        remainTime.Finished += OnMatchTimeExpired;
        remainTime.Set(matchInfo.MatchLimitTime);
        SetReward(PromoterMatchManager.GetBonusHandler());
        InitAd();
    }

    /// <summary>The purse grows before his eyes.</summary>
    public void OnAdReward() => Promoter.RequestAdBonus(() =>
    {
        if (isGone)
            return;

        adEffect.active = true;
        InitAd();
        UpdateBonus();
    });

    /// <summary>From here the way leads straight to the ring, and the boxer may have lent his gear to another.</summary>
    public void OnClickChangeBoxer() => UICharacterSelectPopup.Open(MatchType.PROMOTER, _ => ShowPlayer());

    /// <summary>However it ends: a restart closes no popups.</summary>
    protected override void Destroyed() => GameItemService.OnGearExchanged -= ShowPlayer;

    /// <summary>Each boxer has a sponsor of his own, so another one may have to pay.</summary>
    void ShowPlayer()
    {
        if (isGone || Promoter.Row is not { } row || AccountDataManager.UserData is not { } player)
            return;

        (fight.active, wildCard.sceneObject.active) = (Promoter.CheckPlayable(), !Promoter.CheckPlayable());
        wildCard.SetPrice(row.PassFee_Kind, row.PassFee_Value);
        if (fight.active)
            condition.SetTextWithId(row.Match_Desc1, row.EntryTerms_Value);
        else
            condition.text = $"{StringTable.Instance.GetItem("Popup_PromoterMatch_ForceEntry_Title")}\n{StringTable.Instance.GetItem("Popup_PromoterMatch_ForceEntry_Desc")}";
        ShowBoxer(player, playerName, playerScore, playerPower, playerTopInfo, playerTexture, row is { PosClip_PC: { Length: > 0 } pose } ? pose : PlayerPose);
    }

    static void ShowBoxer(BasePlayerData boxer, UILabelGradient name, UILabelHelper score, UILabelHelper power, UILeagueTopInfo topInfo, SimpleRenderTexture picture, string pose)
    {
        name.text = boxer.Name;
        name.ApplyNickNameStyle(boxer.ProfileNickNameIDX);
        score.DoRefresh([boxer.Level, boxer.LeaderScore]);
        power.DoRefresh([UIStatsPopup.GetUITotalValue(boxer.StatSystem, boxer.MainCharacterID)]);
        topInfo.Set(boxer.MemberIDX);
        picture.Attach(boxer, pose);
    }

    /// <summary>Whoever comes now is too late.</summary>
    void OnMatchTimeExpired() => OnCancel();

    /// <summary>After the film the button says that it has helped.</summary>
    void InitAd()
    {
        var hasHelped = PromoterMatchManager.GetBonusHandler() > 1;
        adButton.isEnabled = AdManager.instance.Offer(PromoterMatchManager.Film, Promoter.IsAdReady());
        adButton.sceneObject.active = adButton.isEnabled || hasHelped;
        adButton.SetDisableToastStringID("Ad_Alert_Disable_Applied");
    }

    void UpdateBonus()
    {
        SoundManager.PlayRollUp(ScoringAudio);
        Tweens.Float(1, PromoterMatchManager.GetBonusHandler(), bonusScoringDuration, SetReward).onComplete = () => SoundManager.StopRollUp(ScoringAudio);
    }

    void SetReward(float times)
    {
        if (!isGone)
            reward.Set(Promoter.GetReward(times));
    }
}
