namespace Rules.Boxers;

/// <summary>Which expression goes with a movement. Only the client has this table.</summary>
public sealed class FacialExpressionContainer
{
    [Rows("FacialExpressions")] public List<FacialExpressionData> rows = [];
}

/// <summary>Two expressions for one movement, of which one is drawn.</summary>
public sealed class FacialExpressionData
{
    public string MainAnim = "";
    [Column("FacialAnimSpeed")] public float facialAnimSpeed = 1;

    /// <summary>Percent.</summary>
    [Column("PlayChance")] public float playChance = 100;
    public string FacialAnimName1 = "";
    public float FacialAnimWeight1 = 1;
    public string FacialAnimName2 = "";
    public float FacialAnimWeight2;

    public string[] facialAnimNames => [FacialAnimName1, FacialAnimName2];

    public float[] facialAnimWeights => [FacialAnimWeight1, FacialAnimWeight2];
}
