namespace Game.Fight.Special;

/// <summary>Points shared cut-scenes at the boxers of this match, and remembers what they changed in the scene.</summary>
public static class USSequencerUtils
{
    const string TimelineName = "Timelines for {0}";

    static readonly Dictionary<SceneObject, bool> ActiveStates = [];
    static readonly Dictionary<Transform, Transform?> AttachStates = [];
    static readonly Dictionary<SceneComponent, bool> ComponentStates = [];

    public static void Reset()
    {
        ActiveStates.Clear();
        AttachStates.Clear();
        ComponentStates.Clear();
    }

    public static void SetAffectedObject(Timeline sequence, string name, SceneObject? node)
    {
        foreach (var track in TracksOf(sequence, name))
            track.affectedObject = node;
    }

    /// <summary>Only the state before the first change counts.</summary>
    public static void BackupAttachState(Transform? node)
    {
        if (node != null)
            AttachStates.TryAdd(node, node.parent);
    }

    public static void RestoreAttachState(Transform? node)
    {
        if (node != null && AttachStates.Remove(node, out var parent))
            node.SetParent(parent.OrNull(), keepWorld: true);
    }

    public static void BackupActiveState(SceneObject? node)
    {
        if (node != null)
            ActiveStates.TryAdd(node, node.active);
    }

    public static void BackupActiveState(SceneComponent? component)
    {
        if (component != null)
            ComponentStates.TryAdd(component, component.enabled);
    }

    public static void RestoreActiveState(SceneObject? node)
    {
        if (node != null && ActiveStates.Remove(node, out var wasActive))
            node.active = wasActive;
    }

    public static void RestoreActiveState(SceneComponent? component)
    {
        if (component != null && ComponentStates.Remove(component, out var wasEnabled))
            component.enabled = wasEnabled;
    }

    static IEnumerable<TimelineTrack> TracksOf(Timeline sequence, string name)
    {
        var wanted = string.Format(CultureInfo.InvariantCulture, TimelineName, name);
        return sequence.tracks.Where(track => track.name == wanted);
    }
}
