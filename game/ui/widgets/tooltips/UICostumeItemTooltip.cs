namespace Velmora.UI;

/// <summary>Tells what a costume is, and which boxers may wear it.</summary>
public sealed class UICostumeItemTooltip : UIToolTipHandle
{
    const string Template = "Prefabs/UI/UIItems/UICostumeTooltip";

    static UICostumeItemTooltip? instance;

    public UILabelHelper labelName = null!, labelDesc = null!, labelWearer = null!;
    public TooltipBox box = null!;

    public static void Show(Vector3 position, CostumeItemData row)
    {
        if (instance == null)
            instance = UITooltipDepthPanel.Attach<UICostumeItemTooltip>(Template);
        if (instance == null)
            return;

        instance.labelName.SetTextWithId(row.nameID);
        instance.labelDesc.SetTextWithId(row.descID);
        instance.labelWearer.SetTextWithId(row.dependencyID == 0 ? "Common_CostumeTooltip_CommonCostume" : $"Common_FACE_Name_{row.dependencyID}");
        instance.sceneObject.active = true;
        instance.box.Place(position, above: 52);
    }

    public static void OnTooltipEnd() => instance.OrNull()?.sceneObject.active = false;

    /// <summary>Each one is made anew.</summary>
    protected override void Disabled() => sceneObject.Destroy();

    protected override void Destroyed() => instance = instance == this ? null : instance;
}
