namespace Game.Core;

public enum DistanceUnit
{
    Pixels, Inches, Centimeters,
}

/// <summary>Distances on the screen, so that a drag feels the same on every display.</summary>
public static partial class UnitExtensions
{
    public const float DESKTOP_SCREEN_STANDARD_DPI = 96;
    public const float INCHES_TO_CENTIMETERS = 2.54f;
    public const float CENTIMETERS_TO_INCHES = 0.39370078f;

    /// <summary>The device's dots per inch, unless somebody sets others.</summary>
    public static float ScreenDPI
    {
        get => field > 0 ? field : field = Device.dpi is > 0 and var dpi ? dpi : DESKTOP_SCREEN_STANDARD_DPI;
        set;
    }

    public static float Convert(this float distance, DistanceUnit fromUnit, DistanceUnit toUnit)
    {
        var pixels = fromUnit switch
        {
            DistanceUnit.Inches => distance * ScreenDPI,
            DistanceUnit.Centimeters => distance * CENTIMETERS_TO_INCHES * ScreenDPI,
            _ => distance,
        };
        return toUnit switch
        {
            DistanceUnit.Inches => pixels / ScreenDPI,
            DistanceUnit.Centimeters => pixels / ScreenDPI * INCHES_TO_CENTIMETERS,
            _ => pixels,
        };
    }

    public static Vector2 Convert(this Vector2 v, DistanceUnit fromUnit, DistanceUnit toUnit) =>
        new(v.X.Convert(fromUnit, toUnit), v.Y.Convert(fromUnit, toUnit));

    public static float In(this float valueInPixels, DistanceUnit toUnit) => valueInPixels.Convert(DistanceUnit.Pixels, toUnit);
    public static Vector2 In(this Vector2 valueInPixels, DistanceUnit toUnit) => valueInPixels.Convert(DistanceUnit.Pixels, toUnit);
    public static float Centimeters(this float valueInPixels) => valueInPixels.In(DistanceUnit.Centimeters);
    public static Vector2 Centimeters(this Vector2 valueInPixels) => valueInPixels.In(DistanceUnit.Centimeters);
    public static float Inches(this float valueInPixels) => valueInPixels.In(DistanceUnit.Inches);
    public static Vector2 Inches(this Vector2 valueInPixels) => valueInPixels.In(DistanceUnit.Inches);
}
