namespace Game.Features.Clans.Battle;

/// <summary>
/// The weekly league of the duels: the clans of the own division, who won most for the own one, and the best of all. Or how the last week
/// ended, with those who led the best clans.
/// </summary>
public sealed class UIClanRankingPopup : UIPopupActivity
{
    enum eTab
    {
        Clans, Members, Best, Duels,
    }

    public const string NAME = "ClanRankingPopup";

    public static readonly IntentKey<List<ClanRankingItem>> RANKING_LIST = new();
    public static readonly IntentKey<ClanDivisionInfo> DIVISION_INFO = new();
    public static readonly IntentKey<List<ClanWinPointRankingItem>> INNER_RANKING_LIST = new();
    public static readonly IntentKey<List<RewardItem>> REWARD_LIST = new();
    public static readonly IntentKey<bool> IS_AWARD_MODE = new();

    /// <summary>The list on which it opens again, after a look at somebody's profile.</summary>
    static readonly IntentKey<eTab> OPEN_TAB = new();

    /// <summary>Whose profile that was: there the player finds the list again.</summary>
    static readonly IntentKey<long> SEEN = new();

    List<ClanRankingItem> _clans = [];
    List<ClanWinPointRankingItem> _members = [];
    List<ClanTopRankingItem> _best = [];

    /// <summary>In the order of the lists.</summary>
    public UITabButton[] tabs = [];
    public UIRecyclingScrollView scrollView = null!;

    /// <summary>At the right: where clan and player stand, or the winners of the last week.</summary>
    public SceneObject info = null!;
    public UILeagueAwards awards = null!;
    public UILabelHelper division = null!, place = null!, ownPlace = null!, lastDuels = null!;

    public UILabelHelper last = null!;

    /// <summary>What the last week brought the player, and for how many points.</summary>
    public SceneObject paid = null!;
    public UILabelHelper caption = null!;
    public UIArcadeRewardContainer rewards = null!;
    public UIRemainTime left = null!;
    public UICustomButton lastWeek = null!, duels = null!;

    static ClanManager Clans => ClanManager.instance;

    public override void OnCreate(Intent it)
    {
        var isLast = it.Get(IS_AWARD_MODE);
        _clans = it.Get(RANKING_LIST) ?? Clans.clanRankingList;
        _members = it.Get(INNER_RANKING_LIST) ?? Clans.clanWinPointRankingList;
        _best = [.. Clans.clanDivisionTopRankingList.OrderByDescending(grade => grade.Key).SelectMany(grade => grade.Value)];
        foreach (var (tab, button) in tabs.Index())
            button.onTrigger = _ => Show((eTab)tab);
        tabs[(int)eTab.Best].sceneObject.active = !isLast;
        (info.active, awards.sceneObject.active) = (!isLast, isLast);
        if (isLast)
            awards.Init(Clans.AwardList.OrderBy(award => Clans.GetRank(award.MemberIdx, isPrevRank: true))
                .Select(award => (Clans.GetPrevRankingItem(award.MemberIdx)?.Name ?? "", 0, (LeagueAwardData?)award)));

        var grade = (it.Get(DIVISION_INFO) ?? Clans.clanDivisionInfo)?.Division ?? 1;
        division.DoRefresh([grade]);
        last.sceneObject.active = isLast;
        last.DoRefresh([grade]);
        var ownPoints = _members.Find(member => Clans.isMe(member.MemberIdx))?.Score ?? 0;
        rewards.Set(it.Get(REWARD_LIST));
        rewards.Play();
        paid.active = rewards.Count > 0;

        // Whoever has left the clan since then stands in its list no more.
        caption.sceneObject.active = ownPoints > 0;
        caption.DoRefresh([ownPoints]);
        place.DoRefresh([Clans.divisionRank, Clans.clanDivisionInfo?.Score ?? 0]);
        ownPlace.DoRefresh([Clans.myPointRank, ownPoints]);
        lastDuels.sceneObject.active = Clans.clanWarLogList.Count > 0;
        lastDuels.DoRefresh([Clans.clanWarLogList.Count(log => log.Result == 1), Clans.clanWarLogList.Count]);
        left.Set(CommonUtil.UTCNow + ClanManager.NextRankingRemainTime);
        (lastWeek.isEnabled, duels.isEnabled) = (Clans.HasLastWeek, Clans.clanWarLogList.Count > 0);
        Show(it.Get(OPEN_TAB));
        if (it.Get(OPEN_TAB) == eTab.Members && it.Get(SEEN) is > 0 and var seen)
            scrollView.MoveTo(Math.Max(0, _members.FindIndex(member => member.MemberIdx == seen) - 2));
    }

