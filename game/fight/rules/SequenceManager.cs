namespace Game.Fight.Rules;

/// <summary>
/// Owns the sequences that a match plays: camera moves and slow motion of a hit, intros, getting up, results. One plays on each
/// layer. A sequence that nobody made is no error: it just does not play.
/// </summary>
/// <remarks>
/// SequenceManager.Finding.cs   which sequence belongs to what happened
/// SequenceManager.Playing.cs   how they play, one after another too, and how they end
/// SequenceManager.Match.cs     what the match asks for
/// SequenceManager.Loading.cs   loading ahead
/// </remarks>
public sealed partial class SequenceManager : MonoSingleton<SequenceManager>
{
    public const string LayerNameMiss = "Miss", LayerNameBlockBreak = "BlockBreak", LayerNameGroggyWarning = "StateGroggyWarning", LayerNameMegaPunch = "MegaPunch";
    public const string DownRecoverySample_PC = "DownRecovery_PC_Sample", DownRecoverySample_NPC = "DownRecovery_NPC_Sample";

    /// <summary>The first second of a sequence that answers a punch belongs to whoever makes it.</summary>
    public const float PreviewSkipTime = 1;
    public const float DefaultPlaybackRate = 1, GroggyCameraZoomTime = 1;

    /// <summary>Seconds of the match that pass slowly when a boxer begins to stagger.</summary>
    const float BulletTimeLength = 0.3f;

    static int? _gameCameraLayerMask;

    readonly Dictionary<string, Timeline> sequences = new(StringComparer.OrdinalIgnoreCase);
    readonly HashSet<string> unavailables = new(StringComparer.OrdinalIgnoreCase);
    readonly HashSet<string> RuntimeSequencers = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Moves the camera back after a sequence, and after a knock-down. Seconds.</summary>
    public float _CameraResetTime = 0.2f, _CameraResetTimeOnDown = 0.4f;

    /// <summary>Without it only what the player does is staged: his punches, and his evades.</summary>
    public bool _ApplyEnemy = true;

    /// <summary>Names of the intros; a fight picks one of each.</summary>
    public string[] pcIntros = [], npcIntros = [];

    public static bool isPlaying => available && instance.playingList.Count > 0;

    public bool paused { get; private set; }

    /// <summary>False while sequences are being loaded ahead.</summary>
    public bool isDone { get; private set; } = true;

    protected override void Created()
    {
        foreach (var sequence in sceneObject.AllBelow<Timeline>(hiddenToo: true))
        {
            Add(sequence);
            sequence.Stop();
            sequence.sceneObject.active = false;
        }

        _gameCameraLayerMask ??= Camera.main?.cullingMask;
    }

    /// <summary>Gives the whole scene back to the camera after a sequence that hid parts of it.</summary>
    public static void RestoreBackground()
    {
        if (_gameCameraLayerMask is { } mask)
            Camera.main?.cullingMask = mask;

        BoxerRecords.Add(NewReplayEventType.RestoreBackground);
    }

    public static void Reset()
    {
        if (available)
            instance.Stop();

        if (GameCamera.available)
            GameCamera.instance.Reset();
    }

    void Add(Timeline sequence)
    {
        if (sequences.TryAdd(sequence.sceneObject.name, sequence))
            sequence.onStopped += OnPlaybackStopped;
    }

    static bool MovesGameCamera(Timeline sequence) =>
        GameCamera.available && sequence.tracks.Any(track => track.affectedObject == GameCamera.instance.cameraTM?.sceneObject);
}
