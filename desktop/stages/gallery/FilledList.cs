using Engine;

namespace Desktop;

/// <summary>Puts entries into the drop-down list beside it and chooses the first.</summary>
public sealed class FilledList : SceneComponent
{
    public string[] entries = [];
    public bool isOpen;

    protected override void Started()
    {
        var list = sceneObject.Get<DropDownList>()!;
        foreach (var entry in entries)
            list.AddItem(entry);
        list.value = entries[0];
        if (isOpen)
            list.Open();
    }
}
