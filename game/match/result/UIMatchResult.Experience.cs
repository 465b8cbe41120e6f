namespace Game.Match;

public partial class UIMatchResult
{
    public SceneObject expObjects = null!;
    public UILabel userLv = null!, expDeltaPoint = null!, expShare = null!;

    /// <summary>What the player had, and in front of it what the match added.</summary>
    public ProgressBar expSlider = null!, expGained = null!;

    /// <summary>As it was before the match.</summary>
    void ExpUI()
    {
        expDeltaPoint.text = Text("Scene_MatchResult_TakeExpValue", (long)(matchResult?.ACQUIRE_EXP ?? 0));
        var level = matchResult?.LEVELUP_RESULT is { } change
            ? (number: change.PREV_LEVEL, experience: change.PREV_CEXP)
            : (number: AccountDataManager.UserData?.Level ?? 1, experience: AccountDataManager.UserData?.Experience ?? 0);
        ShowExperience(level.number, level.experience, level.experience);
    }

    /// <summary>Bar after bar, up to the level that the player has now.</summary>
    IEnumerator CountExperience()
    {
        if (matchResult?.LEVELUP_RESULT is not { } change)
            yield break;

        for (var level = change.PREV_LEVEL; level <= change.CURRENT_LEVEL; level++)
        {
            var from = level == change.PREV_LEVEL ? change.PREV_CEXP : 0;
            var to = level == change.CURRENT_LEVEL ? change.CURRENT_CEXP : Needed(level);
            for (var passed = 0f; passed < duration; passed += Clock.delta)
            {
                ShowExperience(level, from, from + (long)((to - from) * (passed / duration)));
                yield return null;
            }
            ShowExperience(level, from, to);
            if (level < change.CURRENT_LEVEL)
                expDeltaPoint.text = Text("Scene_MatchResult_LevelUp", level + 1);
        }
    }

    void ShowExperience(int level, long before, long now)
    {
        userLv.text = $"{level}";
        var needed = Needed(level);
        (expSlider.value, expGained.value) = ((float)before / needed, (float)now / needed);
        expShare.text = LevelTable.Instance.Exists((short)(level + 1))
            ? Text("Scene_MatchResult_TakeExpPercentage", $"{Math.Min(1, (double)now / needed) * 100:F1}%")
            : StringTable.Instance.GetItem("Common_Max");
    }

    /// <summary>For the next level; above the last one anything is enough.</summary>
    static long Needed(int level) => Math.Max(1, LevelTable.Instance[(short)(level + 1)]?.requireExp ?? 1);
}
