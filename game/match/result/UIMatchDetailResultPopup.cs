using static Rules.Match.Records.GroggyScore;
using static Rules.Match.Records.GainInitiative;

namespace Game.Match.Result;

/// <summary>Why a match was worth what it was: points for offence, for defence, and for what the crowd came for.</summary>
public sealed class UIMatchDetailResultPopup : UIPopupActivity
{
    public const string NAME = "MatchDetailResultPopup";

    public static readonly IntentKey<MatchResult> MATCH_RESULT = new();

    /// <summary>A row, and the one above all others of its kind.</summary>
    public SceneObject evaluationItem = null!, evaluationTitleItem = null!;

    /// <summary>The three kinds of points.</summary>
    public UIGrid offense = null!, defense = null!, entertainer = null!;
    public UIEvaluationResultItem evaluationResultItem = null!;

    public override void OnCreate(Intent it)
    {
        SetOnCancel(it);
        if (it.Get(MATCH_RESULT) is not { } result || GameManager.player is not { } player || GameManager.enemy is not { } enemy)
        {
            OnCancel();
            return;
        }

        MakeOffense(result, player.gameResultAttribute, enemy);
        MakeDefense(result, player, enemy.gameResultAttribute);
        MakeEntertainer(result, player.gameResultAttribute);
        MakeResultItem(result);
    }

    void MakeOffense(MatchResult result, GameResultAttribute own, Character enemy)
    {
        var (isWin, wentTheDistance) = (GameManager.isPlayerWin, GameManager.currentRoundCount == RoundSystem.RoundCount);
        var isKo = enemy.gameResultAttribute.isKoDown;
        MakeTitle(offense, "Common_Offense", result.TOTAL_OFFENSE_SCORE, result.MAX_OFFENSE_SCORE);
        MakeItem(offense, "Details_GameResult_StrikeDamage", Percent(1 - Share(enemy.finalHP, enemy.maxHP)), result.DAMAGE_TO_ENEMY);
        MakeItem(offense, "Details_GameResult_CounterStrikeDamage", Percent(Share(own.counterAttackDamage, own.totalAttackDamage)), result.COUNTER_DAMAGE_TO_ENEMY);
        MakeItem(offense, "Details_GameResult_ComboStrikeDamage", Percent(Share(own.comboAttackDamage, own.totalAttackDamage)), result.COMBO_DAMAGE_TO_ENEMY);
        MakeItem(offense, "Details_GameResult_WinTime", WinTime(own), result.WIN_TIME_SCORE);
        MakeItem(offense, "Details_GameResult_MatchResult", Marked(
            ("Details_GameResult_MegaPunch_KO", isWin && isKo), ("Details_GameResult_MatchResult_TKO", isWin && !isKo),
            ("Details_GameResult_MatchResult_3RL", !isWin && wentTheDistance), ("Details_GameResult_MatchResult_L", !isWin && !wentTheDistance)), result.GAME_RESULT_SCORE);
    }

    void MakeDefense(MatchResult result, Character player, GameResultAttribute other)
    {
        MakeTitle(defense, "Common_Defense", result.TOTAL_DEFENSE_SCORE, result.MAX_DEFENSE_SCORE);
        MakeItem(defense, "Details_GameResult_HpAdmin", Percent(Share(player.finalHP, player.maxHP)), result.REMAIN_PLAYER_HP);
        MakeItem(defense, "Details_GameResult_CounterDamageAdmin", Percent(1 - Share(other.counterAttackDamage, player.maxHP)), result.COUNTER_DAMAGE_MANAGEMENT_LEVEL);
        MakeItem(defense, "Details_GameResult_ComboDamageAdmin", Percent(1 - Share(other.comboAttackDamage, player.maxHP)), result.COMBO_DAMAGE_MANAGEMENT_LEVEL);
    }

