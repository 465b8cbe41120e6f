namespace QuorinsKit;

/// <summary>
/// The permission to use the device's storage. A computer never asks for it. The program's option "refused" plays a phone whose owner
/// says no: "storage", or "storage forever".
/// </summary>
public static class AndroidPermissionsManager
{
    public static bool IsPermissionGranted(int sdkVersion) => Device.Permission("storage") && Device.Permission("storage forever");

    /// <summary>Exactly one of the three is called.</summary>
    public static void RequestPermission(int sdkVersion, Action granted, Action denied, Action deniedAndDontAskAgain) =>
        (IsPermissionGranted(sdkVersion) ? granted : Device.Permission("storage forever") ? denied : deniedAndDontAskAgain)();
}
