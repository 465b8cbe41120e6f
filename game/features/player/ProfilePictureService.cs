namespace Game.Features.Player;

/// <summary>The player's picture in profiles, lists and matches.</summary>
public static class ProfilePictureService
{
    /// <summary>The player has another picture; carries its name.</summary>
    public static event Action<string>? actRefreshProfile;

    /// <summary>A refused picture changes nothing.</summary>
    public static void RequestUpdateProfile(string url, Action? cb) => SocialService.UpdateProfileUrl(url, result =>
    {
        if (result.isSuccess)
            cb?.Invoke();
    });

    /// <summary>Tells all that show the player.</summary>
    public static void TellChange(ProfileItemData picture) => actRefreshProfile?.Invoke(picture.ImgName.Length > 0 ? picture.ImgName : picture.ImgUrl);
}
