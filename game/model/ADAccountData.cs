namespace Game.Model;

/// <summary>What it costs to search for a league opponent.</summary>
public sealed class ADAccountData : IAccountData
{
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
