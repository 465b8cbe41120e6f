namespace Game.Match.Result.Challenger;

/// <summary>What each rank of a result means. It stays beside the mark under which it was opened first.</summary>
public sealed class UIRankToolTip : SceneComponent
{
    const string Template = "Prefabs/UI/UIItems/RankToolTip";
    const float FadeTime = 0.2f;
    const int Above = 50;

    static UIRankToolTip? _instance;
    static RenderPanel? _panelCache;

    RenderPanel? _parentPanel;

    /// <summary>From the middle of the mark.</summary>
    public float _offsetX, _offsetY;

    /// <summary>One line for each rank.</summary>
    public UILabel[] ranks = [];

    public static void OnToolTipStart(SceneObject parent)
    {
        _instance = _instance.OrNull() ?? parent.transform.AttatchObject<UIRankToolTip>(Template);
        _instance?.FadeIn(parent);
    }

    public static void OnGloveRelease()
    {
        if (_panelCache.OrNull() is { } panel)
            Tweens.Fade(panel, 0, FadeTime);
    }

    public static void ToolTipDestory() => _instance.OrNull()?.sceneObject.Destroy();

    protected override void Destroyed()
    {
        if (_instance == this)
            (_instance, _panelCache) = (null, null);
    }

    void FadeIn(SceneObject parent)
    {
        _panelCache ??= sceneObject.Get<RenderPanel>();
        _parentPanel ??= parent.transform.parent?.sceneObject.GetAbove<RenderPanel>();
        if (_panelCache == null)
            return;

        _panelCache.alpha = 0;
        if (_parentPanel != null)
            _panelCache.depth = _parentPanel.depth + Above;
        transform.localPosition = new(_offsetX, _offsetY, 0);

        var own = GameLogicFunc.GetMatchResultGrade();
        for (var i = 0; i < ranks.Length; i++)
        {
            var grade = MatchResultGrade.S - i;
            var line = $"{grade}: {StringTable.Instance.GetItem($"Label_GameResult_RankResultGuide_Rank{grade}")}";
            ranks[i].text = grade == own ? StringTable.Instance.Format("Scene_ChallengerMatchResult_RankResultGuide_Color", line) ?? line : line;
        }
        Tweens.Fade(_panelCache, 1, FadeTime);
    }
}
