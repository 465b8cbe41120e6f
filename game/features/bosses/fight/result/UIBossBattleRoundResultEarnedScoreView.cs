namespace Game.Features.Bosses.Fight.Result;

/// <summary>The points of one fight, line by line.</summary>
public sealed class UIBossBattleRoundResultEarnedScoreView : SceneComponent
{
    const string Key = "Scene_BossBattleFightMode_Result_EarnedScore_";

    Routine? _routine;

    /// <summary>Nine lines: what was done, what it counts, and all of it.</summary>
    public UILabel[] _scoreHeaders = [], _scoreValues = [];

    /// <summary>Come one after another; each moves as it appears.</summary>
    public SceneObject[] _playingEffects = [];

    public bool IsPlayingEffect { get; private set; }

    public void InitData(BossBattleMatchResultData resultData, int difficulty)
    {
        (string key, int value)[] lines =
        [
            ("PcGetDMG", resultData.PlayerGetDamage), ("DMG", resultData.BasicAttackHitDamage), ("MegaPunchDMG", resultData.MegapunchHitDamage), ("Evade", resultData.Evasion),
            ("QTE", resultData.QTEScore), ("Time", resultData.PlayingTime), ("RemainChar", resultData.RemainCharacterCount),
        ];
        for (var i = 0; i < lines.Length; i++)
        {
            _scoreHeaders[i].SetTextWithId(Key + lines[i].key);
            _scoreValues[i].SetTextWithId(Key + lines[i].key + "_Value", Number(lines[i].value));
        }

        _scoreHeaders[7].SetTextWithId(Key + "DifficultyBonus", StringTable.Instance.GetItem(GameCustomTable.Instance.FindOne($"BossBattleDifficultyText_{difficulty}")?.ItemValue ?? ""));
        _scoreValues[7].SetTextWithId(Key + "DifficultyBonus_Value", resultData.Difficulty.ToString("N1", CultureInfo.CurrentCulture));
        _scoreHeaders[8].SetTextWithId(Key + "Total");
        _scoreValues[8].text = Number(resultData.TotalScore);
    }

    public void Show()
    {
        sceneObject.active = true;
        StopRoutine(_routine);
        IsPlayingEffect = true;
        _routine = StartRoutine(Play());
    }

    public void Hide()
    {
        StopRoutine(_routine);
        _playingEffects.SafeSetActives(false);
        IsPlayingEffect = false;
        sceneObject.active = false;
    }

    internal static string Number(int value) => value.ToString("N0", CultureInfo.CurrentCulture);

    IEnumerator Play()
    {
        foreach (var line in _playingEffects)
        {
            line.active = true;
            while (Tweens.Playing(line).Count > 0)
                yield return null;
        }
        IsPlayingEffect = false;
    }
}
