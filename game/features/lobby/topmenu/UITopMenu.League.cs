namespace Velmora.UI;

public sealed partial class UITopMenu
{
    const float StarCountSeconds = 0.8f;

    /// <summary>The player's star points, and those of the next gift on the road.</summary>
    public UILabelHelper? _score, _maxScore;
    public UISprite? _tierIcon;

    /// <summary>The next gift.</summary>
    public UICommonRewardIcon_RecyclingScrollListItem? _nextReward;

    /// <summary>Something on the road wants to be seen.</summary>
    public SceneObject? _starPointRoadEffect;
    public ProgressBar? _starPoint_Slider;

    /// <summary>Runs to what the last matches made of them, and then a word tells what comes next.</summary>
    public UIScoringNaturalNumber? _starCounter;
    public UIStarPointRoadSoundComponent? _starSounds;
    public UIStarPointRoadNotice? _starNotice;

    /// <summary>As they showed last.</summary>
    long? _shownStars;

    /// <summary>Holds all that tells of the league; the lobby shows it.</summary>
    public SceneObject? _starPointObject;

    public void SetLeagueInfo()
    {
        var mine = DivisionLeagueManager.instance.curRanking?.MyData;
        _tierIcon.OrNull()?.sceneObject.active = mine != null;
        _score?.DoRefresh([mine == null ? "-" : $"{mine.SCORE:n0}"]);
        _tierIcon.SetSprite(DivisionLeagueManager.instance.myTierImage);
        if (mine == null)
            return;

        var road = StarPointRoadManager.instance;
        var (goal, before) = (road.GetGoalSpotData(isPrevSpot: false), road.GetGoalSpotData(isPrevSpot: true));
        var gift = goal == null ? null : road.GetGifts(goal).FirstOrDefault(gift => road.IsAhead(goal, gift));
        _nextReward.OrNull()?.sceneObject.active = gift != null;
        _maxScore.OrNull()?.sceneObject.active = gift != null;
        if (gift != null && UIStarPointRoadListItem.BestOf(gift) is { } best)
            _nextReward?.Set(best);
        _maxScore?.DoRefresh([$"{goal?.SpotStarpoint:n0}"]);
        _starPointRoadEffect.OrNull()?.active = road.IsEffectOn;
        CountStars(mine.SCORE, before?.SpotStarpoint ?? 0, goal?.SpotStarpoint ?? mine.SCORE);
    }

    void CountStars(long now, long begin, long end)
    {
        // Whoever left the lobby while it ran may come back with other points.
        if (_starCounter is not { } counter || counter.playing && counter.valueTo == now)
            return;

        var before = _shownStars is { } shown && _starPointObject is { isShown: true } ? shown : now;
        counter.Init(before, begin, Math.Max(end, begin + 1));
        if (_starPointObject is { isShown: true } || _shownStars == null)
            _shownStars = now;
        if (before == now)
            return;

        var sound = before < now ? UIStarPointRoadSoundComponent.eSoundType.Gauge_Increase : UIStarPointRoadSoundComponent.eSoundType.Gauge_Decrease;
        _starSounds?.PlaySound(sound);
        counter.finishFunc = () =>
        {
            _starSounds?.StopGauge();
            _starSounds?.PlaySound(UIStarPointRoadSoundComponent.eSoundType.Value_Change_Complete);
            _starNotice?.SetData();
        };
        counter.Play(now, StarCountSeconds);
    }

    /// <summary>Before the league there is nothing to show.</summary>
    public void SetViewLeagueInfo(bool enable)
    {
        enable &= ContentsUnlock.IsNear("League") && DivisionLeagueManager.instance.curRanking?.MyData != null;
        _starPointObject.OrNull()?.active = enable;
        if (enable)
            SetLeagueInfo();
    }

    /// <summary>What waits on the way.</summary>
    public void OnClickLeagueIcon()
    {
        if (!ContentsUnlock.IsUnlock("ChallengeMode"))
            return;

        if (StarPointRoadManager.instance.IsStarPointRoadOn)
            GameManager.Goto(GameSceneType.StarPointRoad);
        else
            UIPopupUtil.ShowPopup("RewardScrollPopup");
    }
}
