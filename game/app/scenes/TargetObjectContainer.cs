namespace Velmora.SceneManagement;

/// <summary>
/// The objects that camera modes speak of, by tag and name: those of the main scene, and of every background that comes and goes.
/// </summary>
public sealed class TargetObjectContainer
{
    /// <summary>Where boxers stand whose camera mode names no place.</summary>
    const string DefaultPlace = "StageFloor";

    readonly List<Target> _targets = [];
    readonly Dictionary<Transform, Transform?> parentBackup = [];

    readonly record struct Target(TargetTag tag, SceneObject node, Scene scene);

    public void Init() => Collect(Scenes.active);

    public void OnSceneLoaded(Scene scene, LoadMode mode) => Collect(scene);

    /// <summary>Who stands in a scene that goes returns to where he came from.</summary>
    public void OnSceneUnloaded(Scene scene)
    {
        RestoreParents();
        _targets.RemoveAll(target => target.scene == scene || target.node == null);
    }

    /// <summary>Of several with one name the latest.</summary>
    public SceneObject? FindTarget(TargetTag tag, string? targetName) =>
        string.IsNullOrEmpty(targetName) ? null : FindTargets(tag).LastOrDefault(node => node.name == targetName);

    public List<SceneObject> FindTargets(TargetTag tag) =>
        [.. _targets.Where(target => target.tag == tag && target.node != null).Select(target => target.node)];

    /// <summary>Puts all of a tag at a place of the background.</summary>
    public void ChangeParent(TargetTag tag, string targetName)
    {
        if (targetName.Length == 0 && tag == TargetTag.NPC)
            return;

        if (FindTarget(TargetTag.Respawn, targetName.Length == 0 ? DefaultPlace : targetName) is not { } place)
            return;

        foreach (var node in FindTargets(tag).Select(target => target.transform).Where(node => node.parent != place.transform))
        {
            parentBackup.TryAdd(node, node.parent);
            Place(node, place.transform);
        }
    }

    public void RestoreParents()
    {
        foreach (var (node, parent) in parentBackup)
        {
            if (node != null)
                Place(node, parent.OrNull());
        }
        parentBackup.Clear();
    }

    static void Place(Transform node, Transform? parent)
    {
        node.SetParent(parent, keepWorld: false);
        (node.localPosition, node.localRotation) = (Vector3.Zero, Quaternion.Identity);
    }

    void Collect(Scene scene)
    {
        _targets.RemoveAll(target => target.scene == scene);
        foreach (var root in scene.roots)
            Collect(root, scene);
    }

    /// <summary>What lies below a target belongs to it.</summary>
    void Collect(SceneObject node, Scene scene)
    {
        if (node.tag.Length > 0 && Enum.TryParse(node.tag, out TargetTag tag) && tag != TargetTag.Invalid)
        {
            _targets.Add(new(tag, node, scene));
            return;
        }

        for (var i = 0; i < node.transform.childCount; i++)
            Collect(node.transform[i].sceneObject, scene);
    }
}
