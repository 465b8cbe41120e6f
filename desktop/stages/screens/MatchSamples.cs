namespace Desktop;

/// <summary>What opens over a match.</summary>
public sealed class MatchSamples : IScreenSamples
{
    public IEnumerable<(string Name, Intent Data)> Samples =>
    [
        ("ArcadeLevelClearPopup", new() { { UIArcadeLevelClearPopup.GROUP_DATA, ArcadeNpcTable.Instance.GetGroupDataByIndex(1, ArcadeNpcTable.Instance.GetGroupCount(1) - 1) } }),
        ("CommonReaffirmedPopup", new() { { UICommonReaffirmedPopup.ReaffirmedType, eReaffirmedType.DownRecoveryNow },
            { UICommonReaffirmedPopup.ResourceType, eResourceType.Diamond }, { UICommonReaffirmedPopup.COST, 30 } }),
        ("BuffInfoPopup", new() { { UIBuffInfoPopup.PLAYER_BUFF_LIST, SkillTable.Instance.Buffs.Take(8).ToList() },
            { UIBuffInfoPopup.EMEMY_BUFF_LIST, SkillTable.Instance.Buffs.Skip(8).Take(3).ToList() } }),
    ];
}
