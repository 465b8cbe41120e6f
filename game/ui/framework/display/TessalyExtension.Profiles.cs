namespace Game.UI.Framework.Display;

public static partial class TessalyExtension
{
    const string UnknownCountry = "ZZ";

    /// <summary>The face of the boxer whom a player leads.</summary>
    public static void SetPortrait(this UISprite? sprite, BasePlayerData? player) => sprite.SetPortrait(player?.MainCharacterData);

    /// <summary>A boxer as he looks today. Opponents of the tables always look as they are drawn.</summary>
    public static void SetPortrait(this UISprite? sprite, BaseCharacterData? boxer)
    {
        sprite.SetPortrait(boxer?.ID ?? 0);
        if (sprite != null && boxer is { Owner: not (null or AIPlayerData) })
            UICharacterScreenShotHelper.instance.Show(sprite, boxer);
    }

    public static void SetPortrait(this UISprite? sprite, int boxerId)
    {
        if (sprite == null)
            return;
        if (UICharacterScreenShotHelper.available)
            UICharacterScreenShotHelper.instance.Forget(sprite);
        sprite.spriteName = CostumeItemTable.Instance.Get(boxerId)?.iconName ?? "boxers";
    }

    /// <summary>Countries that the table doesn't know share one flag.</summary>
    public static void SetFlagImage(this UISprite? sprite, string? countryCode)
    {
        if (sprite == null)
            return;
        sprite.spriteName = string.IsNullOrEmpty(countryCode) || CountryTable.Instance.Get(countryCode) == null ? UnknownCountry : countryCode;
        (sprite.keepAspectRatio, sprite.aspectRatio) = (AspectSource.BasedOnWidth, 1);
    }

    public static void SetFlagImage(this UISprite? sprite, IProfileBase? profile) => sprite.SetFlagImage(profile?.Country);

    public static string GetCountryDisplayName(string? countryCode) =>
        Text($"Common_CountryCode_{(string.IsNullOrEmpty(countryCode) ? UnknownCountry : countryCode)}");
}
