namespace Game.Features.Clans.Search;

/// <summary>A clan in a list. A touch opens its page.</summary>
public sealed class UIClanRecommendListItem : SceneComponent
{
    /// <summary>When it fought last.</summary>
    enum eRecentClanBattleType
    {
        LastPlayTime, LastPlayTimeOver, NowPlaying, Never,
    }

    static readonly Dictionary<eRecentClanBattleType, string> recentClanBattleTypes = new()
    {
        [eRecentClanBattleType.LastPlayTime] = "Scene_ClanInfo_TapSearchClan_ListItem_ClanBattleInfo_LastPlayTime",
        [eRecentClanBattleType.LastPlayTimeOver] = "Scene_ClanInfo_TapSearchClan_ListItem_ClanBattleInfo_LastPlayTime_Over",
        [eRecentClanBattleType.NowPlaying] = "Scene_ClanInfo_TapSearchClan_ListItem_ClanBattleInfo_NowPlaying",
        [eRecentClanBattleType.Never] = "Clan_Search_NeverFought",
    };

    ClanInfo? _clan;
    Action<ClanInfo>? _onClick;

    public UIResourceTexture clanMark = null!;
    public UILabel clanNameLabel = null!, clanDescLabel = null!;
    public UILabelHelper memberCountLabel = null!, lastDonationLevel = null!, recentClanBattleInfo = null!;

    /// <summary>Whoever asks is in at once; or the master decides, and does so right now.</summary>
    public SceneObject open = null!, asks = null!, waits = null!;

    public void SetClanInfo(ClanInfo clan, Action<ClanInfo> onClick)
    {
        (_clan, _onClick) = (clan, onClick);
        clanMark.textureAssetPath = ClanManager.ClanMarkPath + clan.SymbolMarkId;
        (clanNameLabel.text, clanDescLabel.text) = (clan.Name, clan.Notice);
        memberCountLabel.DoRefresh([clan.MemberCount, clan.Places]);
        lastDonationLevel.DoRefresh([ClanRewardTable.Instance.GetDonationLevel(clan.DonationPoint)]);
        recentClanBattleInfo.SetTextWithId(recentClanBattleTypes[TypeOf(clan)], [AgeOf(clan).ToString(1)]);
        RefreshCondition();
    }

    public void OnItemClick()
    {
        if (_clan != null)
            _onClick?.Invoke(_clan);
    }

    protected override void Enabled() => ClanManager.instance.OnWishesChanged += RefreshCondition;

    protected override void Disabled() => ClanManager.instance.OnWishesChanged -= RefreshCondition;

    void RefreshCondition()
    {
        var isAsked = _clan != null && ClanManager.instance.HasAsked(_clan.ClanIdx);
        (open.active, asks.active, waits.active) = (_clan is { AutoJoin: true }, _clan is { AutoJoin: false } && !isAsked, isAsked);
    }

    static double MostDays => Math.Floor((double)ConstantTable.Instance[ConstantsType.ClanRecommandInfo_OutOfRangeDay]);

    static TimeSpan AgeOf(ClanInfo clan) => CommonUtil.UTCNow - clan.Match_End_Data is var age && age.TotalDays < MostDays ? age : TimeSpan.FromDays(MostDays);

    static eRecentClanBattleType TypeOf(ClanInfo clan) => clan switch
    {
        { ClanMatchState: ClanMatchState.WAITING or ClanMatchState.MATCHING } => eRecentClanBattleType.NowPlaying,
        { Match_End_Data.Ticks: 0 } => eRecentClanBattleType.Never,
        _ when (CommonUtil.UTCNow - clan.Match_End_Data).TotalDays < MostDays => eRecentClanBattleType.LastPlayTime,
        _ => eRecentClanBattleType.LastPlayTimeOver,
    };
}
