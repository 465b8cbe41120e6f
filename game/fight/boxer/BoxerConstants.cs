namespace Game.Fight.Boxer;

/// <summary>Reads tuning values of the table, which may lack some.</summary>
static class BoxerConstants
{
    public static float Get(ConstantsType type, float otherwise = 0) =>
        ConstantTable.Items.TryGetValue(type, out var value) ? (float)value : otherwise;
}
