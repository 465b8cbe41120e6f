namespace Game.Features.Clans.Growth;

/// <summary>A clan in a few words: its mark, its name and where it stands.</summary>
public sealed class UIClanInfo : SceneComponent
{
    const string Hyphen = "-";

    public UIResourceTexture clanPic = null!;
    public UILabel clanName = null!;
    public UILabelHelper memberCount = null!, score = null!, rank = null!;

    /// <summary>How far the clan has come, and the places that its next level brings.</summary>
    public UILabelHelper level = null!;

    public void SetLevel(int reached)
    {
        var next = ClanManager.instance.GetClanLevelExpInfo(reached + 1);
        level.SetTextWithId(next == null ? "Clan_Growth_Level" : "Clan_Growth_NextLevel", [reached, ClanManager.instance.clanMaxLevel, next?.MaxMemberCount]);
    }

    public void SetClanInfo(string picName, string clan, int members, int maxCount, long points, long place)
    {
        (clanPic.textureAssetPath, clanName.text) = (ClanManager.ClanMarkPath + picName, clan);
        memberCount.DoRefresh([members, maxCount]);
        score.DoRefresh([points]);
        rank.DoRefresh([place > 0 ? $"{place}" : Hyphen]);
    }
}
