namespace Game.Model;

/// <summary>One part of what the game knows about its player.</summary>
public interface IAccountData
{
    /// <summary>Takes what the game-data answer brought.</summary>
    void InitWithIntent(Intent it);

    void InitWithProfileData(ProfileData profile);

    /// <summary>Takes what any other answer carries of this part. Keys that are absent change nothing.</summary>
    void ResetData(JsonData answer);
}
