namespace Game.Features.Clans.Search;

/// <summary>The best clans of all time. It is asked for once.</summary>
public sealed class UIClanRankTab : UITabActivity
{
    List<ClanInfo>? clanRankList;

    public UIRecyclingScrollView scrollView = null!;

    /// <summary>In place of an empty list.</summary>
    public SceneObject searchResultLabel = null!;

    public override void OnEnterPanel()
    {
        if (clanRankList != null)
            Fill();
        else
            ClanManager.RequestClanLeaderBoard(OnClanLeaderBoard);
    }

    public override void OnLeavePanel()
    {
    }

    public override void OnClose()
    {
    }

    void OnClanLeaderBoard(QuorinsResult result, List<ClanInfo>? clanList)
    {
        clanRankList = clanList;
        if (!isGone && sceneObject.isShown)
            Fill();
    }

    void Fill()
    {
        searchResultLabel.active = clanRankList!.Count == 0;
        scrollView.Initialization(clanRankList.Count, (item, index) =>
        {
            if (clanRankList.ElementAtOrDefault(index) is { } clan)
                item.GetComponent<UIClanRankListItem>()?.SetClanInfo(clan);
        });
    }
}

/// <summary>A clan with its place among all.</summary>
public sealed class UIClanRankListItem : SceneComponent
{
    ClanInfo? info;

    public UIResourceTexture clanMark = null!;
    public UILabel rankLabel = null!, clanNameLabel = null!, clanDescLabel = null!;

    /// <summary>The first three have medals.</summary>
    public UISprite rankMark = null!;
    public UILabel medalLabel = null!;
    public Color[] medals = [];

    /// <summary>Behind the player's own.</summary>
    public SceneObject? own;
    public UILabelHelper clanPointLabel = null!, memberCountLabel = null!;

    public void SetClanInfo(ClanInfo clan)
    {
        info = clan;
        clanMark.textureAssetPath = ClanManager.ClanMarkPath + clan.SymbolMarkId;
        rankLabel.text = medalLabel.text = clan.ClanRank > 0 ? $"{clan.ClanRank}" : "-";
        var hasMedal = clan.ClanRank >= 1 && clan.ClanRank <= medals.Length;
        (rankMark.sceneObject.active, rankLabel.sceneObject.active) = (hasMedal, !hasMedal);
        if (hasMedal)
            rankMark.color = medals[clan.ClanRank - 1];
        own?.active = ClanManager.instance.isMyClan(clan.ClanIdx);
        (clanNameLabel.text, clanDescLabel.text) = (clan.Name, clan.Notice);
        clanPointLabel.DoRefresh([clan.ClanPoint]);
        memberCountLabel.DoRefresh([clan.MemberCount, clan.Places]);
    }

    public void OnClanInfo()
    {
        if (info is { } clan)
            ClanService.GetClanMemberList(clan.ClanIdx, (_, members) =>
            {
                if (members != null)
                    UIClanInfoPopup.Show(clan, members);
            });
    }
}
