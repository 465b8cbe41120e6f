namespace Velmora.UI;

public sealed partial class UITopMenu
{
    const float StarCountSeconds = 0.8f;

    /// <summary>The player's star points, and those of the next tier.</summary>
    public UILabelHelper? _score, _maxScore;
    public UISprite? _tierIcon;

    /// <summary>What waits in the next tier.</summary>
    public UISprite? _nextRewardSprite;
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
        if (mine == null || TierTable.Instance.GetBoxData((int)mine.SCORE, 0) is not { } tier)
            return;

        _tierIcon.SetSprite(tier.TierImage);
        var next = TierTable.Instance.GetTierData(tier.TierKey + 1);
        _nextRewardSprite.OrNull()?.sceneObject.active = next != null;
        _maxScore.OrNull()?.sceneObject.active = next != null;
        _nextRewardSprite.SetSprite(BoxTable.Instance.GetBoxData(next?.GuideBoxLsit.LastOrDefault() ?? 0)?.BoxImage);
        _maxScore?.DoRefresh([$"{next?.TierTrophy:n0}"]);
        CountStars(mine.SCORE, tier.TierTrophy, next?.TierTrophy ?? mine.SCORE);
    }

    void CountStars(long now, long begin, long end)
    {
        if (_starCounter is not { } counter || counter.playing)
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
            _starSounds?.StopSound(sound);
            _starSounds?.PlaySound(UIStarPointRoadSoundComponent.eSoundType.Value_Change_Complete);
            _starNotice?.SetData();
        };
        counter.Play(now, StarCountSeconds);
    }

    /// <summary>Without a league there is nothing to show.</summary>
    public void SetViewLeagueInfo(bool enable)
    {
        enable &= DivisionLeagueManager.instance.curRanking?.MyData != null;
        _starPointObject.OrNull()?.active = enable;
        if (enable)
            SetLeagueInfo();
    }

    /// <summary>What waits on the way.</summary>
    public void OnClickLeagueIcon()
    {
        if (ContentsUnlock.IsUnlock("ChallengeMode"))
            GameManager.Goto(GameSceneType.StarPointRoad);
    }
}
