namespace Game.Fight.Special;

/// <summary>Points shared cut-scenes at the boxers of this match.</summary>
public static class USSequencerUtils
{
    const string TimelineName = "Timelines for {0}";

    public static void SetAffectedObject(Timeline sequence, string name, SceneObject? node)
    {
        foreach (var track in TracksOf(sequence, name))
            track.affectedObject = node;
    }

    static IEnumerable<TimelineTrack> TracksOf(Timeline sequence, string name)
    {
        var wanted = string.Format(CultureInfo.InvariantCulture, TimelineName, name);
        return sequence.tracks.Where(track => track.name == wanted);
    }
}
