namespace Game.Features.Leagues.Rankings;

/// <summary>A player in a ranking that still runs: his place, how he moved since yesterday, and a way to challenge him.</summary>
public sealed class UILeaderBoardListItem : SceneComponent
{
    /// <summary>In the order of <see cref="listChangeRank"/>.</summary>
    public enum eChangeRank { doubleUp, up, doubleDown, down, equal }

    /// <summary>So many places at once are a leap.</summary>
    const int doubleUp_Value = 20;

    /// <summary>More than that is not counted.</summary>
    const int MostPlaces = 999;

    UILeaderBoard? leaderBoard;

    public UIProfileIcon myImg = null!;
    public UISprite myCountry = null!, myRankingSprite = null!, tierIcon = null!;
    public UILabelGradient myNickName = null!;
    public UILabel myTrophy = null!, myRankingLabel = null!, medalLabel = null!, changeRankLabel = null!;
    public SceneObject[] listChangeRank = [];

    /// <summary>Among the best so many percent of all; only the player's own row tells it.</summary>
    public UILabelHelper rankRate = null!;
    public SceneObject highlight = null!;
    public UICustomButton rankerMatchBtn = null!;
    public UILeagueTopInfo topInfo = null!;

    /// <summary>Of gold, silver and bronze.</summary>
    public Color[] medals = [];

    [Runtime] public ZRRankingProfile? rankData { get; private set; }

    public void InitListItem(ZRRankingProfile profile, UILeaderBoard target)
    {
        (rankData, leaderBoard) = (profile, target);
        myImg.Set(profile.ThumbnailUrl, profile.MemberIdx, profile.FrameID);
        myCountry.SetFlagImage(profile.Country);
        SetNickName(profile);
        SetTrophyScore(profile.Score);
        SetTierImage(profile.Score);
        highlight.active = profile.MemberIdx == GameService.memberIdx;
        topInfo.Set(profile.MemberIdx);
        rankerMatchBtn.sceneObject.active = rankRate.sceneObject.active = false;
        SetRankingSprite(profile.Rank);
        SetChangeRankSprite(profile.Rise);
    }

    public void ShowRate(int rank, int total)
    {
        rankRate.sceneObject.active = total > 0 && rank > 0;
        rankRate.DoRefresh([GetRateToString(rank, total)]);
        changeRankLabel.text = "";
        foreach (var way in listChangeRank)
            way.active = false;
    }

    /// <summary>Rounded up to two places, so that nobody is among the best 0 %.</summary>
    public static string GetRateToString(int num, int total) =>
        total > 0 && num > 0 ? (Math.Ceiling(10_000m * num / total) / 100).ToString("0.##", CultureInfo.InvariantCulture) : "-";

    /// <summary>The best and the last place that somebody of a rank may challenge in a group.</summary>
    public static (int maxUp, int maxDown) RankerMatchRange(int myRank, int count) => (
        Math.Max(1, myRank - (int)ConstantTable.Instance[ConstantsType.RankerMatchUpRange]), Math.Min(count, myRank + (int)ConstantTable.Instance[ConstantsType.RankerMatchDownRange]));

    /// <summary>Those near the player can be challenged, each once a day.</summary>
    public void SetRankerMatchBtn(int myRank, int count)
    {
        var (maxUp, maxDown) = RankerMatchRange(myRank, count);
        if (rankData is not { } ranker || ranker.Rank == myRank || ranker.Rank < maxUp || ranker.Rank > maxDown)
            return;

        var obstacle = GetRankerMatchObstacle(ranker);
        rankerMatchBtn.sceneObject.active = true;
        rankerMatchBtn.isEnabled = obstacle == null;
        rankerMatchBtn.SetDisableToastStringID(obstacle ?? "");
    }

    /// <summary>Why a ranker can't be challenged now, as a text; none when he can.</summary>
    public static string? GetRankerMatchObstacle(ZRRankingProfile ranker) =>
        ranker.LastSessionUpdateTime.AddMinutes(ConstantTable.Instance[ConstantsType.LogoutCheckMins]) > CommonUtil.UTCNow ? "Popup_RankerMatchLocked_LoginMember_Desc"
        : ranker.ExpireSuperProtect > CommonUtil.UTCNow ? "Popup_RankerMatchLocked_NowProtected_Desc"
        : RevengeMatchManager.instance.isTodayAttacked(ranker.MemberIdx, eModeType.RANKER_MODE) ? "Popup_RankerMatch_AlreadyFight_Desc" : null;

    public void OnRankerMatchClick()
    {
        if (rankData != null)
            RankerMatchFightMode.Challenge(rankData.MemberIdx, () => RankerMatchButtonDisabled(true));
    }

    public void RankerMatchButtonDisabled(bool isDisabled) => rankerMatchBtn.isEnabled = !isDisabled;

    /// <summary>More about him.</summary>
    public void OnClickHome()
    {
        if (rankData != null)
            leaderBoard?.OnClickHome(rankData.MemberIdx);
    }

    /// <summary>How somebody moved who won so many places since yesterday.</summary>
    public static eChangeRank ChangeOf(int rise) => rise switch
    {
        >= doubleUp_Value => eChangeRank.doubleUp,
        > 0 => eChangeRank.up,
        <= -doubleUp_Value => eChangeRank.doubleDown,
        < 0 => eChangeRank.down,
        _ => eChangeRank.equal,
    };

    void SetNickName(ZRRankingProfile profile)
    {
        myNickName.text = profile.DisplayName;
        myNickName.ApplyNickNameStyle(profile.NickID);
    }

    void SetTrophyScore(long score) => myTrophy.text = score.ToString("n0", CultureInfo.CurrentCulture);

    void SetTierImage(long score) => tierIcon.SetSprite(TierTable.Instance.GetTierData(Math.Max(1, TierTable.Instance.GetMyTier((int)score)))?.TierImage ?? "");

    /// <summary>The first three have medals; somebody without a place has nothing.</summary>
    void SetRankingSprite(int rank)
    {
        var hasMedal = rank >= 1 && rank <= medals.Length;
        (myRankingSprite.sceneObject.active, myRankingLabel.sceneObject.active) = (hasMedal, !hasMedal);
        medalLabel.text = myRankingLabel.text = rank < 1 ? "-" : rank.ToString("n0", CultureInfo.CurrentCulture);
        if (hasMedal)
            myRankingSprite.color = medals[rank - 1];
    }

    void SetChangeRankSprite(int? rise)
    {
        for (var i = 0; i < listChangeRank.Length; i++)
            listChangeRank[i].active = rise is { } places && i == (int)ChangeOf(places);
        changeRankLabel.text = rise is null or 0 ? "" : $"{Math.Min(Math.Abs(rise.Value), MostPlaces)}";
    }
}
