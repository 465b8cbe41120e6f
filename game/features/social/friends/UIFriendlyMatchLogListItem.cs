namespace Game.Features.Social.Friends;

/// <summary>A match with a friend: both of them, and how it ended.</summary>
public sealed class UIFriendlyMatchLogListItem : PlayerListItem
{
    public UILabelGradient playerName = null!;
    public UISprite playerFlag = null!;
    public UIProfileIcon playerIcon = null!;

    /// <summary>How it ended is told in a text and a colour, since not everybody sees colours.</summary>
    public UILabelHelper won = null!, lost = null!, roundAndTime = null!;
    public SceneObject newMark = null!;
    public UIReplayButton replay = null!;

    public void OnClickPlayerProfileIcon() => playerIcon.OnClickDefault();

    public void Set(FriendlyMatchLogViewModel match, Action<long> clickProfileIcon)
    {
        var (player, friend) = (match.MyInfo, match.FriendInfo);
        playerName.text = player.MemberName;
        playerName.ApplyNickNameStyle(player.NickID);
        playerFlag.SetFlagImage(player.NationId);
        playerIcon.Set(player.ProfileImageURL, player.MemberIndex, player.FrameID);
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
