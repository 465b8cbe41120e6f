namespace Game.Features.Leagues.Rankings;

/// <summary>One of the best of a division, in full: what he says, and among how many of all he stands. Whoever is new has come up from the very bottom.</summary>
public sealed class UITopRankingListItem : UILeaderBoardListItem
{
    DivisionTopRankingProfileData? _rankData;

    public UILabel replyLabel = null!;

    /// <summary>He has a place today.</summary>
    public bool IsRegister => _rankData is { TODAY_RANK: > 0 };

    /// <summary>He had none yesterday.</summary>
    public bool IsNewEntry => _rankData is { YESTERDAY_RANK: 0 };

    int rankingGap => IsRegister ? (IsNewEntry ? _rankData!.TOTAL_USER_COUNT : _rankData!.YESTERDAY_RANK) - _rankData.TODAY_RANK : 0;

    public override void InitListItem(UILeaderBoard? target, DivisionTopRankingProfileData topRank, bool hasTier = true)
    {
        _rankData = topRank;
        base.InitListItem(target, topRank, hasTier);
        replyLabel.SetTextWithId("Popup_CommonRank_SocialGraph_GreetingColor", topRank.REPLY);
        ShowRate(topRank.TODAY_RANK, topRank.TOTAL_USER_COUNT);
        // Among the best few places count more than in the crowd.
        SetChangeRankSprite(rankingGap, (int)ConstantTable.Instance[ConstantsType.RankingToRangeHandler] + 1);
    }

    protected override string RateOf(int rank, int total) => MathF.Round((float)rank / total * 100, 1).ToString("F1", CultureInfo.InvariantCulture);

    /// <summary>More about him. The player knows himself.</summary>
    public void OnUserClick()
    {
        if (_rankData?.MEMBER_IDX == GameService.memberIdx)
            UIPopupShortcut.ShowCannotShowMyProfile();
        else
            OnClickHome();
    }
}
