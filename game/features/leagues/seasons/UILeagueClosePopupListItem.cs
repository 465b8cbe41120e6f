namespace Game.Features.Leagues.Seasons;

/// <summary>A place of a ranking that is over. The first three stand out, and so does the player's own.</summary>
public class UILeagueClosePopupListItem : SceneComponent
{
    ZRRankingProfile? _rankData;

    public UIProfileIcon _thumbnail = null!;
    public UISprite _countryImage = null!, _rankIcon = null!;
    public UILabelGradient _userName = null!;
    public UILabel _score = null!, _rank = null!, _reply = null!;
    public SceneObject _myBackground = null!;

    /// <summary>Of gold, silver and bronze.</summary>
    public Color[] medals = [];

    public ZRRankingProfile? rankData => _rankData;

    public void InitListItem(ZRRankingProfile profile)
    {
        _rankData = profile;
        _thumbnail.Set(profile.ThumbnailUrl, profile.MemberIdx, profile.FrameID);
        _countryImage.SetFlagImage(profile.Country);
        _userName.text = profile.DisplayName;
        _userName.ApplyNickNameStyle(profile.NickID);
        RefreshReply(profile);
        _score.text = profile.Score.ToString("n0", CultureInfo.CurrentCulture);
        _myBackground.active = profile.MemberIdx == GameService.memberIdx;

        _rank.text = $"{profile.Rank}";
        _rankIcon.SetMedal(medals, profile.Rank);
    }

    /// <summary>More about whoever had it.</summary>
    public virtual void OnUserClick() => _thumbnail.OnClickDefault();

    /// <summary>The player may have changed his own since.</summary>
    void RefreshReply(ZRRankingProfile profile) => _reply.text = StringTableExtension.GetReplyString(
        profile.MemberIdx == GameService.memberIdx ? AccountDataManager.UserData?.Reply ?? "" : profile.Reply, "Popup_CommonRank_SocialGraph_GreetingColor") ?? "";
}
