namespace Game.Features.Guides.Defeats;

/// <summary>Why the player lost, in one sentence of his coach: the first reason that holds and was not said last time.</summary>
public static class DefeatReason
{
    /// <summary>The lesson that helps against it.</summary>
    static readonly Dictionary<string, string> _lessons = new()
    {
        ["Defeat_MegaPunches"] = "Dodge", ["Defeat_Countered"] = "Weaving", ["Defeat_Open"] = "Guard", ["Defeat_Worst"] = "Guard", ["Defeat_OneKey"] = "Uppercut",
        ["Defeat_Passive"] = "Jab", ["Defeat_Air"] = "Jab", ["Defeat_Points"] = "Jab", ["Defeat_Unused"] = "MegaPunch", ["Defeat_Dazed"] = "Clinch",
    };

    static string _last = "";

    /// <summary>Key of what was said now.</summary>
    public static string Reason { get; private set; } = "";

    /// <summary>Of what was said now; empty when practice is not what he needs.</summary>
    public static string Lesson => _lessons.GetValueOrDefault(Reason, "");

    /// <summary>The player has read it.</summary>
    public static void Remember() => _last = Reason;

    public static string Tell(Character player, Character enemy)
    {
        var reasons = Reasons(player, enemy).ToList();
        var (key, values) = reasons.Find(reason => reason.Key != _last) is { Key: not null } other ? other : reasons[0];
        Reason = key;
        return StringTable.Instance.Format(key, values) ?? "";
    }

    static IEnumerable<(string Key, object[] Values)> Reasons(Character player, Character enemy)
    {
        var (own, his) = (player.gameResultAttribute, enemy.gameResultAttribute);
        var (ownPower, hisPower) = (UIStatsPopup.GetPowerOf(player), UIStatsPopup.GetPowerOf(enemy));
        int jabs = own.jabSuccessCount + own.jabFailuresCount, hooks = own.hookSuccessCount + own.hookFailuresCount,
            uppercuts = own.uppercutSuccessCount + own.uppercutFailuresCount, all = jabs + hooks + uppercuts;
        var misses = own.jabFailuresCount + own.hookFailuresCount + own.uppercutFailuresCount;
        var (most, mostly) = new[] { (jabs, "Jab"), (hooks, "Hook"), (uppercuts, "Uppercut") }.Max();
        var counters = his.jabCounterCount + his.hookCounterCount + his.uppercutCounterCount;
        var defended = own.BlockCount + own.GetTotalEvadeCount();

        if (enemy.normalizeHP < 0.25f)
            yield return ("Defeat_Close", []);
        if (hisPower >= 1.3f * ownPower)
            yield return ("Defeat_Stronger", [$"{hisPower:N0}", $"{ownPower:N0}"]);
        if (own.megaPunchShotCount >= 2)
            yield return ("Defeat_MegaPunches", [own.megaPunchShotCount]);
        if (all >= 20 && most >= 0.8f * all)
            yield return ("Defeat_OneKey", [StringTable.Instance.GetItem($"Common_{mostly}_Name")]);
        if (own.unusedRageCount > 0 && own.megaPunchSuccessfulCount + his.megaPunchShotCount + his.megaPunchEvadeCount == 0)
            yield return ("Defeat_Unused", []);
        if (all < 10)
            yield return ("Defeat_Passive", [all]);
        if (defended < 4)
            yield return ("Defeat_Open", [defended]);
        if (all >= 30 && misses >= 0.6f * all)
            yield return ("Defeat_Air", [misses, all]);
        if (own.groggyScore is GroggyScore.BothFail or GroggyScore.SuccessGroggy)
            yield return ("Defeat_Dazed", []);
        if (!own.isKoDown && his.successfulAttacksCount > own.successfulAttacksCount)
            yield return ("Defeat_Points", [his.successfulAttacksCount - own.successfulAttacksCount]);
        if (all >= 20 && counters >= 0.4f * all)
            yield return ("Defeat_Countered", [counters]);
        var (_, worst) = new[] { (his.jabAttackDamage, "Jab"), (his.hookAttackDamage, "Hook"), (his.uppercutAttackDamage, "Uppercut") }.Max();
        yield return ("Defeat_Worst", [StringTable.Instance.GetItem($"Common_{worst}_Name")]);
    }
}

/// <summary>The coach's words on a result sheet. Whoever won, or gave up, needs none.</summary>
public sealed class UIDefeatReason : SceneComponent
{
    public SceneObject bubble = null!;
    public UILabel reason = null!;
    public SceneObject practise = null!;

    public void OnClickPractise()
    {
        DefeatReason.Remember();
        GameManager.QuitGame();
        IntroTutorialManager.instance.Practise(DefeatReason.Lesson);
    }

    protected override void Enabled()
    {
        bubble.active = !GameManager.isPlayerWin && GameManager.player is { gameResultAttribute.isSurrender: false } && GameManager.enemy != null;
        if (!bubble.active)
            return;

        reason.text = DefeatReason.Tell(GameManager.player!, GameManager.enemy!);
        practise.active = DefeatReason.Lesson.Length > 0;
    }
}
