namespace Velmora.UI;

/// <summary>Puts pictures onto sprites by name. A name that nobody drew leaves the picture as it was.</summary>
public static class UISpriteExtension
{
    /// <summary>True when there is such a picture.</summary>
    public static bool SetSprite(this UISprite? sprite, string? spriteName)
    {
        if (sprite == null || string.IsNullOrEmpty(spriteName) || Atlas.Find(spriteName) == null)
            return false;
        sprite.spriteName = spriteName;
        return true;
    }

    public static void Set(this UISprite? sprite, string? name)
    {
        if (sprite != null && !string.IsNullOrEmpty(name))
            sprite.spriteName = name;
    }

    public static bool Exist(this UISprite? sprite, string? spriteName) => sprite?.atlas?.Has(spriteName ?? "") ?? false;
}
