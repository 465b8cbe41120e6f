namespace Game.UI.Framework.Lists;

/// <summary>
/// Keeps as many copies of one thing below its node as a screen asks for, for lists of a few entries. What such an entry looks like says its
/// first child, which is the first entry, or else a template.
/// </summary>
public sealed class ListItemHelper : SceneComponent
{
    readonly List<SceneObject> items = [];

    SceneObject? prefab;

    /// <summary>The template, when no child shows what an entry looks like.</summary>
    public string PrefabPath = "prefabs/ui/listitems", PrefabName = "";

    /// <summary>Called with each entry and its place, also with those that stay.</summary>
    [Runtime] public Action<SceneObject, int>? onInit { get; set; }

    public int Count => items.Count;

    public SceneObject? Get(int index) => items.ElementAtOrDefault(index);

    public void SetCount(int count)
    {
        Prepare();
        while (items.Count > count)
        {
            items[^1].active = false;
            // The first one is what the others are made of.
            if (items[^1] != prefab)
                items[^1].Destroy();
            items.RemoveAt(items.Count - 1);
        }
        while (items.Count < count && prefab != null)
        {
            var item = items.Count == 0 && prefab.transform.parent == transform ? prefab : prefab.Copy(transform, $"{prefab.name}{items.Count}");
            item.active = true;
            items.Add(item);
        }

        for (var i = 0; i < items.Count; i++)
            onInit?.Invoke(items[i], i);
        sceneObject.Get<ChildLayout>()?.Reposition();
    }

    void Prepare()
    {
        if (prefab != null)
            return;
        prefab = PrefabName.Length > 0 ? ResourceManager.LoadPrefab($"{PrefabPath}/{PrefabName}") : transform.childCount > 0 ? transform[0].sceneObject : null;
        if (prefab?.transform.parent == transform)
            prefab.active = false;
    }
}
