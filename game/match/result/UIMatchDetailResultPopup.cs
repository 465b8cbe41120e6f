using static Rules.Match.Records.GroggyScore;
using static Rules.Match.Records.GainInitiative;

namespace Game.Match.Result;

/// <summary>Why a match was worth what it was: points for offence, for defence, and for what the crowd came for.</summary>
public sealed class UIMatchDetailResultPopup : UIPopupActivity
{
    public const string NAME = "MatchDetailResultPopup";

    public static readonly IntentKey<MatchResult> MATCH_RESULT = new();

    /// <summary>What was done, how well, and its points.</summary>
    internal readonly record struct Line(string Key, string Rank, double Score);

    /// <summary>One of the three kinds of points.</summary>
    public sealed class Evaluation : SceneComponent
    {
        public UILabel total = null!;
        public UIEvaluationItem[] rows = [];

        internal void Show(double score, double most, params ReadOnlySpan<Line> lines)
        {
            total.text = Text("Details_GameResult_PartsTotalLineColor", (int)score, (int)most);
            for (var i = 0; i < rows.Length; i++)
            {
                rows[i].sceneObject.active = i < lines.Length;
                if (i < lines.Length)
                    rows[i].SetLabels(StringTable.Instance.GetItem(lines[i].Key), lines[i].Rank, $"{(int)lines[i].Score}");
            }
        }
    }

    public Evaluation offense = null!, defense = null!, entertainer = null!;
    public UIEvaluationResultItem resultObject = null!;

    public override void OnCreate(Intent it)
    {
        SetOnCancel(it);
        if (it.Get(MATCH_RESULT) is not { } result || GameManager.player is not { } player || GameManager.enemy is not { } enemy)
        {
            OnCancel();
            return;
        }

        var (own, other) = (player.gameResultAttribute, enemy.gameResultAttribute);
        offense.Show(result.TOTAL_OFFENSE_SCORE, result.MAX_OFFENSE_SCORE,
            new("Details_GameResult_StrikeDamage", Percent(1 - Share(enemy.finalHP, enemy.maxHP)), result.DAMAGE_TO_ENEMY),
            new("Details_GameResult_CounterStrikeDamage", Percent(Share(own.counterAttackDamage, own.totalAttackDamage)), result.COUNTER_DAMAGE_TO_ENEMY),
            new("Details_GameResult_ComboStrikeDamage", Percent(Share(own.comboAttackDamage, own.totalAttackDamage)), result.COMBO_DAMAGE_TO_ENEMY),
            new("Details_GameResult_WinTime", WinTime(), result.WIN_TIME_SCORE),
            new("Details_GameResult_MatchResult", Marked(
                ("Details_GameResult_MegaPunch_KO", GameManager.isPlayerWin && other.isKoDown), ("Details_GameResult_MatchResult_TKO", GameManager.isPlayerWin && !other.isKoDown),
                ("Details_GameResult_MatchResult_3RL", !GameManager.isPlayerWin && WentTheDistance),
                    ("Details_GameResult_MatchResult_L", !GameManager.isPlayerWin && !WentTheDistance)), result.GAME_RESULT_SCORE));
        defense.Show(result.TOTAL_DEFENSE_SCORE, result.MAX_DEFENSE_SCORE,
            new("Details_GameResult_HpAdmin", Percent(Share(player.finalHP, player.maxHP)), result.REMAIN_PLAYER_HP),
            new("Details_GameResult_CounterDamageAdmin", Percent(1 - Share(other.counterAttackDamage, player.maxHP)), result.COUNTER_DAMAGE_MANAGEMENT_LEVEL),
            new("Details_GameResult_ComboDamageAdmin", Percent(1 - Share(other.comboAttackDamage, player.maxHP)), result.COMBO_DAMAGE_MANAGEMENT_LEVEL));
        entertainer.Show(result.TOTAL_ENTERTAINER_SCORE, result.MAX_ENTERTAINER_SCORE,
            new("Details_GameResult_MegaPunch", Marked(
                ("Details_GameResult_MegaPunch_Hit", own.megaPunchScore >= MegaPunchScore.MegaPunchHit), ("Details_GameResult_MegaPunch_Down", own.megaPunchScore >= MegaPunchScore.MegaPunchDown),
                ("Details_GameResult_MegaPunch_KO", own.megaPunchScore >= MegaPunchScore.MegaPunchKo)), result.MEGA_PUNCH_SCORE),
            new("Details_GameResult_FirstHit", Marked(
                ("Details_GameResult_FristHit_Try", own.gainInitiative is FirstAttackAttempt or GainInitiative.BothSuccess),
                ("Details_GameResult_FristHit_Success", own.gainInitiative is FirstAttackSuccess or GainInitiative.BothSuccess)), result.GAIN_INITIATIVE_SCORE),
            new("Details_GameResult_Groggy", Marked(
                ("Details_GameResult_Groggy_Defense", own.groggyScore is DefenseGroggy or GroggyScore.BothSuccess),
                ("Details_GameResult_Groggy_Success", own.groggyScore is SuccessGroggy or GroggyScore.BothSuccess)), result.GROGGY_SCORE));

        CreateGameResultInfo(result);
    }

    public override void OnClose()
    {
    }

    static bool WentTheDistance => GameManager.currentRoundCount == RoundSystem.RoundCount;

    void CreateGameResultInfo(MatchResult result) => resultObject.SetLabels(
        OfMost(result.TOTAL_ACQUIRE_SCORE, result.MAX_ACQUISITION_SCORE), OfMost((long)result.ACQUIRE_EXP, (long)result.MAX_ACQUISITION_EXP),
        OfMost((long)result.ACQUIRE_GOLD, (long)result.MAX_ACQUISITION_GOLD));

    static string WinTime() => GameManager.isPlayerWin
        ? GameManager.player is { gameResultAttribute.is1RoundKoWin: true }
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

    static string Percent(float share) => $"{(int)MathF.Floor(share * 100)}%";

    static string Text(string key, params object?[] values) => StringTable.Instance.Format(key, values) ?? "";
}

/// <summary>One thing that counted.</summary>
public sealed class UIEvaluationItem : SceneComponent
{
    public UILabel titleLabel = null!, rankLabel = null!, scoreLabel = null!;

    public void SetLabels(string title, string rank, string score) => (titleLabel.text, rankLabel.text, scoreLabel.text) = (title, rank, score);
}
