namespace Game.UI.Widgets;

/// <summary>Shows for a moment, then goes back to its pool.</summary>
public sealed class RoundEffect : SceneComponent
{
    SpawnPool? _pool;

    /// <summary>Seconds.</summary>
    public float life = 0.9f;

    void OnSpawned(SpawnPool pool)
    {
        _pool = pool;
        CallLater(nameof(Return), life);
    }

    void OnDespawned(SpawnPool pool) => CancelCalls();

    void Return() => _pool.OrNull()?.Despawn(transform);
}
