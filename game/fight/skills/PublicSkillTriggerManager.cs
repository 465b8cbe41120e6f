namespace Game.Fight.Skills;

/// <summary>Conditions of a match that several features share, by their kind.</summary>
public sealed class PublicSkillTriggerManager : NormalSingleton<PublicSkillTriggerManager>
{
    readonly SortedDictionary<eSkillTriggerType, List<PublicSkillTriggerData>> _triggerMap = [];

    public void Init(Intent it)
    {
        OnReset();
        foreach (var kind in PublicSkillTriggerTable.Instance.PublicSkillTriggerDataList.GroupBy(row => row.SkillTriggerType))
            _triggerMap[kind.Key] = [.. kind];
    }

    public void OnReset() => _triggerMap.Clear();

    /// <summary>In the order of the table.</summary>
    public IReadOnlyList<PublicSkillTriggerData> Of(eSkillTriggerType type) => _triggerMap.GetValueOrDefault(type) ?? [];
}
