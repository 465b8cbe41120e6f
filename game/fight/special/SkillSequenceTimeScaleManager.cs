namespace Game.Fight.Special;

/// <summary>Slows the scene of a mega punch that missed by what the table gives for that blow.</summary>
public static class SkillSequenceTimeScaleManager
{
    const string missSequencePrefix = "Miss_";

    static bool isApplyMissSequence;
    static float value = 1;

    /// <param name="attackIdx">From 0 on; the table counts from 1.</param>
    public static void OnMegapunch(int id, int attackIdx)
    {
        var row = MegapunchReductionTable.Instance.GetData(id, attackIdx + 1);
        isApplyMissSequence = row != null;
        if (row != null)
            value = Math.Max(1 - row.SlowScale, 0);
    }

    public static void OnTimeScalePreEvent(USTimeScaleEvent2 scaleEvent)
    {
        if (!isApplyMissSequence || !scaleEvent.sequenceName.StartsWith(missSequencePrefix, StringComparison.Ordinal))
            return;
        scaleEvent.scaleValue = value;
        isApplyMissSequence = false;
    }

    public static void OnEndEvent(USTimeScaleEvent2 scaleEvent) => (isApplyMissSequence, value) = (false, 1);
}
