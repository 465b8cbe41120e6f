namespace Game.App;

/// <summary>
/// What the player has chosen and answered since the program began: a record for each class, and for each season where it belongs to one. No new day
/// takes anything from it, since no server was told. Only another player begins without.
/// </summary>
public sealed class PlayerMemory : MonoSingleton<PlayerMemory>
{
    readonly Dictionary<(Type, long), object> _records = [];
    long _player;

    /// <summary>It outlives the way back to the title.</summary>
    public override bool destroyOnLoad => false;

    /// <param name="season">0 for what holds in all of them.</param>
    public static T Of<T>(long season = 0) where T : class, new() => instance.Find<T>(season);

    T Find<T>(long season) where T : class, new()
    {
        if (_player != GameService.memberIdx)
            _records.Clear();
        _player = GameService.memberIdx;
        if (!_records.TryGetValue((typeof(T), season), out var record))
            _records[(typeof(T), season)] = record = new T();
        return (T)record;
    }
}
