namespace QuorinsKit;

/// <summary>The player's levels; none for a level that the table lacks.</summary>
public sealed class QuorinsLevelTable : QuorinsBase<QuorinsLevelTable>
{
    public LevelData? this[int level] => LevelTable.Items.GetValueOrDefault((short)level);

    public static LevelData? GetItem(int level) => Available ? Instance[level] : null;
}
