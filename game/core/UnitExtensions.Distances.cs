namespace Game.Core;

/// <summary>Distances on the screen, so that a gesture feels the same on every display.</summary>
public static partial class UnitExtensions
{
    public const float DESKTOP_SCREEN_STANDARD_DPI = 96;
    public const float INCHES_TO_CENTIMETERS = 2.54f;

    /// <summary>The device's dots per inch, unless somebody sets others.</summary>
    public static float ScreenDPI
    {
        get => field > 0 ? field : field = Device.dpi is > 0 and var dpi ? dpi : DESKTOP_SCREEN_STANDARD_DPI;
        set;
    }

    public static float Centimeters(this float valueInPixels) => valueInPixels / ScreenDPI * INCHES_TO_CENTIMETERS;
}
