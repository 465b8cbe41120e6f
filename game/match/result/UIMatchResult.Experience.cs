namespace Game.Match.Result;

public partial class UIMatchResult
{
    /// <summary>Seconds for which a new level or a task is celebrated, unless the player goes on before.</summary>
    const float PopupTime = 4;

    public SceneObject expObjects = null!;
    public UILabel expDeltaPoint = null!, expShare = null!;

    /// <summary>Above a hundred the hundreds stand in a mark beside the number.</summary>
    public UILabel userLv = null!, lvMark = null!;

    /// <summary>On days on which matches teach more.</summary>
    public UILabelHelper expLabel = null!;

    /// <summary>Counts up what the match brought; in front of it lies what the player had.</summary>
    public UIAdvancedScoringSlider expCounter = null!;
    public ProgressBar expSlider = null!;

    /// <summary>As it was before the match.</summary>
    void ExpUI()
    {
        expDeltaPoint.text = matchResult?.ACQUIRE_EXP > 0 ? Text("Scene_MatchResult_TakeExpValue", (long)matchResult.ACQUIRE_EXP) : StringTable.Instance.GetItem("Scene_MatchResult_NoExp");
        var expRate = matchResult?.RATE ?? 0;
        expLabel.sceneObject.active = expRate > 100;
        expLabel.DoRefresh([(expRate * 0.01f).ToString("0.##", CultureInfo.InvariantCulture)]);
        if (matchResult?.LEVELUP_RESULT is { } change)
        {
            var levels = Enumerable.Range(change.PREV_LEVEL, change.CURRENT_LEVEL - change.PREV_LEVEL + 1).Select(Needed).ToList();
            expCounter.Init(change.PREV_CEXP, levels.SkipLast(1).Sum() + change.CURRENT_CEXP - change.PREV_CEXP, levels, change.PREV_LEVEL, change.CURRENT_LEVEL,
                onindexchanged: OnLevelUp);
        }
        else
        {
            var level = AccountDataManager.UserData?.Level ?? 1;
            expCounter.Init(AccountDataManager.UserData?.Experience ?? 0, 0, [Needed(level)], level, level);
        }
        expSlider.value = expCounter.value;
        UpdateLevelLabel(expCounter.curLv);
        ShowShare();
    }

    IEnumerator CountExperience()
    {
        expCounter.duration = duration;
        expCounter.Play();
        while (expCounter.isSliding)
        {
            if (duration <= 0)
                expCounter.ForceEnd();
            ShowShare();
            yield return null;
        }
        ShowShare();
        if (matchResult?.LEVELUP_RESULT is not { } change || change.CURRENT_LEVEL <= change.PREV_LEVEL)
            yield break;

        UIMainPanel.SeeLevel(change.CURRENT_LEVEL);
        yield return StartRoutine(ShowPopup(UILevelUpPopup.NAME, new() { { UILevelUpPopup.LEVEL, change.CURRENT_LEVEL }, { UILevelUpPopup.SECONDS, PopupTime } }));
    }

    /// <summary>In the number of the profile. The boxer in the ring still has what he had before.</summary>
    void OnLevelUp(int before, int now)
    {
        expSlider.value = 0;
        UpdateLevelLabel(now);
        if (GameManager.player is not { statSystem: { } had } boxer || AccountDataManager.UserData is not { } player)
            return;
        expDeltaPoint.text = Text(
            "Scene_MatchResult_LevelUp", now, UIStatsPopup.GetUITotalValue(had, boxer.CharId), UIStatsPopup.GetUITotalValue(player.StatSystem, boxer.CharId));
    }

    void UpdateLevelLabel(int level)
    {
        var (hundreds, rest) = UILevelUpPopup.Split(level);
        userLv.text = $"{rest}";
        lvMark.text = $"{hundreds}";
        lvMark.sceneObject.active = hundreds > 0;
    }

    void ShowShare() => expShare.text = LevelTable.Instance.Exists((short)(expCounter.curLv + 1))
        ? Text("Scene_MatchResult_TakeExpPercentage", $"{Math.Min(1, expCounter.value) * 100:F1}%")
        : StringTable.Instance.GetItem("Common_Max");

    /// <summary>For the next level; above the last one anything is enough.</summary>
    static float Needed(int level) => Math.Max(1, LevelTable.Instance[(short)(level + 1)]?.requireExp ?? 1);
}
