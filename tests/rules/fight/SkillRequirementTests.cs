namespace Rules.Tests.Fight;

/// <summary>A boxer with three levels of a counter that he jabs, and four of a hook that makes tired.</summary>
[NonParallelizable]
public sealed class SkillRequirementTests
{
    const int Jab = 11, Hook = 12;

    static readonly Dictionary<int, BaseSkillItem> _owned = new()
    {
        [Jab] = new() { Skill_ID = Jab, AbilityLevel_1 = 1, AbilityLevel_2 = 2 }, [Hook] = new() { Skill_ID = Hook, AbilityLevel_3 = 4 },
    };

    /// <summary>Skills ask for levels of others by numbers: below 0 stand the five categories, and behind them the three punches.</summary>
    [TestCase("11", 3)]
    [TestCase("12", 4)]
    [TestCase("11,12", 7)]
    [TestCase("13", 0)]
    [TestCase("-1", 3)]
    [TestCase("-2", 4)]
    [TestCase("-5", 0)]
    [TestCase("-6", 3)]
    [TestCase("-7", 4)]
    [TestCase("-8", 0)]
    public void ASkillOpensWithTheLevelsThatItAsksFor(string asked, int levels)
    {
        using var tables = new TestTables();
        SkillTable.Items[Jab] = new() { Skill_ID = Jab, Category = SkillCategoryType.COUNTER, Control = SkillControlType.JAB };
        SkillTable.Items[Hook] = new() { Skill_ID = Hook, Category = SkillCategoryType.STAMINA, Control = SkillControlType.HOOK };
        Assert.That(new[] { levels, levels + 1 }.Select(needed => SkillUtility.IsUnlocked(new() { Parent_Skill_ID_STR = asked, Unlock_LV = needed }, 99, _owned)), Is.EqualTo(new[] { true, false }));
    }
}
