namespace Game.Features.Clans.Growth;

/// <summary>The clans that give most in this season, and how long it lasts. The board is asked for once a visit.</summary>
public sealed class UIClanSeasonRankTab : SceneComponent
{
    List<ClanInfo>? clanRankList;

    public UIRecyclingScrollView scrollView = null!;

    /// <summary>In place of an empty list.</summary>
    public SceneObject searchResultLabel = null!;

    /// <summary>The poster of the season.</summary>
    public UITexture background = null!;
    public UILabelHelper labelSeason = null!;
    public UIRemainTime labelTimer = null!;

    public void Init()
    {
        background.DownloadTexture(ClanManager.instance.BannerURL, null);
        labelSeason.DoRefresh([ClanManager.instance.ClanSeasonID + 1]);
        if (GameCustomTable.Instance.GetScheduleRemainTime(CommonUtil.UTCNow, eScheduleType.ClanSeason, out var seconds))
            labelTimer.Set(CommonUtil.UTCNow.AddSeconds(seconds));
        if (clanRankList == null)
            ClanManager.RequestClanSeasonLeaderBoard(OnClanSeasonRankList);
        else
            Fill();
    }

    void OnClanSeasonRankList(QuorinsResult result, List<ClanInfo>? clanList)
    {
        clanRankList = clanList;
        if (!isGone && sceneObject.isShown)
            Fill();
    }

    /// <summary>Whoever comes back may have given something meanwhile.</summary>
    protected override void Disabled() => clanRankList = null;

    void Fill() => UIClanRankListItem.Fill(scrollView, clanRankList!, searchResultLabel);
}
