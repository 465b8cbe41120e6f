namespace Game.Features.Player;

/// <summary>Pictures, frames and name styles for the profile.</summary>
public sealed class ProfileManagementManager : MonoSingleton<ProfileManagementManager>
{
}
