namespace Game.Features.Leagues.Champion;

/// <summary>Somebody of the player's group. Those near the player can be challenged, each once a day.</summary>
public sealed class UIChampionLeagueListItem : UILeaderBoardListItem
{
    ZRRankingProfile? rankData;

    public UICustomButton rankerMatchBtn = null!;

    /// <param name="showRankerMatch">He stands near enough.</param>
    /// <param name="obstacle">Why he can't be challenged now all the same, as a text.</param>
    public void InitListItem(ZRRankingProfile profile, UILeaderBoard target, bool showRankerMatch, string? obstacle)
    {
        rankData = profile;
        SetListItem(target, profile.MemberIdx, profile.Rank, profile.ThumbnailUrl, profile.Country, profile.DisplayName, profile.Score, profile.FrameID, profile.NickID);
        SetRankerMatchBtn(showRankerMatch, obstacle != null);
        rankerMatchBtn.SetDisableToastStringID(obstacle ?? "");
    }

    public void OnRankerMatchClick()
    {
        if (rankData != null)
            RankerMatchFightMode.Challenge(rankData.MemberIdx, () => RankerMatchButtonDisabled(true));
    }

    void SetRankerMatchBtn(bool showRankerMatch, bool disableRankerMatch)
    {
        rankerMatchBtn.sceneObject.active = showRankerMatch;
        RankerMatchButtonDisabled(disableRankerMatch);
    }

    void RankerMatchButtonDisabled(bool isDisabled) => rankerMatchBtn.isEnabled = !isDisabled;
}