    public override void OnClose() => left.Reset();

    /// <summary>The newest first.</summary>
    public void OnClickDuels() => Show(eTab.Duels);

    public void OnClickLastWeek() => Clans.ShowLastWeekPopupInfo();

    public void OnClickHelp() => UILeagueHelpPopup.ShowOfClans();

    /// <summary>The player goes on to somebody's profile.</summary>
    public void OnLookAt(long member) => intentData.Add(SEEN, member);

    void Show(eTab tab)
    {
        intentData.Add(OPEN_TAB, tab);
        foreach (var (place, button) in tabs.Index())
            button.isChecked = place == (int)tab;
        var count = tab switch { eTab.Clans => _clans.Count, eTab.Members => _members.Count, eTab.Duels => Clans.clanWarLogList.Count, _ => _best.Count };
        scrollView.Initialization(count, (entry, index) =>
        {
            if (index >= count || entry.GetComponent<UIClanLeagueRow>() is not { } row)
                return;
            if (tab == eTab.Members)
                row.Set(index + 1, _members[index]);
            else if (tab == eTab.Clans)
                row.Set(index + 1, _clans[index]);
            else if (tab == eTab.Duels)
                row.Set(Clans.clanWarLogList[^(index + 1)]);
            else
                row.Set(_best[index]);
        });
        scrollView.ResetPosition();
    }
}

/// <summary>A clan or a member in the league.</summary>
public sealed class UIClanLeagueRow : SceneComponent
{
    string _clan = "";
    long _member;

    public UILabel rankNumber = null!, score = null!;
    public UILabelGradient nameLabel = null!;
    public UILabelHelper about = null!;
    public UIResourceTexture mark = null!;
    public UIProfileIcon face = null!;
    public SceneObject own = null!, Picture = null!;

    public void Set(int rank, ClanRankingItem clan)
    {
        Set(rank, clan.Name, clan.SymbolMarkId, clan.Score, ClanManager.instance.isMyClan(clan.ClanIdx));
        about.SetTextWithId(clan.WinCount + clan.LoseCount + clan.DrawCount > 0 ? "Clan_League_Duels" : "Clan_League_Members", [clan.WinCount, clan.LoseCount, clan.DrawCount, clan.MemberCount]);
    }

    /// <summary>With how it has moved since yesterday.</summary>
    public void Set(ClanTopRankingItem clan)
    {
        Set(clan.TodayRank, clan.Name, clan.SymbolMarkId, clan.Score, ClanManager.instance.isMyClan(clan.ClanIdx));
        var steps = clan.YesterdayRank - clan.TodayRank;
        about.SetTextWithId(steps > 0 ? "Clan_League_Up" : steps < 0 ? "Clan_League_Down" : "Clan_League_Division", [clan.Division, Math.Abs(steps)]);
    }

    /// <summary>A duel that is over.</summary>
    public void Set(ClanWarLogInfo duel)
    {
        Set(0, duel.Name, duel.SymbolMarkId, 0, isOwn: false);
        (rankNumber.text, score.text) = ("", $"{duel.MyScore} : {duel.EnemyScore}");
        about.SetTextWithId($"Clan_League_Duel_{duel.Result}", [(CommonUtil.UTCNow - duel.EndDate).ToString(1), duel.Introduction]);
    }

    public void Set(int rank, ClanWinPointRankingItem member)
    {
        Set(rank, member.Name, null, member.Score, ClanManager.instance.isMe(member.MemberIdx));
        _member = member.MemberIdx;
        nameLabel.ApplyNickNameStyle(member.NickID);
        face.Set(member.ProfileImgUrl, member.MemberIdx, member.FrameID);
        about.SetTextWithId("Clan_League_Gave", [member.PrivateExp]);
    }

    public void OnClickRow()
    {
        if (_member == 0)
        {
            UIClanInfoPopup.Show(_clan);
            return;
        }

        sceneObject.GetAbove<UIClanRankingPopup>()?.OnLookAt(_member);
        UIPanelManager.ShowProfilePanel(_member);
    }

    void Set(int rank, string who, string? markId, long points, bool isOwn)
    {
        (_clan, _member) = (who, 0);
        rankNumber.text = $"{rank}";
        nameLabel.text = who;
        nameLabel.ApplyNickNameStyle(0);
        score.text = $"{points:N0}";
        own.active = isOwn;
        (mark.sceneObject.active, Picture.active) = (markId != null, markId == null);
        if (markId != null)
            mark.textureAssetPath = ClanManager.ClanMarkPath + markId;
    }
}
