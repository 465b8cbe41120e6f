namespace Game.Model;

/// <summary>Sorts the lists of answers by boxer.</summary>
public abstract class AbstractPlayerDataBuilder
{
    /// <summary>Boxer → skill → item.</summary>
    public static Dictionary<int, Dictionary<int, BaseSkillItem>> ConvertSkillListToDict(List<SkillItem>? skills) =>
        Group(skills, skill => skill.Character_id, skill => skill.Skill_ID, BaseSkillItem? (skill) => skill);

    /// <summary>Boxer → slot index → slot.</summary>
    public static Dictionary<int, Dictionary<int, SkillSlotItem>> ConvertSkillSlotListToDict(List<SkillSlotItem>? slots) =>
        Group(slots, slot => slot.Character_id, slot => (int)slot.SlotIdx, slot => slot);

    /// <summary>Boxer → place → slot.</summary>
    public static Dictionary<int, Dictionary<GearSlotType, GearSlotItem>> ConvertGearSlotListToDict(List<GearSlotItem>? slots) =>
        Group(slots, slot => slot.Character_id, slot => (GearSlotType)slot.SlotIdx, slot => slot);

    /// <summary>A later entry with the same keys replaces an earlier one; entries without a value are left out.</summary>
    internal static Dictionary<int, Dictionary<TKey, TValue>> Group<T, TKey, TValue>(
        IEnumerable<T>? entries, Func<T, int> boxer, Func<T, TKey> key, Func<T, TValue?> value)
        where TKey : notnull
        where TValue : class
    {
        var groups = new Dictionary<int, Dictionary<TKey, TValue>>();
        foreach (var entry in entries ?? [])
        {
            if (value(entry) is not { } held)
                continue;

            groups.GetOrAdd(boxer(entry))[key(entry)] = held;
        }

        return groups;
    }
}
