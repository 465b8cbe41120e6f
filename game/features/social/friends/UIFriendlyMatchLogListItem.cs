namespace Game.Features.Social.Friends;

/// <summary>A match with a friend: who came to whom, and how it ended.</summary>
public sealed class UIFriendlyMatchLogListItem : PlayerListItem
{
    /// <summary>How it ended is told in a text and a colour, since not everybody sees colours.</summary>
    public UILabelHelper won = null!, lost = null!, roundAndTime = null!;
    public SceneObject newMark = null!;
    public UIReplayButton replay = null!;

    public void Set(FriendlyMatchLogItem match, Action<long> clickProfileIcon)
    {
        Show(match.target_idx, match.target_name, match.target_nation_id, match.target_profile_imgurl, match.target_frame_id, match.target_nick_id, clickProfileIcon);
        SetLastGameAccessTime(match.match_date);
        won.sceneObject.active = match.win;
        lost.sceneObject.active = !match.win;
        (match.win ? won : lost).SetTextWithId($"Scene_Social_Match_{FriendlyMatchManager.MatchResultState(match)}");

        var (round, seconds) = RoundAndSecond(match.match_play_time, (int)ConstantTable.Instance[ConstantsType.RoundTime], (int)ConstantTable.Instance[ConstantsType.RoundCount]);
        roundAndTime.DoRefresh([round, seconds]);
        replay.sceneObject.active = FriendlyMatchManager.IsValidReplayButton((eFriendlyMatchType)match.mode_type, match.match_date);
        replay.Show(match);
        newMark.active = FriendlyMatchManager.Instance.CheckShowNotiIcon(match);
    }

    /// <summary>In which round a match ended, and after how many of its seconds.</summary>
    public static (int round, int second) RoundAndSecond(int seconds, int roundTime, int rounds)
    {
        var round = roundTime > 0 ? seconds / roundTime + 1 : 1;
        return round <= rounds ? (round, seconds - (round - 1) * roundTime) : (rounds, roundTime);
    }
}
