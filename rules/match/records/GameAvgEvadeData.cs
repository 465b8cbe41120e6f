namespace Rules.Match.Records;

/// <summary>How often a player gets away from each attack, from 0 to 1.</summary>
public sealed class GameAvgEvadeData
{
    [JsonAttrib] public float JabAvgEvade { get; set; }
    [JsonAttrib] public float HookAvgEvade { get; set; }
    [JsonAttrib] public float UppercutAvgEvade { get; set; }
    [JsonAttrib] public float ClinchAvgEvade { get; set; }

    public void Set(List<IngamePlayData>? jab, List<IngamePlayData>? hook, List<IngamePlayData>? uppercut, List<IngamePlayData>? clinch) =>
        (JabAvgEvade, HookAvgEvade, UppercutAvgEvade, ClinchAvgEvade) = (Rate(jab), Rate(hook), Rate(uppercut), Rate(clinch));

    public override string ToString() => string.Format(
        CultureInfo.InvariantCulture, "Jab:{0:P} / Hook:{1:P} / Uppercut:{2:P} / Clinch:{3:P}", JabAvgEvade, HookAvgEvade, UppercutAvgEvade, ClinchAvgEvade);

    /// <summary>Without a single attack the rate is 0.</summary>
    static float Rate(List<IngamePlayData>? matches)
    {
        var all = (matches ?? []).Aggregate(new IngamePlayData(), (sum, match) => sum + match);
        return all.evade_success == 0 ? 0 : all.normalizedSuccessChance;
    }
}
