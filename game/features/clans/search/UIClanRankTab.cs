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

    void OnClanLeaderBoard(QuorinsResult result, List<ClanInfo>? clanList)
    {
        clanRankList = clanList;
        if (!isGone && sceneObject.isShown)
            Fill();
    }

    void Fill() => UIClanRankListItem.Fill(scrollView, clanRankList!, searchResultLabel);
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

    /// <param name="nothing">Shows in place of an empty list.</param>
    public static void Fill(UIRecyclingScrollView scrollView, List<ClanInfo> clans, SceneObject nothing)
    {
        nothing.active = clans.Count == 0;
        scrollView.Initialization(clans.Count, (item, index) =>
        {
            if (clans.ElementAtOrDefault(index) is { } clan)
                item.GetComponent<UIClanRankListItem>()?.SetClanInfo(clan);
        });
    }

    public void SetClanInfo(ClanInfo clan)
    {
        info = clan;
        clanMark.textureAssetPath = ClanManager.ClanMarkPath + clan.SymbolMarkId;
        rankLabel.text = medalLabel.text = clan.ClanRank > 0 ? $"{clan.ClanRank}" : "-";
        rankLabel.sceneObject.active = !rankMark.SetMedal(medals, clan.ClanRank);
        own?.active = ClanManager.instance.isMyClan(clan.ClanIdx);
        (clanNameLabel.text, clanDescLabel.text) = (clan.Name, clan.Notice);
        clanPointLabel.DoRefresh([clan.ClanPoint]);
        memberCountLabel.DoRefresh([clan.MemberCount, clan.Places]);
    }

    /// <summary>The board knows little more than its points.</summary>
    public void OnClanInfo()
    {
        if (info is { } clan)
            UIClanInfoPopup.Show(clan.ClanIdx);
    }
}
