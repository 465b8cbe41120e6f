namespace Velmora.SocialPlatforms;

/// <summary>Signs in with the account that the device has for games.</summary>
public sealed class GooglePlay() : AccountPlatform(PlatformType.GooglePlay, "Device")
{
    public override void Authenticate(Action<bool, string?>? callback)
    {
        if (!QuorinsNative.Android.CheckGooglePlayService(true))
        {
            callback?.Invoke(false, "Google Play Service Not Available.");
            return;
        }

        LogManager.UserAction(LogBase.ActionName.GOOGLE_PLAY_CHECK);
        LogManager.UserAction(LogBase.ActionName.GOOGLE_PLAY_INIT);
        base.Authenticate(callback);
    }
}
