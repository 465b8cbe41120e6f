/*
 * Fills a tooltip with one row for each stage of a group. The tooltip copies its template row per
 * stage, and the row then looks up its three texts in GameCustomTable by the number of the stage.
 */
namespace Game.Features.Matches.Bosses.Result;

/// <summary>What each stage brings for the gauge with the gifts.</summary>
public sealed class UIBossBattleResultScoreTooltip : SceneComponent
{
    /// <summary>Without rows.</summary>
    public const int DEFAULT_HEIGHT = 60;

    public UIGrid _grid = null!;
    public SceneObject _item = null!;
    public Widget _bgSprite = null!;

    public void Set(int stageGroupId)
    {
        // The loop ends only because DestroyNow takes the child out at once and childCount falls.
        while (_grid.transform.childCount > 0)
            _grid.transform[0].sceneObject.DestroyNow();
        var stages = BossBattleTable.Instance.GetStageGroupDataList(stageGroupId) ?? [];
        foreach (var stage in stages)
        {
            var row = _item.Copy(_grid.transform);
            row.active = true;
            row.Get<UIBossBattleResultScoreTooltipItem>()!.Set(stage);
        }
        // Three stages with cells 40 high give 3 * 40 + 60 = 180. The cast drops a fraction of the
        // cell height before it is multiplied.
        _bgSprite.height = (stages.Count * (int)_grid.cellHeight) + DEFAULT_HEIGHT;
        _grid.Reposition();
    }
}

public sealed class UIBossBattleResultScoreTooltipItem : SceneComponent
{
    public UILabel _difficultLabel = null!, _baseScoreLabel = null!, _bonusScorePerDownLabel = null!;

    public void Set(BossBattleStageGroupData data)
    {
        _difficultLabel.SetTextWithId(ValueOf($"BossBattleDifficultyText_{data.StageNumber}"));
        _baseScoreLabel.text = ValueOf($"BossBattleRewardPoint_{data.StageNumber}");
        _bonusScorePerDownLabel.text = ValueOf($"BossBattleRewardPoint_BossDownBonus_{data.StageNumber}");
    }

    /// <summary>
    /// A key without a row gives an empty text.
    /// </summary>
    static string ValueOf(string key) => GameCustomTable.Instance.FindOne(key)?.ItemValue ?? "";
}
