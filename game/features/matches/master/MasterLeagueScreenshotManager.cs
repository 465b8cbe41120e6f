namespace Game.Features.Matches.Master;

/// <summary>
/// Group pictures of the league's best, posed side by side far from everything else. Each is made once; several live boxers on a small window would cost
/// more than one picture.
/// </summary>
public sealed class MasterLeagueScreenshotManager : MonoSingleton<MasterLeagueScreenshotManager>
{
    public enum eContentsType { Promotion_Preliminary, Promotion_Final, Promotion_Preliminary_Results }

    /// <param name="texture">None when no picture was made.</param>
    public delegate void OnScreenshotComplete(Texture? texture);

    /// <summary>Pixels, and units between two boxers.</summary>
    const int Width = 1200, Height = 480;
    const float Beside = 12.4f;

    /// <summary>From the middle to both sides.</summary>
    static readonly string[] _poses = ["rival_league_leaderboard_pose_01", "rival_league_leaderboard_pose_02", "GroupMatchTargetSelect_Idle01", "TagMatchpose_02", "TagMatchpose_03"];

    /// <summary>By kind and season: the next season has others.</summary>
    readonly Dictionary<(eContentsType, int), Texture> _screenshots = [];
    Routine? _work;

    public override bool destroyOnLoad => false;

    static int Season => MasterLeagueManager.instance.CurrentMasterLeagueSeason;

    /// <summary>None before it was made.</summary>
    public Texture? GetScreenshot(eContentsType content) => _screenshots.GetValueOrDefault((content, Season));

    public override void OnReset() => RemoveAllScreenshot();

    /// <summary>Another player sees another league.</summary>
    void RemoveAllScreenshot() => _screenshots.Clear();

    /// <param name="rankers">From the left.</param>
    public void StartScreenshot(eContentsType content, IEnumerable<MatchUserProfileHub?> rankers, OnScreenshotComplete callback)
    {
        if (GetScreenshot(content) is { } known)
            callback(known);
        else if (GameLoop.isHeadless || rankers.OfType<MatchUserProfileHub>().ToList() is not { Count: > 0 } shown)
            callback(null);
        else
            _work = StartRoutine(Capture(_work, content, shown, callback));
    }

    /// <param name="before">Another picture that is still being made.</param>
    IEnumerator Capture(Routine? before, eContentsType content, List<MatchUserProfileHub> rankers, OnScreenshotComplete callback)
    {
        while (before is { isDone: false })
            yield return null;
        if (GetScreenshot(content) is { } known)
        {
            callback(known);
            yield break;
        }

        var mainTextureUtil = UIRenderTextureUtil.Create("League picture", new(0, 4000, 1800));
        (mainTextureUtil.Width, mainTextureUtil.Height) = (Width, Height);
        var lens = mainTextureUtil.Lens;
        (lens.fieldOfView, lens.farClip) = (17.6f, 200);
        lens.transform.localPosition = new(0, 11.2f, 78);
        lens.transform.localRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI);

        var boxers = new List<Character>();
        foreach (var (index, ranker) in rankers.Index())
        {
            // Seen from the front, the first stands at the left. Whoever is further out stands behind.
            var side = index - (rankers.Count - 1) / 2f;
            var spot = new SceneObject($"Place {index}", mainTextureUtil.SpawnTransform);
            spot.transform.localPosition = new(-Beside * side, 0, -1.6f * MathF.Abs(side));
            spot.transform.localRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, 0.14f * side);
            new CharacterCreateBuilder().SetPlayerData(new BasePlayerDataBuilder(ranker).Build()).SetParent(spot.transform).SetScenelingName("Boxer").Build(boxers.Add);
        }
        while (!mainTextureUtil.isGone && (boxers.Count < rankers.Count || boxers.Exists(boxer => boxer is { isGone: false, isDone: false })))
            yield return null;

        foreach (var (index, boxer) in boxers.Index())
            boxer.OrNull()?.Idle(_poses[(int)MathF.Abs(2 * (index - (boxers.Count - 1) / 2f)) % _poses.Length]);

        // They stand so at once, or the names below would wait for them.
        for (var frame = 0; frame < 2; frame++)
            yield return WaitFor.FrameEnd;
        foreach (var boxer in boxers)
            boxer.OrNull()?.sceneObject.Get<ClipPlayer>()?.EndFades();
        for (var frame = 0; frame < 2; frame++)
            yield return WaitFor.FrameEnd;

        if (!mainTextureUtil.isGone)
        {
            _screenshots[(content, Season)] = mainTextureUtil.CreateCaptureTexture();
            mainTextureUtil.sceneObject.Destroy();
        }
        callback(GetScreenshot(content));
    }
}
