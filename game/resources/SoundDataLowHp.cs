namespace Game.Resources;

/// <summary>The warning sound for each height of the player's defence.</summary>
public sealed class SoundDataLowHp
{
    public sealed class Entry
    {
        /// <summary>Share of the full bar at and below which it sounds.</summary>
        [Chief] public float dp;
        public string soundName = "";
    }

    Entry[]? _sorted;

    public Entry[] entries = [];

    /// <summary>Empty when the bar is higher than all entries.</summary>
    public string GetSoundName(float dp)
    {
        _sorted ??= [.. entries.OrderByDescending(e => e.dp)];
        return Array.FindLast(_sorted, e => e.dp >= dp)?.soundName ?? "";
    }
}
