namespace Game.Model.Stats;

/// <summary>What boxers get for wearing clothes that belong together.</summary>
public sealed class CostumeSetStatTable() : CharacterStatTable(eClientStatTableType.CostumeSet)
{
    public void Apply(int charId, IEnumerable<CostumeSetOptionData> options, int level)
    {
        foreach (var option in options)
            AddValue(charId, option.TypeID, option.TypeParam, option.GetCostumeOptionValue(level));
    }
}
