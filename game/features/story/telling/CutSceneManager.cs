namespace Game.Features.Story.Telling;

/// <summary>A place of which the player sees some pictures when he comes there first.</summary>
public enum eCutSceneMode { Invalid, IntroMovie, Arcade_Intro_0, Challenger_Intro_0, Survival_Intro_0 }

/// <summary>Shows the pictures of a place, once for each player (content/screens/story/cutscenes.yaml). Any key goes on.</summary>
public sealed class CutSceneManager : MonoSingleton<CutSceneManager>
{
    const string key_start = "CutSceneStart", key_end = "CutSceneEnd";

    /// <summary>Whoever is newer has enough to look at.</summary>
    const int FirstLevel = 4;

    /// <summary>Seconds in which no key goes on: it was meant for the screen before.</summary>
    const float Begin = 0.5f;

    static readonly Dictionary<string, eCutSceneMode> _places = new()
    {
        [$"{GameSceneType.ArcadeWorldMap}"] = eCutSceneMode.Arcade_Intro_0,
        [$"{GameSceneType.LeaguePlayerSearch}"] = eCutSceneMode.Challenger_Intro_0,
    };

    Action? _OnFinishCallBack;
    CutSceneData? curData;
    SceneObject? curCutScene, _covered;
    double _since;

    public CutSceneData[] _CutSceneDatas = [];

    [Runtime] public eCutSceneMode curMode { get; private set; }

    public bool isPlaying => curCutScene.OrNull() != null;

    public bool TakesKeys => isPlaying && Clock.realTime - _since > Begin;

    /// <summary>What belongs to a scene of the game; nothing for most of them, and for newcomers.</summary>
    public static eCutSceneMode GetParseMode(string sceneName) => AccountDataManager.UserData is { Level: >= FirstLevel } ? _places.GetValueOrDefault(sceneName) : eCutSceneMode.Invalid;

    /// <summary>Shows the pictures, if the player has not seen them.</summary>
    /// <param name="mode">Which.</param>
    /// <param name="onCallBack">It is over, or there was nothing to show.</param>
    public void Play(eCutSceneMode mode, Action? onCallBack)
    {
        if (isPlaying)
            return;

        (curMode, _OnFinishCallBack) = (mode, onCallBack);
        curData = isFinish(mode) ? null : Array.Find(_CutSceneDatas, data => data.id == mode);
        if (!ShowPart())
            End();
    }

    /// <summary>The player has seen enough of this picture. The next one comes over it, not over the place behind them.</summary>
    public void Finish()
    {
        _covered.OrNull()?.Destroy();
        (_covered, curCutScene) = (curCutScene, null);
        if (ShowPart())
        {
            if (_covered?.Get<RenderPanel>() is { } before)
                before.depth--;
            return;
        }

        _covered.OrNull()?.Destroy();
        Mark(key_end);
        End();
    }

    /// <summary>It was seen to its end.</summary>
    public static bool isFinish(eCutSceneMode mode) => CommonUtil.HasKey(KeyOf(mode, key_start)) && CommonUtil.HasKey(KeyOf(mode, key_end));

    /// <summary>He has seen enough of all.</summary>
    public void Skip()
    {
        while (isPlaying)
            Finish();
    }

    protected override void EachFrame()
    {
        if (TakesKeys && Keyboard.anyDown && !Keyboard.Down(Key.MouseLeft) && !Keyboard.Down(Key.Escape))
            Finish();
    }

    static string KeyOf(eCutSceneMode mode, string word) => $"{mode}/{word}/{AccountDataManager.UserData?.MemberIDX}";

    bool ShowPart()
    {
        if (curData?.Dequeue() is not { } template)
            return false;

        curCutScene = template.Copy(UIManager.instance.Root);
        _since = Clock.realTime;
        Mark(key_start);
        return true;
    }

    void Mark(string word) => CommonUtil.SetInt(KeyOf(curMode, word), 1);

    void End()
    {
        var finished = _OnFinishCallBack;
        (_OnFinishCallBack, curMode, curData) = (null, eCutSceneMode.Invalid, null);
        finished?.Invoke();
    }
}