    void MakeEntertainer(MatchResult result, GameResultAttribute own)
    {
        MakeTitle(entertainer, "Common_Entertainer", result.TOTAL_ENTERTAINER_SCORE, result.MAX_ENTERTAINER_SCORE);
        MakeItem(entertainer, "Details_GameResult_MegaPunch", Marked(
            ("Details_GameResult_MegaPunch_Hit", own.megaPunchScore >= MegaPunchScore.MegaPunchHit), ("Details_GameResult_MegaPunch_Down", own.megaPunchScore >= MegaPunchScore.MegaPunchDown),
            ("Details_GameResult_MegaPunch_KO", own.megaPunchScore >= MegaPunchScore.MegaPunchKo)), result.MEGA_PUNCH_SCORE);
        MakeItem(entertainer, "Details_GameResult_FirstHit", Marked(
            ("Details_GameResult_FristHit_Try", own.gainInitiative is FirstAttackAttempt or GainInitiative.BothSuccess),
            ("Details_GameResult_FristHit_Success", own.gainInitiative is FirstAttackSuccess or GainInitiative.BothSuccess)), result.GAIN_INITIATIVE_SCORE);
        MakeItem(entertainer, "Details_GameResult_Groggy", Marked(
            ("Details_GameResult_Groggy_Defense", own.groggyScore is DefenseGroggy or GroggyScore.BothSuccess),
            ("Details_GameResult_Groggy_Success", own.groggyScore is SuccessGroggy or GroggyScore.BothSuccess)), result.GROGGY_SCORE);
        MakeItem(entertainer, "Details_GameResult_Critical",
            Percent(Share(own.successfulCriticalCount, own.successfulCriticalCount + own.failureCriticalCount)), result.CRITICAL_SUCCESS_RATE_SCORE);
    }

    void MakeResultItem(MatchResult result) => evaluationResultItem.SetLabels(
        OfMost(result.TOTAL_ACQUIRE_SCORE, result.MAX_ACQUISITION_SCORE), OfMost((long)result.ACQUIRE_EXP, (long)result.MAX_ACQUISITION_EXP),
        OfMost((long)result.ACQUIRE_GOLD, (long)result.MAX_ACQUISITION_GOLD));

    void MakeTitle(UIGrid grid, string key, double score, double most) =>
        evaluationTitleItem.Copy(grid.transform).Get<UIEvaluationItem>()!.SetLabels(StringTable.Instance.GetItem(key), "", Text("Details_GameResult_PartsTotalLineColor", (int)score, (int)most));

    /// <param name="rank">How well it was done.</param>
    void MakeItem(UIGrid grid, string key, string rank, double score) =>
        evaluationItem.Copy(grid.transform).Get<UIEvaluationItem>()!.SetLabels(StringTable.Instance.GetItem(key), rank, $"{(int)score}");

    static string WinTime(GameResultAttribute own) => GameManager.isPlayerWin
        ? own.is1RoundKoWin
            ? StringTable.Instance.GetItem("Details_GameResult_WinTime_FirstRoundWin")
            : $"{(int)GameTime.totalRoundTime / 60}:{(int)GameTime.totalRoundTime % 60:00}"
        : Marked(("Details_GameResult_MatchResult_Lose", false));

    /// <summary>All that could be reached, with what was reached standing out.</summary>
    static string Marked(params ReadOnlySpan<(string Key, bool IsReached)> outcomes)
    {
        var texts = new List<string>();
        foreach (var (key, isReached) in outcomes)
            texts.Add(Text(isReached ? "Details_GameResult_OnTextColor" : "Details_GameResult_OffTextColor", StringTable.Instance.GetItem(key)));
        return string.Join(StringTable.Instance.GetItem("Details_GameResult_ListDivideLine"), texts);
    }

    static string OfMost(double got, double most) => Text("Details_GameResult_TakeScoreColor", got) + Text("Details_GameResult_MaxScoreColor", most);

    static float Share(float value, float most) => most > 0 ? value / most : 0;

    /// <summary>Who got health back may have lost more than all of it.</summary>
    static string Percent(float share) => $"{(int)MathF.Floor(Math.Max(0, share) * 100)}%";

    static string Text(string key, params object?[] values) => StringTable.Instance.Format(key, values) ?? "";
}
