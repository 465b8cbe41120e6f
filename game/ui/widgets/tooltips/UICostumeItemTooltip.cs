namespace Velmora.UI;

/// <summary>Tells what a costume is, and which boxers may wear it.</summary>
public sealed class UICostumeItemTooltip : UIToolTipHandle
{
    static readonly SingleTooltip<UICostumeItemTooltip> _one = new("Prefabs/UI/UIItems/UICostumeTooltip");

    public UILabelHelper labelName = null!, labelDesc = null!, labelWearer = null!;
    public TooltipBox box = null!;

    public static void Show(Vector3 position, CostumeItemData row)
    {
        if (_one.Open() is not { } tooltip)
            return;

        tooltip.labelName.SetTextWithId(row.nameID);
        tooltip.labelDesc.SetTextWithId(row.descID);
        tooltip.labelWearer.SetTextWithId(row.dependencyID == 0 ? "Common_CostumeTooltip_CommonCostume" : $"Common_FACE_Name_{row.dependencyID}");
        tooltip.box.Place(position, above: 52);
    }

    public static void OnTooltipEnd() => _one.Close();
}
