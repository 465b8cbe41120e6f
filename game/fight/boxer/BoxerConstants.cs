namespace Game.Fight.Boxer;

/// <summary>Reads tuning values of the table.</summary>
static class BoxerConstants
{
    public static float Get(ConstantsType type) => (float)ConstantTable.Instance.Get(type);
}
