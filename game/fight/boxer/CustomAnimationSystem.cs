namespace Game.Fight.Boxer;

/// <summary>Clips that replace those of a boxer's states. The highest priority counts; a priority has one clip.</summary>
public sealed class CustomAnimationSystem
{
    readonly Dictionary<BoxerState, SortedList<int, string>> _clips = [];

    public void Set(BoxerState state, string? animation, int priority)
    {
        if (string.IsNullOrEmpty(animation))
            return;

        _clips.GetOrAdd(state)[priority] = animation;
    }

    public string? Get(BoxerState state) => _clips.TryGetValue(state, out var clips) && clips.Count > 0 ? clips.Values[^1] : null;

    public void Reset(BoxerState state) => _clips.Remove(state);

    public void Reset(BoxerState state, string? animation)
    {
        if (_clips.TryGetValue(state, out var clips) && clips.IndexOfValue(animation ?? "") is >= 0 and var at)
            clips.RemoveAt(at);
    }
}
