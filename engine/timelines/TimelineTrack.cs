namespace Engine;

/// <summary>The events of a timeline that happen to one object.</summary>
[Named("track")]
public sealed class TimelineTrack : SceneComponent
{
    SceneObject? _found;
    int _lookedIn = -1;

    /// <summary>"Timelines for Player"</summary>
    public string name => sceneObject.name;

    /// <summary>Name or path of the object, as the file has it.</summary>
    [Chief] public string affectedObjectPath = "";

    /// <summary>Can be replaced: shared timelines act on the boxers of the present match. Null: no such object.</summary>
    [Runtime]
    public SceneObject? affectedObject
    {
        get
        {
            // Every event asks, and looking through the world takes its time.
            if (_found == null && _lookedIn != Clock.frame && affectedObjectPath.Length > 0)
                (_found, _lookedIn) = (SceneObject.Find(affectedObjectPath), Clock.frame);
            return _found.OrNull();
        }
        set => _found = value;
    }

    public IReadOnlyList<TimelineEvent> events => sceneObject.AllOn<TimelineEvent>();
}
