namespace Game.Features.Bosses.Fight.Result;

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
        while (_grid.transform.childCount > 0)
            _grid.transform[0].sceneObject.DestroyNow();
        var stages = BossBattleTable.Instance.GetStageGroupDataList(stageGroupId) ?? [];
        foreach (var stage in stages)
        {
            var row = _item.Copy(_grid.transform);
            row.active = true;
            row.Get<UIBossBattleResultScoreTooltipItem>()!.Set(stage);
        }
        _bgSprite.height = (stages.Count * (int)_grid.cellHeight) + DEFAULT_HEIGHT;
        _grid.Reposition();
    }
}

public sealed class UIBossBattleResultScoreTooltipItem : SceneComponent
{
    /// <summary>Settings with a place for the number of a stage.</summary>
    const string CUSTOMDATA_DIFFICULTY = "BossBattleDifficultyText_{0}", CUSTOMDATA_FORMAT_POINT = "BossBattleRewardPoint_{0}",
        CUSTOMDATA_FORMAT_BOSSDOWNBONUS = "BossBattleRewardPoint_BossDownBonus_{0}";

    public UILabel _difficultLabel = null!, _baseScoreLabel = null!, _bonusScorePerDownLabel = null!;

    public void Set(BossBattleStageGroupData data)
    {
        _difficultLabel.SetTextWithId(ValueOf(CUSTOMDATA_DIFFICULTY, data));
        _baseScoreLabel.text = ValueOf(CUSTOMDATA_FORMAT_POINT, data);
        _bonusScorePerDownLabel.text = ValueOf(CUSTOMDATA_FORMAT_BOSSDOWNBONUS, data);
    }

    static string ValueOf(string key, BossBattleStageGroupData stage) =>
        GameCustomTable.Instance.FindOne(string.Format(CultureInfo.InvariantCulture, key, stage.StageNumber))?.ItemValue ?? "";
}
