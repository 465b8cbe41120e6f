namespace Game.Features.Clans.Growth;

/// <summary>A place in one of the lists of a clan: who gave most today, or which clans lead the season.</summary>
public sealed class UIClanPlace : SceneComponent
{
    Action? _onClick;

    public UILabel place = null!, about = null!, points = null!;
    public UILabelGradient nameLabel = null!;
    public UIProfileIcon face = null!;
    public UIResourceTexture mark = null!;

    /// <summary>Behind the player, or his clan.</summary>
    public SceneObject own = null!;

    public void Show(int number, ClanMemberInfo member, int worth, Action onClick)
    {
        Show(number, member.Name, worth, ClanManager.instance.isMe(member.MemberIdx), onClick);
        nameLabel.ApplyNickNameStyle(member.Nick_ID);
        about.text = StringTable.Instance.GetItem($"Clan_Position_{member.Position}");
        (face.sceneObject.active, mark.sceneObject.active) = (true, false);
        face.Set(member.ThumbnailUrl, member.MemberIdx, member.Frame_ID);
    }

    public void Show(ClanInfo clan, Action onClick)
    {
        Show((int)clan.ClanRank, clan.Name, clan.ClanPoint, ClanManager.instance.isMyClan(clan.ClanIdx), onClick);
        about.text = StringTable.Instance.Format("Clan_Members_Of", clan.MemberCount, clan.Places) ?? "";
        (face.sceneObject.active, mark.sceneObject.active) = (false, true);
        mark.textureAssetPath = ClanManager.ClanMarkPath + clan.SymbolMarkId;
    }

    public void Show(ClanMatchClanRankInfo clan, Action<string> onClick)
    {
        Show(clan.Rank, clan.clan_name, clan.score, ClanManager.instance.isMyClan(clan.clan_idx), () => onClick(clan.clan_name));
        about.text = clan.notice;
        (face.sceneObject.active, mark.sceneObject.active) = (false, true);
        mark.textureAssetPath = ClanManager.ClanMarkPath + clan.symbol_mark_id;
    }

    public void OnClickPlace() => _onClick?.Invoke();

    void Show(int number, string who, long worth, bool isOwn, Action onClick)
    {
        nameLabel.ApplyNickNameStyle(0);
        (place.text, nameLabel.text, points.text, own.active, _onClick) = ($"{number}", who, $"{worth:N0}", isOwn, onClick);
    }
}
