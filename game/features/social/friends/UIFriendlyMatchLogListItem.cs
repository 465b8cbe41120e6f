namespace Game.Features.Social.Friends;

/// <summary>A match with a friend: who came to whom, and how it ended.</summary>
public sealed class UIFriendlyMatchLogListItem : PlayerListItem
{
    /// <summary>How it ended is told in a text and a colour, since not everybody sees colours.</summary>
    public UILabelHelper won = null!, lost = null!, roundAndTime = null!;
    public SceneObject newMark = null!;
    public UIReplayButton replay = null!;

    public void Set(FriendlyMatchLogViewModel match, Action<long> clickProfileIcon)
    {
        var friend = match.FriendInfo;
        Show(friend.MemberIndex, friend.MemberName, friend.NationId, friend.ProfileImageURL, friend.FrameID, friend.NickID, clickProfileIcon);
        SetLastGameAccessTime(match.MatchDate, units: 2);
        won.sceneObject.active = match.IS_Win;
        lost.sceneObject.active = !match.IS_Win;
        (match.IS_Win ? won : lost).SetTextWithId($"Scene_Social_Match_{match.MatchResultState}");

        var (round, seconds) = MatchRules.Of(MatchType.FRIENDLY_MATCH).RoundOf(match.MatchPlayTime);
        roundAndTime.DoRefresh([round, seconds]);
        replay.sceneObject.active = FriendlyMatchManager.IsValidReplayButton(match.MatchType, match.MatchDate);
        replay.Show(match);
        newMark.active = match.ShowNotiIcon;
    }
}
