namespace Desktop;

/// <summary>What opens over a match.</summary>
public sealed class MatchSamples : IScreenSamples
{
    public IEnumerable<(string Name, Intent Data)> Samples =>
    [
        ("CommonReaffirmedPopup", new() { ["ReaffirmedType"] = eReaffirmedType.DownRecoveryNow, ["ResourceType"] = eResourceType.Diamond, ["COST"] = 30 }),
        ("BuffInfoPopup", new() { ["PLAYER_BUFF_LIST"] = SkillTable.Instance.Buffs.Take(8).ToList(), ["EMEMY_BUFF_LIST"] = SkillTable.Instance.Buffs.Skip(8).Take(3).ToList() }),
    ];
}
