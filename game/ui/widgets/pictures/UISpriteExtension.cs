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

    /// <summary>The first places of a ranking have medals.</summary>
    /// <param name="medals">A colour for each place that has one.</param>
    /// <param name="rank">From 1; 0 for somebody without a place.</param>
    /// <returns>True when this place has one.</returns>
    public static bool SetMedal(this UISprite sprite, Color[] medals, int rank)
    {
        var hasMedal = rank >= 1 && rank <= medals.Length;
        sprite.sceneObject.active = hasMedal;
        if (hasMedal)
            sprite.color = medals[rank - 1];
        return hasMedal;
    }
}
