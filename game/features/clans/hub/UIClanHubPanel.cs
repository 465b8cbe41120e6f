namespace Game.Features.Clans.Hub;

/// <summary>The home of the clan: the ways to all that it does, and whom it honours today.</summary>
public sealed class UIClanHubPanel : UIPanelActivity
{
    const string seasonRankingResultPopupPath = UIClanBattleSeasonRankingResultPopup.NAME;

    ClanHubAwardsSceneController? sceneController;

    public UILabel clanName = null!, clanNotice = null!;
    public UIResourceTexture clanMark = null!;
    public UILabelHelper memberCount = null!;
    public UIClanBoxes boxes = null!;

    /// <summary>Who was there today. Whoever comes says so, and is thanked once enough have come.</summary>
    public UILabelHelper visitors = null!, stampWords = null!;
    public UICustomButton stamp = null!;

    /// <summary>Under the one who is shown: who he is, what for, and how much.</summary>
    public SceneObject plate = null!;
    public UILabelGradient rankerName = null!;
    public UILabelHelper rankerKind = null!, rankerPoints = null!;
    public UIProfileIcon rankerPicture = null!;

    /// <summary>All who are honoured, in the order of <see cref="eClanHubRanker"/>: the hall does not present them at every visit.</summary>
    public UIProfileIcon[] rankerThumnail = [];

    static ClanManager Clans => ClanManager.instance;

    public override void OnEnter()
    {
        base.OnEnter();
        plate.active = false;
        Refresh();
        GameManager.onSceneChangeEnd += OnSceneChangeEnd;
        Clans.OnNews += LookAgain;
        ShowSeason();
        Look();
    }

    public override void OnExit()
    {
        GameManager.onSceneChangeEnd -= OnSceneChangeEnd;
        Clans.OnNews -= LookAgain;
        sceneController.OrNull()?.OnPlaySequencerCallback -= OnSetPlayerInfo;
        sceneController = null;
        base.OnExit();
    }

    // The server says first whether the player is still in this clan.

    public void OnClickClanInfoModeButton() => Open(GameSceneType.ClanInfoMode, isJustCheck: false);

    public void OnClickClanGrowthModeButton() => Open(GameSceneType.ClanGrowthMode, isJustCheck: true);

    public void OnClickClanShopButton() => Open(GameSceneType.ClanShopMode, isJustCheck: true);

    public void OnClickClanBattle() => Clans.EnterBattle();

    public void OnClickHelp() => UIPopupUtil.ShowHelpPopup(HelpPopupType.Clan);

    public void OnClickStampHelp() => UIPopupUtil.ShowHelpPopup(HelpPopupType.ClanAttendRewardHelp);

    public override void Refresh()
    {
        if (Clans.clanInfo is not { } clan)
            return;
        (clanName.text, clanNotice.text, clanMark.textureAssetPath) = (clan.Name, clan.Notice, ClanManager.ClanMarkPath + clan.SymbolMarkId);
        memberCount.DoRefresh([clan.MemberCount, clan.Places]);
        boxes.Show(0);
        RefreshStamp();
        SetRankerThumnails();
        SceneObject.FindFirst<ClanHallDresser>()?.Dress();
        ClanHubBuildingSceneController.RefreshAll();
        UIClanNotificationIcon.Refresh();
    }

    /// <summary>What waits for the player, too; and whoever passes on his way into the next battle reads how the last one ended.</summary>
    void Look() => Clans.GetMyClanInfo(Clans.ClanIdx, (_, _, _, _, _, _) =>
    {
        if (isGone || !sceneObject.isShown)
            return;
        Refresh();
        Clans.SendClanMatchReward();
    }, isJustCheck: false);

    void LookAgain() => QuorinsKitController.Instance.AskUnpressed(Look);

    public void OnClickStamp()
    {
        if (Clans.HasAttended)
            Clans.RecvRewardClanStamp(RefreshStamp);
        else
            Clans.AttendClanStamp(RefreshStamp);
    }

    void RefreshStamp()
    {
        if (isGone || Clans.clanStampInfo is not { } info)
            return;
        var (table, come) = (ClanAttendRewardTable.Instance, info.AttendMemberCount);
        var next = table.GetNextPerson(info.ClanLevel, come);
        visitors.SetTextWithId(next == 0 || info.IsRecvReward ? "Clan_Stamp_Here" : table.GetReward(info.ClanLevel, come) == null ? "Clan_Stamp_Next" : "Clan_Stamp_More",
            [come, next, table.GetReward(info.ClanLevel, next)?.VALUE]);
        stampWords.SetTextWithId(Clans.HasAttended ? "Shop_Card_Take" : "Clan_Stamp_Come");
        stamp.isEnabled = !Clans.HasAttended || Clans.StampReward != null;
        stamp.SetDisableToastStringID(info.IsRecvReward ? "Why_ComesTomorrow" : "Why_StampedToday");
    }

    void SetRankerThumnails()
    {
        foreach (var (ranker, picture) in rankerThumnail.Index())
        {
            var who = Clans.ClanHubRankers.GetValueOrDefault((eClanHubRanker)ranker);
            picture.Set(who?.ProfileImgUrl, who?.MemberIdx ?? 0, who?.FrameID ?? 0);
        }
    }

    static void Open(GameSceneType currentGameSceneType, bool isJustCheck) =>
        Clans.GetMyClanInfo(Clans.ClanIdx, (_, _, _, _, _, _) => GameManager.Goto(currentGameSceneType), isJustCheck);

    /// <summary>The last season of battles is over: the player reads it once, and that pays him.</summary>
    static void ShowSeason()
    {
        if (Clans.ClanSeasonRewardItems is not { Count: > 0 })
            return;

        ClanService.TakeSeasonReward();
        UIPopupUtil.ShowPopup(seasonRankingResultPopupPath);
    }

    /// <summary>The hall where gifts are shown has no honours.</summary>
    void OnSceneChangeEnd(GameSceneData scene)
    {
        if (sceneController != null || SceneObject.FindFirst<ClanHubAwardsSceneController>() is not { } controller)
            return;
        sceneController = controller;
        controller.OnPlaySequencerCallback += OnSetPlayerInfo;
        controller.StartPlay();
    }

    void OnSetPlayerInfo(eClanHubRanker ranker)
    {
        var who = Clans.ClanHubRankers.GetValueOrDefault(ranker);
        plate.active = true;
        rankerName.text = who?.UserName ?? StringTable.Instance.GetItem("Clan_Hub_Nobody");
        rankerName.ApplyNickNameStyle(who?.NickID ?? 0);
        rankerPicture.Set(who?.ProfileImgUrl, who?.MemberIdx ?? 0, who?.FrameID ?? 0);
        rankerKind.SetTextWithId($"Clan_Hub_{ranker}");
        rankerPoints.SetTextWithId(who == null ? "Clan_Hub_Nobody_Points" : $"Clan_Hub_{ranker}_Points",
            [ranker switch { eClanHubRanker.Donation => who?.Donation_point, eClanHubRanker.BattleMVP => who?.Battlepoint, _ => who?.Starpoint }]);
    }
}
