using static Rules.Constants.ConstantsType;

namespace Game.Features.Boxers;

/// <summary>Knows how a boxer is dressed: what he wears when nothing says so, and which parts his costumes are.</summary>
public sealed class CharacterBuildUtility : MonoSingleton<CharacterBuildUtility>
{
    public const int COSTUME_TYPE_UNKNOWN = -1;

    const string SILHOUETTE_MATERIAL_PATH = "materials/silhouette";

    static readonly CostumeType[] _defaultTypes =
        [CostumeType.FACE, CostumeType.HAIR, CostumeType.MUSTACHE, CostumeType.ACC, CostumeType.TOP, CostumeType.BOTTOMS, CostumeType.SHOES];

    static readonly ConstantsType[] _silhouette =
    [
        SilhouetteFace, SilhouetteHair, SilhouetteMustache, SilhouetteAcc, SilhouetteTop, SilhouetteBottom, SilhouetteShoes, SilhouetteBelt,
    ];

    /// <summary>A face, and the build that belongs to it.</summary>
    public sealed record BodyData(int FaceID, string FaceAssetName, string BodyShapeName);

    public Material? SilhouetteMaterial => field ??= ResourceManager.Load<Material>(SILHOUETTE_MATERIAL_PATH);

    /// <summary>A boxer without a row of his own gets what the default face has.</summary>
    public static int GetDefaultItemID(int id, CostumeType type)
    {
        var row = RowOf(id);
        return type switch
        {
            CostumeType.GLOVES => Constant(DefaultGlove),
            CostumeType.HAIR => row?.DefaultHairID ?? 0,
            CostumeType.FACE => row?.FaceID ?? 0,
            CostumeType.TOP => Constant(DefaultTop),
            CostumeType.BOTTOMS => Constant(DefaultBottom),
            CostumeType.SHOES => Constant(DefaultShoes),
            CostumeType.ACC => row?.DefaultAccID ?? 0,
            CostumeType.MUSTACHE => row?.DefaultMustacheID ?? 0,
            CostumeType.BELT => Constant(DefaultBelt),
            CostumeType.MAKEUP => row?.DefaultMakeUp ?? 0,
            _ => COSTUME_TYPE_UNKNOWN,
        };
    }

    public static List<InventoryItem> GetDefaultCostumes(int id) => Items(_defaultTypes.Select(type => GetDefaultItemID(id, type)));

    public static InventoryItem? GetDefaultCostumeItem(int id, CostumeType type) => Items([GetDefaultItemID(id, type)]).FirstOrDefault();

    public static string? GetBodyShapeName(int id) => CharacterTable.Instance.GetBodyData(id)?.ShapeAnimName;

    /// <summary>The same build in another skin: they stand in the name of a shape, as in "Heavy_Dark".</summary>
    public static string? InSkin(string? shape, string? skin) => string.IsNullOrEmpty(skin) || shape?.Split('_') is not [var build, _] ? shape : $"{build}_{skin}";

    /// <summary>What was dyed, by the part that shows it.</summary>
    public static Dictionary<string, Color> GetPartsColors(IEnumerable<InventoryItem> costumes)
    {
        var colors = new Dictionary<string, Color>();
        foreach (var item in costumes.Where(item => item.ColorIdx > 0))
        {
            if (ConvertInventoryToCostume(item) is { costumeType: not CostumeType.FACE } costume && CharacterCustomizeTable.Instance.GetColor(costume.costumeType, item.ColorIdx) is { } color)
                colors[costume.partsName] = UIItemColorPicker.ColorOf(color);
        }
        return colors;
    }

    /// <summary>None when no face is known.</summary>
    public static BodyData? GetBodyData(IEnumerable<InventoryItem>? costumes, int id)
    {
        var worn = ByType(costumes);
        if (id < 1 && worn.TryGetValue(CostumeType.FACE, out var own))
            id = own.itemID;
        if (!ByType(GetDefaultCostumes(id)).TryGetValue(CostumeType.FACE, out var face))
            return null;

        // Paint is the same face once more.
        var look = worn.TryGetValue(CostumeType.MAKEUP, out var makeup) && makeup.dependencyID == face.itemID ? makeup : face;
        var skin = CharacterCustomizeTable.Instance.GetColor(CostumeType.FACE, costumes?.FirstOrDefault(item => item.id == face.itemID)?.ColorIdx ?? 0)?.skin;
        return new(face.itemID, look.partsName, InSkin(GetBodyShapeName(face.itemID), skin) ?? "");
    }

