namespace Game.Fight.Effects;

/// <summary>The cameras of the audience: volleys of flashes round the ring, by themselves while a round runs.</summary>
public sealed class FlashEffectManager : MonoSingleton<FlashEffectManager>
{
    public const string PoolName = "FlashEffect";

    /// <summary>A face above the feet of the first row, and below the highest hair of the last.</summary>
    const float Face = 8, Hair = 2;

    readonly List<float> _flashes = [];
    float autoPlayTime, _depth;

    public string[] _PrefabNames = [];

    /// <summary>Flashes of a volley that comes by itself.</summary>
    public int _FlashCount = 5;

    /// <summary>Least and most seconds between two flashes, and between two volleys.</summary>
    public Vector2 _FlashDelay = new(0.1f, 0.3f), _AutoPlayDelay = new(2, 4);

    /// <summary>Where they appear: the middle and half the size of a box.</summary>
    public Vector3 boundsCenter = new(0, 350, 0), boundsExtent = new(1000, 150, 0);

    /// <summary>Flashes come from where people sit: the farther behind, the higher.</summary>
    /// <param name="crowd">Those at one side of the ring.</param>
    public void TakeSeats(Bounds crowd)
    {
        var (low, high) = (crowd.min.Y + Face, crowd.max.Y - Hair);
        (boundsCenter.Y, boundsExtent.Y, _depth) = ((low + high) / 2, (high - low) / 2, crowd.size.Z);
    }

    [Runtime]
    public bool use
    {
        get => enabled;
        set
        {
            if (value == enabled)
                return;
            if (!value)
                Stop();
            enabled = value;
        }
    }

    public override void OnReset() => Stop();

    public void Play(int count) => Play(count, _FlashDelay.X, _FlashDelay.Y);

    public void Play(int count, float delayMin, float delayMax)
    {
        if (!enabled)
            return;
        var time = Clock.time;
        for (var i = 0; i < count; i++)
        {
            _flashes.Add(time);
            time += RandomSource.looks.Range(delayMin, delayMax);
        }
        _flashes.Sort();
    }

    public void Play(int countMin, int countMax, float delayMin, float delayMax) =>
        Play(countMin == countMax ? countMin : RandomSource.looks.Range(countMin, countMax), delayMin, delayMax);

    public void Stop()
    {
        _flashes.Clear();
        PoolExtension.DespawnAll(PoolName);
    }

    protected override void EachFrame()
    {
        if (_flashes.Count == 0 && GameManager.rounding && !SequenceManager.isPlaying && Clock.time >= autoPlayTime)
        {
            Play(_FlashCount);
            autoPlayTime = Clock.time + RandomSource.looks.Range(_AutoPlayDelay.X, _AutoPlayDelay.Y);
        }
        while (_flashes.Count > 0 && _flashes[0] <= Clock.time)
        {
            _flashes.RemoveAt(0);
            Flash();
        }
    }

    void Flash()
    {
        if (_PrefabNames.Length == 0 || PoolExtension.Spawn(PoolName, _PrefabNames[RandomSource.looks.Range(0, _PrefabNames.Length)]) is not { } flash)
            return;
        var row = RandomSource.looks.Range(0f, 1f);
        flash.transform.localPosition = boundsCenter + new Vector3(Within(0, boundsExtent.X), float.Lerp(-boundsExtent.Y, boundsExtent.Y, row), row * _depth);
        SoundManager.OnCameraFlashSpawned();
    }

    static float Within(float middle, float half) => RandomSource.looks.Range(middle - half, middle + half);
}
