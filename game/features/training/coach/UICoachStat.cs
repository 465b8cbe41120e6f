namespace Game.Features.Training.Coach;

/// <summary>A stat that a coach can train.</summary>
public sealed class UICoachStat : SceneComponent
{
    Action? _onClick;

    public UILabel _what = null!, _level = null!;
    public SceneObject _chosen = null!;

    public void Show(TrainableStat? row, StatType chosen, bool canChoose, Action<StatType> onClick)
    {
        sceneObject.active = row != null;
        if (row == null)
            return;

        _what.SetTextWithId($"Common_StatsName_{row.Stats_ID}");
        _level.text = $"{AccountDataManager.UserData?.LevelStat.GetStatLevel(row.Stats_ID) ?? 0}";
        (_chosen.active, _onClick) = (canChoose && row.Stats_ID == chosen, () => onClick(row.Stats_ID));
    }

    public void OnClickRow() => _onClick?.Invoke();
}
