namespace Game.Features.Clans.Battle;

/// <summary>What each member has won in battles, the best first.</summary>
public sealed class UIClanBattleInfoPanel_ClanMember : SceneComponent
{
    public UIRecyclingScrollView scrollView = null!;

    /// <param name="focus">Whom the list shall show; 0 for nobody.</param>
    public void Set(IEnumerable<ClanMemberInfo> list, long focus)
    {
        var members = list.OrderByDescending(member => member.clan_point).ThenByDescending(member => member.SCORE).Placed(member => member.clan_point).ToList();
        scrollView.Initialization(members.Count, (entry, index) =>
        {
            if (members.ElementAtOrDefault(index) is ({ } member, var place))
                entry.GetComponent<UIClanBattleInfo_ClanMemberListlItem>()?.Set(member, member.clan_point > 0 ? place : 0);
        });
        if (focus > 0)
            scrollView.MoveTo(members.FindIndex(member => member.Row.MemberIdx == focus));
    }
}

public sealed class UIClanBattleInfo_ClanMemberListlItem : SceneComponent
{
    ClanMemberInfo? _member;

    /// <summary>The first three have medals.</summary>
    public UISprite rankMark = null!;
    public UILabel medalLabel = null!;
    public Color[] medals = [];
    public UILabel rankNumber = null!, introduction = null!;
    public UILabelHelper points = null!;
    public UILabelGradient nameLabel = null!;
    public UIProfileIcon profileIcon = null!;
    public UISprite tier = null!, flag = null!;

    /// <summary>Behind the player; beside whoever leads.</summary>
    public SceneObject own = null!, master = null!, viceMaster = null!;

    /// <param name="rank">0 before his first point.</param>
    public void Set(ClanMemberInfo member, int rank)
    {
        _member = member;
        rankNumber.text = medalLabel.text = rank > 0 ? $"{rank}" : "-";
        rankNumber.sceneObject.active = !rankMark.SetMedal(medals, rank);
        (introduction.text, nameLabel.text) = (member.Introduction, member.Name);
        nameLabel.ApplyNickNameStyle(member.Nick_ID);
        points.DoRefresh([member.clan_point]);
        profileIcon.Set(member.ThumbnailUrl, member.MemberIdx, member.Frame_ID);
        tier.SetSprite(TierTable.Instance.GetMyTierData((int)member.SCORE)?.TierImage);
        flag.SetFlagImage(member.Country);
        (own.active, master.active, viceMaster.active) = (ClanManager.instance.isMe(member.MemberIdx), member.MemberIdx == ClanManager.instance.MasterIdx, ClanManager.IsViceMasterInClan(member));
    }

    public void OnClickButton()
    {
        if (_member != null)
            UIPanelManager.ShowProfilePanel(_member.MemberIdx);
    }
}
