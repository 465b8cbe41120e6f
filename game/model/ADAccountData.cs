namespace Game.Model;

/// <summary>What it costs to search for a league opponent.</summary>
public sealed class ADAccountData : IAccountData
{
    int _searchCost;

    /// <summary>In gold.</summary>
    public int GetSearchCost() => _searchCost;

    /// <summary>The more star points, the dearer.</summary>
    public void RefreshSearchCost() =>
        _searchCost = MatchCostTable.Instance.GetClosestValue(AccountDataManager.UserData?.LeaderScore ?? 0)?.SearchCost ?? 0;

    public void InitWithIntent(Intent it) => RefreshSearchCost();

    public void InitWithProfileData(ProfileData profile)
    {
    }

    public void ResetData(JsonData answer)
    {
    }
}
