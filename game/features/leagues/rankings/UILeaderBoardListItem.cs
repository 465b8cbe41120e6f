namespace Game.Features.Leagues.Rankings;

/// <summary>A player in a ranking that still runs: his place, and how he moved since yesterday.</summary>
public class UILeaderBoardListItem : SceneComponent
{
    /// <summary>In the order of <see cref="listChangeRank"/>.</summary>
    public enum eChangeRank { doubleUp, up, doubleDown, down, equal }

    /// <summary>So many places at once are a leap.</summary>
    const int doubleUp_Value = 20;

    /// <summary>More than that is not counted.</summary>
    const int MostPlaces = 999;

    /// <summary>At whom the player looked from a window; 0 for nobody.</summary>
    public static long LastSeen { get; set; }

    UILeaderBoard? leaderBoard;
    long memberIdx;

    public UIProfileIcon myImg = null!;

    /// <summary>What holds it.</summary>
    public SceneObject Picture = null!;
    public UISprite myCountry = null!, myRankingSprite = null!, tierIcon = null!;
    public UILabelGradient myNickName = null!;
    public UILabel myTrophy = null!, myRankingLabel = null!, medalLabel = null!, changeRankLabel = null!;
    public SceneObject[] listChangeRank = [];

    /// <summary>Among the best so many percent of all, where the ranking tells it.</summary>
    public UILabelHelper rankRate = null!;
    public SceneObject highlight = null!;
    public UILeagueTopInfo topInfo = null!;

    /// <summary>Of gold, silver and bronze.</summary>
    public Color[] medals = [];

    /// <summary>One of the best of a division, or of another ranking.</summary>
    /// <param name="hasTier">His points are star points, which make a tier.</param>
    public virtual void InitListItem(UILeaderBoard? target, DivisionTopRankingProfileData topRank, bool hasTier = true)
    {
        SetListItem(target, topRank.MEMBER_IDX, topRank.TODAY_RANK, topRank.THUMBNAIL_URL, topRank.COUNTRY, topRank.USER_NAME, topRank.SCORE, topRank.profile_frame_id, topRank.profile_nick_id);
        tierIcon.sceneObject.active = hasTier;
        SetChangeRankSprite(RiseOf(topRank));
    }

    /// <summary>Where he stands among all.</summary>
    public void ShowRate(int rank, int total)
    {
        rankRate.sceneObject.active = total > 0 && rank > 0;
        rankRate.DoRefresh([RateOf(rank, total)]);
    }

    /// <summary>Rounded up to two places, so that nobody is among the best 0 %.</summary>
    public static string GetRateToString(int num, int total) =>
        total > 0 && num > 0 ? (Math.Ceiling(10_000m * num / total) / 100).ToString("0.##", CultureInfo.InvariantCulture) : "-";

    protected virtual string RateOf(int rank, int total) => GetRateToString(rank, total);

    /// <summary>More about him.</summary>
    public void OnClickHome()
    {
        if (leaderBoard != null)
        {
            leaderBoard.OnClickHome(memberIdx);
            return;
        }

        LeaveFor(memberIdx);
    }

    /// <summary>From a list that lies in a window: it opens again when the player comes back.</summary>
    public static void LeaveFor(long member)
    {
        LastSeen = member;
        if (UIPopupManager.instance.CurPopup is { } popup)
            UIPopupManager.instance.ForceBackUp(popup);
        UIPopupManager.instance.CloseAllPopup();
        UIPanelManager.ShowProfilePanel(member);
    }

    /// <summary>Places that he has climbed since yesterday. Who is new has not moved.</summary>
    public static int RiseOf(DivisionTopRankingProfileData row) => row.YESTERDAY_RANK > 0 ? row.YESTERDAY_RANK - row.TODAY_RANK : 0;

    /// <summary>How somebody moved who won so many places since yesterday.</summary>
    /// <param name="leap">So many places are a leap.</param>
    public static eChangeRank ChangeOf(int rise, int leap = doubleUp_Value) => rise == 0 ? eChangeRank.equal
        : rise > 0 ? rise >= leap ? eChangeRank.doubleUp : eChangeRank.up
        : rise <= -leap ? eChangeRank.doubleDown : eChangeRank.down;

    protected void SetListItem(UILeaderBoard? target, long member, int ranking, string thumbnail, string country, string name, long score, int frameID, int nickID)
    {
        (leaderBoard, memberIdx) = (target, member);
        myImg.Set(thumbnail, member, frameID);
        myCountry.SetFlagImage(country);
        SetNickName(name, nickID);
        SetRankingSprite(ranking);
        SetTrophyScore(score);
        SetTierImage(score);
        topInfo.Set(member);
        MyListItem(member == GameService.memberIdx);
        rankRate.sceneObject.active = false;
        HideChange();
    }

    void MyListItem(bool isMyListItem) => highlight.active = isMyListItem;

    void SetNickName(string name, int nickID)
    {
        myNickName.text = name;
        myNickName.ApplyNickNameStyle(nickID);
    }

    void SetTrophyScore(long score) => myTrophy.text = score.ToString("n0", CultureInfo.CurrentCulture);

    void SetTierImage(long score) => tierIcon.SetSprite(TierTable.Instance.GetTierImage(TierTable.Instance.GetMyTier((int)score)));

    /// <summary>The first three have medals; somebody without a place has nothing.</summary>
    void SetRankingSprite(int ranking)
    {
        myRankingLabel.sceneObject.active = !myRankingSprite.SetMedal(medals, ranking);
        medalLabel.text = myRankingLabel.text = ranking < 1 ? "-" : ranking.ToString("n0", CultureInfo.CurrentCulture);
    }

    /// <param name="rise">Places that he won since yesterday; 0 also for whoever had none.</param>
    protected void SetChangeRankSprite(int rise, int leap = doubleUp_Value)
    {
        HideChange();
        listChangeRank[(int)ChangeOf(rise, leap)].active = true;
        changeRankLabel.text = rise == 0 ? "" : StringTable.Instance.Format(
            rise > 0 ? "Scene_LeaderBoard_TotalRankUp_Color" : "Scene_LeaderBoard_TotalRankDown_Color", Math.Min(Math.Abs(rise), MostPlaces)) ?? "";
    }

    /// <summary>For rankings that don't tell how somebody moved.</summary>
    public void HideChange()
    {
        changeRankLabel.text = "";
        listChangeRank.SafeSetActives(false);
    }
}
