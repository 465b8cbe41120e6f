namespace Game.Features.Clans.Battle;

/// <summary>The best clans of the season, with the player's own below.</summary>
public sealed class UIClanBattleInfoPanel_SeasonRanking : SceneComponent
{
    const string _rewardInfoPopupPath = UIClanBattleSeasonRankingRewardInfoPopup.NAME;

    List<ClanMatchClanRankInfo> _seasonRankingInfoList = [];
    ClanMatchClanRankInfo? _seasonRankingMyInfo;

    public UIRecyclingScrollView scrollView = null!;
    public UIClanBattleInfo_SeasonRankListlItem myClan = null!;
    public SceneObject noRecord = null!;

    public void Set(IReadOnlyList<ClanMatchClanRankInfo>? list, ClanMatchClanRankInfo? own)
    {
        (_seasonRankingInfoList, _seasonRankingMyInfo) = ([.. (list ?? []).OrderByDescending(clan => clan.score)], own);
        (noRecord.active, myClan.sceneObject.active) = (list is { Count: 0 }, own != null);
        if (own != null)
            myClan.Set(own, isOwn: true);
        scrollView.Initialization(_seasonRankingInfoList.Count, (entry, index) =>
        {
            if (_seasonRankingInfoList.ElementAtOrDefault(index) is { } clan)
                entry.GetComponent<UIClanBattleInfo_SeasonRankListlItem>()?.Set(clan, clan.clan_idx == _seasonRankingMyInfo?.clan_idx);
        });
    }

    public void OnClickTip() => UIPopupUtil.ShowPopup(_rewardInfoPopupPath);
}

public sealed class UIClanBattleInfo_SeasonRankListlItem : SceneComponent
{
    ClanMatchClanRankInfo? _clan;

    /// <summary>The first three have medals.</summary>
    public UISprite rankMark = null!;
    public UILabel medalLabel = null!;
    public Color[] medals = [];
    public UILabel rankNumber = null!, nameLabel = null!, score = null!, notice = null!;
    public UIResourceTexture mark = null!;
    public SceneObject own = null!;

    public void Set(ClanMatchClanRankInfo clan, bool isOwn)
    {
        _clan = clan;
        rankNumber.text = medalLabel.text = clan.Rank > 0 ? $"{clan.Rank}" : "-";
        rankNumber.sceneObject.active = !rankMark.SetMedal(medals, clan.Rank);
        nameLabel.text = clan.clan_name;
        score.text = $"{clan.score:N0}";
        notice.text = clan.notice;
        own.active = isOwn;
        mark.textureAssetPath = ClanManager.ClanMarkPath + clan.symbol_mark_id;
    }

    public void OnClickButton() => UIPopupUtil.ShowPopup(UIClanInfoPopup.NAME, new() { { UIClanInfoPopup.CLAN_MATCH_RANK_INFO, _clan } });
}
