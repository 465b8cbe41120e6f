namespace Game.Features.Clans.Battle;

/// <summary>The clan in the season of battles: who won most points, how its battles ended, and where it stands among others.</summary>
public sealed class UIClanBattleInfoPanel : UIPanelActivity
{
    public enum eCategory
    {
        ClanMember, BattleLog, SeasonRanking,
    }

    /// <summary>The page that it opens on.</summary>
    public static readonly IntentKey<eCategory> INTENT_ACTIVE_TAB = new("ActiveTab");

    const string CLAN_HUB_PRODUCTION_MASTER_TITLE_ID = "Scene_ClanHub_Production_Master_Title",
        CLAN_BATTLE_SEASON_RANK_TOP_CLAN_ID = "Scene_ClanBattleInfo_ClanBattleSeasonRank_TopClanName";

    eCategory _currentTabID;

    /// <summary>Whose profile the player comes back from; 0 once the list has shown him.</summary>
    long _restoreMemberIndex;

    /// <summary>In the order of <see cref="eCategory"/>.</summary>
    public UITabButton[] _tabs = [];
    public UIClanBattleInfoPanel_ClanMember members = null!;
    public UIClanBattleInfoPanel_BattleLog battles = null!;
    public UIClanBattleInfoPanel_SeasonRanking ranking = null!;
    public UILabelHelper title = null!, about = null!;

    /// <summary>Until the season ends.</summary>
    public UIRemainTime season = null!;

    /// <summary>Who leads the clan, or the best clan of all, stands beside the list.</summary>
    public ClanBattleInfoSceneController stage = null!;
    public SceneObject _clanMasterInfoObject = null!;
    public UIProfileIcon _masterThumnail = null!;
    public UILabelGradient _masterName = null!;
    public UILabelHelper _clanName = null!;

    static ClanManager Clans => ClanManager.instance;

    static string _topRankingClanName => Clans.ClanMatchClanRankList?.FirstOrDefault()?.clan_name ?? "";

    public override void HandleContext(Intent it)
    {
        if (it.Contains(INTENT_ACTIVE_TAB))
            _currentTabID = it.Get(INTENT_ACTIVE_TAB);
        _restoreMemberIndex = it.Get(UIProfilePanel.RESTORE_MEMBER_IDX);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        foreach (var (place, tab) in _tabs.Index())
            tab.onTrigger = _ => OnClickTabButton((eCategory)place);
        title.DoRefresh([Clans.ClanBattleSeasonNumber]);
        about.DoRefresh([StringTable.Instance.GetItem(Clans.LeadsClan ? "Clan_Battle_Info_Ask" : "Clan_Battle_Info_Look")]);
        season.Set(Clans.ClanBattleSeasonEndDate);
        Look();
        ClanService.RequestClanMatchBattleLog(Clans.ClanIdx, _ => Look());
        ClanService.RequestClanMatchClanRanking(Clans.ClanIdx, _ => Look());
        if (!Clans.isExistClanMasterinRankers)
            ClanService.RequestClanHubRanker(Clans.ClanIdx, _ => Look());
    }

    public override void OnExit()
    {
        stage.Leave();
        base.OnExit();
    }

    public override IBackup Backup() => new BackupData(_currentTabID);

    public override void Restore(IBackup? backup)
    {
        if (backup is BackupData data)
            OnClickTabButton(data.tabID);
        UIClanBattleRecordPopup.ShowAfterReplay(isCurrent: false);
    }

    public void OnClickDuel() => UIClanWarPanel.Open();

    void Look()
    {
        if (isGone || !sceneObject.isShown)
            return;
        members.Set(Clans.clanMemberList, _restoreMemberIndex);
        _restoreMemberIndex = 0;
        battles.Set(Clans.ClanMatchBattleInfoList);
        ranking.Set(Clans.ClanMatchClanRankList, Clans.ClanMatchMyRankInfo);
        stage.Init(Clans.ClanHubRankers.GetValueOrDefault(eClanHubRanker.Master), Clans.TopRankingClanMasterProfile);
        OnClickTabButton(_currentTabID);
    }

    void OnClickTabButton(eCategory tab)
    {
        _currentTabID = tab;
        foreach (var (place, button) in _tabs.Index())
            button.isChecked = place == (int)tab;
        (members.sceneObject.active, battles.sceneObject.active, ranking.sceneObject.active) = (tab == eCategory.ClanMember, tab == eCategory.BattleLog, tab == eCategory.SeasonRanking);
        stage.SetShowCharacter(tab == eCategory.SeasonRanking ? ClanBattleInfoSceneController.eSHOW_CHARACTER_TYPE.AllClanMaster : ClanBattleInfoSceneController.eSHOW_CHARACTER_TYPE.MyClanMaster);
        if (tab != eCategory.SeasonRanking && Clans.ClanHubRankers.GetValueOrDefault(eClanHubRanker.Master) is { } own)
            SetClanMasterInfo(own.FrameID, own.NickID, own.ProfileImgUrl, own.MemberIdx, own.UserName ?? "", CLAN_HUB_PRODUCTION_MASTER_TITLE_ID, "");
        else if (tab == eCategory.SeasonRanking && Clans.TopRankingClanMasterProfile?.userprofiledata is { } best)
            SetClanMasterInfo(best.Frame_ID, best.Nick_ID, best.thumbnailURL, best.MemberIdx, best.userName ?? "", CLAN_BATTLE_SEASON_RANK_TOP_CLAN_ID,
                _topRankingClanName);
        else
            _clanMasterInfoObject.active = false;
    }

    void SetClanMasterInfo(int frameID, int nickID, string? thumbnailURL, long memberIndex, string name, string titleID, string topClanName)
    {
        _clanMasterInfoObject.active = true;
        _masterThumnail.Set(thumbnailURL, memberIndex, frameID);
        _masterName.text = name;
        _masterName.ApplyNickNameStyle(nickID);
        _clanName.SetTextWithId(titleID, [topClanName]);
    }

    sealed record BackupData(eCategory tabID) : IBackup;
}

/// <summary>Lets whoever leads a clan stand where the player's boxer usually does.</summary>
public sealed class ClanBattleInfoSceneController : SceneComponent
{
    public enum eSHOW_CHARACTER_TYPE
    {
        MyClanMaster, AllClanMaster,
    }

    const string DEFAULT_ANIMATION_NAME = "PromoterMatch_idle01";

    readonly Dictionary<eSHOW_CHARACTER_TYPE, BasePlayerData?> _profiles = [];
    long _currentProfile;

    public void Init(MatchUserProfileHub? myClanMaster, UserProfileData? topClanMaster)
    {
        topClanMaster?.GetGearItem();
        _profiles[eSHOW_CHARACTER_TYPE.MyClanMaster] = myClanMaster == null ? null : new BasePlayerDataBuilder(myClanMaster).Build();
        _profiles[eSHOW_CHARACTER_TYPE.AllClanMaster] = topClanMaster == null ? null : new BasePlayerDataBuilder(topClanMaster).Build();
    }

    public void SetShowCharacter(eSHOW_CHARACTER_TYPE type)
    {
        var master = _profiles.GetValueOrDefault(type);
        if (master == null || master.MemberIDX == GameService.memberIdx)
            Leave();
        else if (master.MemberIDX != _currentProfile)
        {
            _currentProfile = master.MemberIDX;
            GuestBoxer.Show(master, DEFAULT_ANIMATION_NAME);
        }
    }

    public void Leave()
    {
        _currentProfile = 0;
        GuestBoxer.Leave();
    }
}
