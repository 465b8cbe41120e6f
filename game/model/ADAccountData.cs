namespace Game.Model;

/// <summary>What it costs to search for a league opponent.</summary>
public sealed class ADAccountData : IAccountData
{
    /// <summary>In gold. The more star points, the dearer; and they move in many places, so it is never kept.</summary>
    public int GetSearchCost() => MatchCostTable.Instance.GetClosestValue(AccountDataManager.UserData?.LeaderScore ?? 0)?.SearchCost ?? 0;

    public void InitWithIntent(Intent it)
    {
    }

    public void InitWithProfileData(ProfileData profile)
    {
    }

    public void ResetData(JsonData answer)
    {
    }
}
