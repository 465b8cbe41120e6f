namespace Rules.Boxers;

/// <summary>The parts that boxers are made of. Only the client has this table.</summary>
public sealed class PartsContainer
{
    [Rows("PartsList")] public List<PartsData> listParts = [];
    [Rows("DefaultParts")] public List<PartsData> listDefaults = [];
    [Rows("CostumeBodyTypes")] public List<PartsBodyData> listShapeType = [];
    [Rows("BodyMaterials")] public List<PartsBodyMaterialData> listBodyMaterials = [];
    [Rows("SubstituteParts")] public List<PartsSubstituteData> listSubstitutes = [];
    [Rows("PartsEffectList")] public List<PartsEffectData> effects = [];
}

/// <summary>One part: what it covers, and the template that shows it.</summary>
public sealed class PartsData
{
    public string Name = "";
    public CostumeType Type;
    public string FileName = "";

    /// <summary>Places on the body that it takes, and those that it clears of other parts: eyes 1, jaw 2, back 4, waist 8.</summary>
    [Column("Place")] public int place;
    [Column("Replace")] public int replace;

    /// <summary>The kind of body mesh that it needs beside its own; each build has another one.</summary>
    public string BodyType = "";

    public bool needBodyParts => XmlUtil.IsValidString(BodyType);

    public override string ToString() => $"{Name} ({Type}) : {FileName}";
}

/// <summary>The body mesh of one kind for one shape.</summary>
public sealed class PartsBodyData
{
    public string BodyShapeName = "";
    public string BodyType = "";
    public string FileName = "";
}

public sealed class PartsBodyMaterialData
{
    public string BodyShapeName = "";

    /// <summary>A picture of light on skin.</summary>
    [Column("Matcap")] public string MatcapFileName = "";
}

/// <summary>The template for parts whose own is missing.</summary>
public sealed class PartsSubstituteData
{
    public CostumeType PartsType;
    [Column("Substitute")] public string SubstitueName = "";
}

/// <summary>What plays on a boxer who wears the part.</summary>
public sealed class PartsEffectData
{
    [Column("Parts")] public string PartsName = "";
    [Column("Effect")] public string EffectName = "";
}
