namespace Game.Model.Stats;

/// <summary>What each boxer trained in the gym.</summary>
public sealed class GymStatTable() : CharacterStatTable(eClientStatTableType.Gym)
{
    readonly Dictionary<int, StatData> _trained = [];

    /// <summary>Replaces the boxer's levels and experience.</summary>
    public void SetLevel(int charId, StatData? stats)
    {
        Reset(charId);
        if (stats == null)
            return;

        _trained[charId] = stats;
        foreach (var stat in stats.Values.Where(stat => !ClientStatData.IsGroup(stat.STAT_ID)))
            AddLevel(charId, stat.STAT_ID, stat.STAT_LEVEL);
    }

    public override void Reset()
    {
        base.Reset();
        _trained.Clear();
    }

    public override void Reset(int charId)
    {
        base.Reset(charId);
        _trained.Remove(charId);
    }

    internal override void CopyFrom(BaseClientDataTable other)
    {
        Reset();
        foreach (var (charId, stats) in ((GymStatTable)other)._trained)
            SetLevel(charId, stats);
    }
}
