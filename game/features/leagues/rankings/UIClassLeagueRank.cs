/*
 * Builds and shows a ranking of the player and his friends by score. Each showing first hides
 * everything, then asks the social service for the friends; the answer is ranked, put into the
 * recycling list, and its leader is passed to the board. Ranking also goes through the shared
 * numbering, which stores today's places for comparison on a later day.
 */
namespace Game.Features.Leagues.Rankings;

/// <summary>The league among friends: who of them has the most star points.</summary>
public sealed class UIClassLeagueRank : SceneComponent
{
    UILeaderBoard? _board;

    public UIRecyclingScrollView _scrollView = null!;

    /// <summary>The player's own row, while the list has scrolled it away.</summary>
    public UILeaderBoardListItem _myListItem = null!;

    /// <summary>For somebody without friends.</summary>
    public SceneObject guideMessage = null!;

    /// <param name="wanted">The list is to show him; else it shows the player.</param>
    public void OnShowSocialLeague(UILeaderBoard board, long wanted)
    {
        _board = board;
        guideMessage.active = _scrollView.sceneObject.active = _myListItem.sceneObject.active = false;
        SocialService.EnterFriend((result, _, friends, _) =>
        {
            // A failed answer, or one that comes after the page was hidden, leaves everything
            // hidden. A missing list counts as no friends and brings up the guide message.
            if (!isGone && sceneObject.isShown && result.isSuccess)
                Show(friends ?? [], wanted);
        });
    }

    void Show(List<GameFriendInfo> friends, long wanted)
    {
        (guideMessage.active, _scrollView.sceneObject.active) = (friends.Count == 0, friends.Count > 0);
        var rows = Rank(friends, AccountDataManager.UserData);
        _scrollView.Initialization(rows.Count, (item, index) => item.GetComponent<UILeaderBoardListItem>()?.InitListItem(_board, rows[index]));
        // Without friends, 0 clears the leader's profile; it also keeps rows[0] from being read
        // when there is no player data either.
        _board?.ShowRankerProfile(friends.Count == 0 ? 0 : rows[0].MEMBER_IDX);

        var own = rows.FindIndex(row => row.MEMBER_IDX == GameService.memberIdx);
        if (friends.Count == 0 || own < 0)
            return;

        _myListItem.sceneObject.active = true;
        _scrollView.Pin(_myListItem.sceneObject, own);
        _myListItem.InitListItem(_board, rows[own]);
        var place = rows.FindIndex(row => row.MEMBER_IDX == wanted);
        // FindIndex counts from 0 and FirstInView from 1, hence the + 1. Index 6 is place 7, and
        // the list then begins at row 5, one above him.
        _scrollView.MoveTo(UILeaderBoard.FirstInView((place < 0 ? own : place) + 1));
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

        // Number keeps the places set here and saves them under this class's name, so renaming the
        // class would lose the earlier places.
        return LeaderBoard_ListChild.Number(nameof(UIClassLeagueRank), rows.OrderByDescending(row => row.SCORE).Placed(row => row.SCORE).Select(static one =>
        {
            one.Row.TODAY_RANK = one.Place;
            return one.Row;
        }));
    }
}