    /// <summary>Parts by kind, without face and gloves.</summary>
    public static Dictionary<CostumeType, string>? GetClothesAssetNames(BodyData? body, IEnumerable<InventoryItem>? costumes)
    {
        if (body == null)
            return null;

        var clothes = ByType(GetDefaultCostumes(body.FaceID));
        foreach (var (type, costume) in ByType(costumes))
        {
            if (IsApplicableCostume(costume, body.FaceID))
                clothes[type] = costume;
        }
        return clothes.Where(entry => entry.Key is not (CostumeType.GLOVES or CostumeType.FACE or CostumeType.MAKEUP))
            .ToDictionary(entry => entry.Key, entry => entry.Value.partsName);
    }

    /// <summary>A complete set has gloves of its own.</summary>
    public static string GetGloveAssetName(GearItem? glove, IEnumerable<GearItem?>? gears) =>
        GearSetTable.Instance.GetGearSet(gears, -1)?.SetData.PartsName is { Length: > 0 } set ? set
        : GearItemTable.Instance.Get(glove?.id ?? Constant(DefaultGlove))?.partsName ?? "";

    public static GearItem? FindMainGlove(IReadOnlyCollection<GearItem?>? gears, IReadOnlyCollection<GearSlotItem>? slots) =>
        slots?.FirstOrDefault(slot => slot.SlotIdx == (byte)GearSlotType.GLOVE_SLOT1) is { } main
            ? gears?.FirstOrDefault(gear => gear?.sn == main.GloveSn)
            : gears?.FirstOrDefault(gear => gear is { GearType: GearItemType.GLOVE });

    public static GearItem? GetDefaultGlove() =>
        GearItemTable.Instance.Get(Constant(DefaultGlove)) is { } row ? new() { id = row.itemID } : null;

    public static CostumeItemData? ConvertInventoryToCostume(InventoryItem? item) => item == null ? null : CostumeItemTable.Instance.Get(item.id);

    public static List<CostumeItemData> ConvertCostumeItemList(IEnumerable<InventoryItem>? items) =>
        [.. (items ?? []).Select(ConvertInventoryToCostume).OfType<CostumeItemData>()];

    /// <summary>Some costumes belong to one face.</summary>
    public static bool IsApplicableCostume(CostumeItemData? costume, int id) => costume != null && (costume.dependencyID == 0 || costume.dependencyID == id);

    /// <summary>Another costume of the list covers it.</summary>
    public static bool isHideCostume(List<CostumeItemData>? costumes, CostumeItemData? target) =>
        costumes == null || target == null || costumes.Exists(worn => worn.itemID == target.itemID)
            && costumes.Exists(worn => worn.intrudeParts != 0 && worn.IntrudePartArray.Contains(target.costumeType));

    public static List<InventoryItem> GetSilhouetteCostumes() => Items(_silhouette.Select(Constant));

    public static Dictionary<CostumeType, string> GetSilhouetteCostumeAssetNames() =>
        ByType(GetSilhouetteCostumes()).ToDictionary(entry => entry.Key, entry => entry.Value.partsName);

    /// <summary>An opponent who is not known yet.</summary>
    public static bool IsSilhouette(Character? boxer) => boxer.OrNull()?.silhouette is { isSilhouetteMaterial: true };

    /// <summary>The boxer wears exactly that.</summary>
    public static bool CompareAssetName(Character? boxer, string[]? names, string? shape) =>
        names is { Length: > 0 } && boxer != null && boxer.BodyShape == shape && boxer.GetPartsNames().SequenceEqual(names);

    /// <summary>Waits until a boxer is ready, and tells who ordered him.</summary>
    public void BuildCharacter_Async(CharacterCreateBuilder builder) => StartRoutine(StartBuildCharacter(builder));

    public static IEnumerator StartBuildCharacter(CharacterCreateBuilder? builder)
    {
        if (builder == null)
            yield break;

        do
            yield return null;
        while (!builder.IsDone());
    }

    static Rules.Boxers.BodyData? RowOf(int id) => CharacterTable.Instance.GetBodyData(id) ?? CharacterTable.Instance.GetBodyData(Constant(DefaultFace));

    static Dictionary<CostumeType, CostumeItemData> ByType(IEnumerable<InventoryItem>? items)
    {
        var costumes = new Dictionary<CostumeType, CostumeItemData>();
        foreach (var costume in ConvertCostumeItemList(items))
            costumes[costume.costumeType] = costume;
        return costumes;
    }

    static List<InventoryItem> Items(IEnumerable<int> ids) => [.. ids.Where(id => CostumeItemTable.Instance.Get(id) != null).Select(id => new InventoryItem { id = id })];

    static int Constant(ConstantsType type) => (int)ConstantTable.Instance.Get(type);
}
