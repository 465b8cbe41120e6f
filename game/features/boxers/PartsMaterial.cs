namespace Game.Features.Boxers;

/// <summary>How a material of a boxer may be coloured.</summary>
public enum PartsMaterialType
{
    Invalid = 0,

    /// <summary>Only by the build.</summary>
    Skin = 1,

    /// <summary>Cloth, leather or hair: as a whole.</summary>
    Variation = 2,

    /// <summary>Skin with something on it that has a colour: a face with its brows.</summary>
    SkinWithVariation = 3,
}

/// <summary>Reads from the keywords of a material which part of a boxer it covers, and changes what the game changes of it.</summary>
public static class PartsMaterial
{
    /// <summary>The skin when no keyword says more; false then.</summary>
    public static bool GetPartsType(Material material, out CostumeType type)
    {
        foreach (var keyword in material.keywords)
        {
            if (Enum.TryParse(keyword, out type) && $"{type}" == keyword)
                return true;
        }
        type = CostumeType.SKIN;
        return false;
    }

    public static PartsMaterialType GetMaterialType(Material material) =>
        material.keywords.Select(keyword => Enum.TryParse<PartsMaterialType>(keyword, out var kind) ? kind : PartsMaterialType.Invalid).FirstOrDefault(kind => kind != PartsMaterialType.Invalid);

    public static void ApplyMatcapTexture(Material material, Texture? skin)
    {
        if (material.Has("_Matcap"))
            material.Set("_Matcap", skin);
    }

    /// <summary>Marks of hard fights, 0 to 1.</summary>
    public static void ApplyDecalAlpha(Material material, float alpha)
    {
        if (material.Has("_DecalAlpha"))
            material.Set("_DecalAlpha", alpha);
    }

    public static void ApplyVariationColor(Material material, Color color)
    {
        if (VariationOf(material) is { } property)
            material.Set(property, color);
    }

    /// <summary>The colour of the first one that can have another; white and false when none can.</summary>
    public static bool GetVariationColor(IEnumerable<Material> materials, out Color color)
    {
        var (material, property) = materials.Select(one => (one, VariationOf(one))).FirstOrDefault(one => one.Item2 != null);
        color = property == null ? Color.white : material.Get<Color>(property);
        return property != null;
    }

    static string? VariationOf(Material material) => GetMaterialType(material) switch
    {
        PartsMaterialType.Variation => "_Color",
        PartsMaterialType.SkinWithVariation => "_SubColor",
        _ => null,
    } is { } property && material.Has(property) ? property : null;
}
