namespace Game.Features.Leagues.Rankings;

/// <summary>The league among friends: who of them has the most star points.</summary>
public sealed class UIClassLeagueRank : SceneComponent
{
    UILeaderBoard? _board;

    public UIRecyclingScrollView _scrollView = null!;

    /// <summary>For somebody without friends.</summary>
    public SceneObject guideMessage = null!;

    public void OnShowSocialLeague(UILeaderBoard board)
    {
        _board = board;
        (guideMessage.active, _scrollView.sceneObject.active) = (false, false);
        SocialService.EnterFriend((result, _, friends, _) =>
        {
            if (!isGone && sceneObject.isShown && result.isSuccess)
                Show(friends ?? []);
        });
    }

    void Show(List<GameFriendInfo> friends)
    {
        (guideMessage.active, _scrollView.sceneObject.active) = (friends.Count == 0, friends.Count > 0);
        var rows = Rank(friends, AccountDataManager.UserData);
        _scrollView.Initialization(rows.Count, (item, index) => item.GetComponent<UILeaderBoardListItem>()?.InitListItem(_board, rows[index]));
        _board?.ShowRankerProfile(friends.Count == 0 ? 0 : rows[0].MEMBER_IDX);
    }

    /// <summary>The player among his friends, the best first.</summary>
    public static List<DivisionTopRankingProfileData> Rank(IEnumerable<GameFriendInfo> friends, PlayerAccountData? player)
    {
        var rows = friends.Select(friend => new DivisionTopRankingProfileData
        {
            MEMBER_IDX = friend.friend_member_idx, USER_NAME = friend.friend_membername, SCORE = friend.friend_scroe, COUNTRY = friend.friend_nationid,
            THUMBNAIL_URL = friend.friend_profile_img, profile_frame_id = friend.Frame_ID, profile_nick_id = friend.Nick_ID,
        }).ToList();
        if (player != null)
            rows.Add(new()
            {
                MEMBER_IDX = player.MemberIDX, USER_NAME = player.Name, SCORE = player.LeaderScore, COUNTRY = player.Country, THUMBNAIL_URL = player.Picture,
                profile_frame_id = player.ProfileFrameIDX, profile_nick_id = player.ProfileNickNameIDX,
            });

        return LeaderBoard_ListChild.Number(nameof(UIClassLeagueRank), rows.OrderByDescending(row => row.SCORE));
    }
}
