namespace Game.Features.Player;

/// <summary>Pictures, frames and name styles for the profile.</summary>
public sealed class ProfileManagementManager : MonoSingleton<ProfileManagementManager>
{
    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}
