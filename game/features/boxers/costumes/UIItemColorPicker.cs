namespace Game.Features.Boxers.Costumes;

/// <summary>A row of colours for something that a boxer wears, or for his skin. He shows the touched one at once.</summary>
public sealed class UIItemColorPicker : SceneComponent
{
    readonly List<UIColorPickItem> cached_list = [];

    Character? _character;

    /// <summary>What all colours are copies of.</summary>
    public UIColorPickItem _colorPickerItem = null!;
    public UIGrid _grid = null!;

    /// <summary>What is coloured; for the skin it is the face.</summary>
    [Runtime] public CostumeItemData? item { get; private set; }

    /// <summary>The player chose a colour: the costume, and the colour's number.</summary>
    [Runtime] public Action<CostumeItemData, int> OnChangeColor { get; set; } = static (_, _) => { };

    /// <summary>Offers the colours of a costume. One that keeps its own shows none.</summary>
    /// <param name="selected">The colour that it has.</param>
    public void MakeColorPicker(Character? boxer, CostumeItemData? costume, int selected)
    {
        (_character, item) = (boxer, costume);
        foreach (var old in cached_list)
            old.sceneObject.Destroy();
        cached_list.Clear();

        var own = Color.white;
        var isSkin = costume?.costumeType == CostumeType.FACE;
        var canHave = costume != null && (isSkin || PartsAsset.instance.GetOwnColor(costume.partsName, boxer.OrNull()?.BodyShape, out own));
        sceneObject.active = canHave;
        if (!canHave)
            return;

        var colors = CharacterCustomizeTable.Instance.GetColors(costume!.costumeType);
        if (!isSkin && colors.Count > 0)
            MakeColorPicker(0, own);
        foreach (var row in colors.Where(row => row.index == selected || isSkin || !IsSame(ColorOf(row), own)))
            MakeColorPicker(row.index, ColorOf(row));
        _grid.Reposition();

        // Nobody chose this skin: it is the one that he was born with.
        var born = isSkin && selected == 0 ? colors.FirstOrDefault(row => boxer.OrNull()?.BodyShape?.EndsWith($"_{row.skin}", StringComparison.Ordinal) == true)?.index : null;
        SetMarker(born ?? selected);
    }

    public void MakeColorPicker(int colorIdx, Color color)
    {
        var swatch = _colorPickerItem.sceneObject.Copy(_grid.transform, $"{colorIdx}").Get<UIColorPickItem>()!;
        swatch.sceneObject.active = true;
        swatch.Set(colorIdx, color, OnSelectColor);
        cached_list.Add(swatch);
    }

    public void SetMarker(int index) => cached_list.ForEach(swatch => swatch.SetColorPickItem(index));

    /// <summary>The boxer shows one of the colours. Nothing is kept by that.</summary>
    public void SetColor(int index)
    {
        if (cached_list.Find(swatch => swatch.index == index) is { } swatch)
            SetColor(swatch);
    }

    void SetColor(UIColorPickItem swatch)
    {
        if (item is not { } costume || _character.OrNull() is not { } boxer)
            return;

        if (costume.costumeType == CostumeType.FACE)
            boxer.ChangeSkin(CharacterCustomizeTable.Instance.GetColor(CostumeType.FACE, swatch.index)?.skin);
        else
            boxer.ChangePartsColor(costume.partsName, swatch.color);
    }

    public static Color ColorOf(CustomizeColorData row) => GameItemData.ParseColor(row.color) is [var r, var g, var b] ? new(r, g, b) : Color.white;

    static bool IsSame(Color one, Color other) => MathF.Abs(one.r - other.r) + MathF.Abs(one.g - other.g) + MathF.Abs(one.b - other.b) < 0.02f;

    void OnSelectColor(UIColorPickItem swatch)
    {
        SetMarker(swatch.index);
        SetColor(swatch);
        if (item is { } costume)
            OnChangeColor(costume, swatch.index);
    }
}
