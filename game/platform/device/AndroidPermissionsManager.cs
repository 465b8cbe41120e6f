namespace QuorinsKit;

/// <summary>
/// The permission to use the device's storage. A computer has no such question, so the game's own panel asks it and the answer is
/// kept. The program's option "refused" plays a player who says no: "storage", or "storage forever".
/// </summary>
public static class AndroidPermissionsManager
{
    const string READ_EXTERNAL_STORAGE = "android.permission.READ_EXTERNAL_STORAGE";
    const string READ_MEDIA_IMAGES = "android.permission.READ_MEDIA_IMAGES";

    public static bool IsPermissionGranted(int sdkVersion) => !IsRefused && LocalStore.Has(NameOf(sdkVersion));

    /// <summary>Exactly one of the three is called.</summary>
    public static void RequestPermission(int sdkVersion, Action granted, Action denied, Action deniedAndDontAskAgain)
    {
        if (IsRefused)
        {
            (Device.Permission("storage forever") ? denied : deniedAndDontAskAgain)();
            return;
        }
        LocalStore.SetInt(NameOf(sdkVersion), 1);
        LocalStore.Save();
        granted();
    }

    static bool IsRefused => !Device.Permission("storage") || !Device.Permission("storage forever");

    static string NameOf(int sdkVersion) => sdkVersion < 33 ? READ_EXTERNAL_STORAGE : READ_MEDIA_IMAGES;
}
