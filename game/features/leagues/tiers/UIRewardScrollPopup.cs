namespace Game.Features.Leagues.Tiers;

/// <summary>All tiers of the league with what they bring. It opens at the player's own.</summary>
public sealed class UIRewardScrollPopup : UIPopupActivity
{
    /// <summary>From this one on a tier has a look of its own.</summary>
    const int TopTier = 9;

    List<TierData> _tierDataList = [];

    public UIRecyclingScrollView _scrollView = null!;

    static int MyTier => TimeBox.GetTierData()?.TierKey ?? 0;

    public override void OnCreate(Intent it)
    {
        _tierDataList = [.. TierTable.Instance.TierList];
        _tierDataList.Sort(Compare);
        _scrollView.Initialization(_tierDataList.Count, OnScrolling);
    }

    /// <summary>The player sees where in the league he stands.</summary>
    public override void OnCreateCompleted() => _scrollView.AutoScroll(_tierDataList.FindIndex(row => row.TierKey == MyTier) - 2);

    public override void OnClose() => _tierDataList = [];

    public static int Compare(TierData a, TierData b) => a.TierTrophy.CompareTo(b.TierTrophy);

    void OnScrolling(UIRecyclingListItem item, int index)
    {
        if (item.GetComponent<UIRewardScrollItem>() is not { } row)
            return;
        var tier = _tierDataList.ElementAtOrDefault(index);
        row.SetTierTrophyData(tier, tier?.TierKey >= TopTier);
        row.SetBackGround(tier?.TierKey == MyTier);
    }
}
