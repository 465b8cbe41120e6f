namespace Rules.Boxers;

/// <summary>How a boxer that can be played is shown. Boxers are named by the item id of their face.</summary>
public sealed class SelectableCharacterCommonData
{
    public int CharacterID;
    public string Common_Image = "";
    public string IconName = "";
}

/// <summary>A boxer's body, and what they wear while nothing else is chosen.</summary>
public sealed class BodyData
{
    public int CharacterID;
    public int FaceID;
    public string ShapeAnimName = "";
    public int DefaultHairID;
    public int DefaultMustacheID;
    public int DefaultAccID;
    [Column("DefaultSkinID")] public int DefaultMakeUp;

    /// <summary>A number of <see cref="eTargetBody"/>.</summary>
    public int BodyType;
}

public sealed class CharacterContainer : TableContainer
{
    [Rows("SelectableCharacterCommonData")] public List<SelectableCharacterCommonData> SelectableCommonDatas = [];
    [Rows("BodyData")] public List<BodyData> BodyDatas = [];
}

/// <summary>The boxers that can be played.</summary>
public sealed class CharacterTable : BaseTable<int, BodyData, CharacterContainer, CharacterTable>
{
    List<SelectableCharacterCommonData> _selectable = [];
    List<BodyData> _bodies = [];

    public override int Count => _bodies.Count;

    /// <summary>The boxers to choose from, in the order of the file.</summary>
    public IReadOnlyList<SelectableCharacterCommonData> GetSelectableCommonDatas() => _selectable;

    public SelectableCharacterCommonData? GetSelectableCommonData(int characterId) => _selectable.Find(row => row.CharacterID == characterId);

    public BodyData? GetBodyData(int characterId) => _bodies.Find(row => row.CharacterID == characterId);

    public override void Release() => (_selectable, _bodies) = ([], []);

    protected override bool Build(StringBuilder message, CharacterContainer container, bool checkValidity)
    {
        (_selectable, _bodies) = (container.SelectableCommonDatas, container.BodyDatas);
        return true;
    }
}
