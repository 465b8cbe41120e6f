/*
 * Tests the damage that one boxer does to another, as whole numbers in the order jab, hook,
 * uppercut. Each test fills shared tables through TestTables, builds one or two profiles and
 * compares the highest hits of DamageCalculator with worked numbers. A default power of 100 gives
 * 150, and most cases read as a percentage of that 150. Disposing of the tables ends each test, so
 * they are declared with using before anything that looks up gear, skills or clothes.
 */
using System.Globalization;

namespace Rules.Tests.Fight;

/// <summary>
/// GearOptionTable, SkillTable and the others are single instances, so tests that fill them must
/// not run side by side.
/// </summary>
[NonParallelizable]
public sealed class DamageCalculatorTests
{
    /// <summary>A hook against somebody without resistance: 1.5 times what the power is worth, and what gear adds.</summary>
    [TestCase(0, GearOptionType.RAGE_INCREASE_ON_GUARD, 0, 150)]
    [TestCase(10, GearOptionType.RAGE_INCREASE_ON_GUARD, 0, 300)]
    [TestCase(0, GearOptionType.COMBO_DAMAGE_HOOK, 20, 180)]
    [TestCase(0, GearOptionType.COMBO_DAMAGE_JAB, 20, 150)]
    public void GearAndPowerAddUp(int power, GearOptionType type, int value, int expected)
    {
        // Ten levels of power lift 150 to 300, so each level adds 10 to the default of 100 before
        // the factor of 1.5.
        using var tables = new TestTables((ConstantsType.DefaultLv_Value_PowerHook, 100), (ConstantsType.ExpressCalculationHD_Power, 0.1), (ConstantsType.ExpressCalculationHD_Resist, 0.95));
        tables.Build(GearOptionTable.Instance, new GearOptionContainer
        {
            items = [new() { OptionGroupID = 1, ID = 5, Type = type, Param = "0", valueLevels = $"{value}" }],
        });
        // The packed number has to name the same group and ID as the row above, or the gear finds
        // no option.
        var gear = new GearItem { id = 1, MainOption_ID = GearOption.MakeOptionId(1, 5), level = 1 };
        // Only the main option is filled, and slot 0 is its level. Levels count from 1, so 1 picks
        // the first entry of valueLevels.
        gear.SetOptionLevel(0, 1);
        var boxer = new MatchUserProfile { StatData = [], GearItems = [gear] };
        boxer.StatData.UpdateStat(StatType.POWER_HOOK, power, 0);

        var (hits, _) = DamageCalculator.CalculateDamage(boxer, new());

        // Index 1 is the hook. That is why 20 percent for hooks makes 180 while the same for jabs
        // leaves 150.
        Assert.That((hits.Most[1], hits.Least[1]), Is.EqualTo((expected, expected)));

        var (helped, _) = DamageCalculator.CalculateDamage(boxer, new(), clanBuff1: 1);
        // The buff works on trained power: with 0 levels the default of 100 gets nothing from it,
        // so the result has to stay equal.
        Assert.That(helped.Most[1], power > 0 ? Is.GreaterThan(expected) : Is.EqualTo(expected), "his clan's buff");
    }

    /// <summary>Jab, hook and uppercut against somebody who takes no hook at all: 150 each, with two pieces of gear that are worth 50 together.</summary>
    [TestCase(GearOptionType.RAGE_INCREASE_ON_GUARD, 0, "150 0 150")]
    [TestCase(GearOptionType.PIERCING_DAMAGE_HOOK, 0, "150 75 150")]
    [TestCase(GearOptionType.PIERCING_DAMAGE_ALL, 0, "150 75 150")]
    [TestCase(GearOptionType.PIERCING_DAMAGE_JAB, 0, "150 0 150")]
    [TestCase(GearOptionType.COMBO_DAMAGE, 0, "225 0 225")]
    [TestCase(GearOptionType.COMBO_DAMAGE_UPPERCUT, 0, "150 0 225")]
    [TestCase(GearOptionType.WEAVING_INTERRUPT_DAMAGE, 0, "158 0 150")]
    [TestCase(GearOptionType.STAT_LEVEL, StatType.POWER_JAB, "900 0 150")]
    [TestCase(GearOptionType.STAT_LEVEL, StatType.POWER_GROUP, "900 0 900")]
    [TestCase(GearOptionType.STAT_LEVEL, StatType.RESIST_JAB, "150 0 150")]
    public void GearHelpsThePunchForWhichItIsMade(GearOptionType type, StatType stat, string expected)
    {
        // Resistance weighs 0.5 here, so the three levels given to the other boxer are enough to
        // bring his hook damage down to 0.
        using var tables = new TestTables((ConstantsType.DefaultLv_Value_PowerJab, 100), (ConstantsType.DefaultLv_Value_PowerHook, 100), (ConstantsType.DefaultLv_Value_PowerUppercut, 100),
            (ConstantsType.ExpressCalculationHD_Power, 0.1), (ConstantsType.ExpressCalculationHD_Resist, 0.5));
        // Param carries the stat as a number and matters for STAT_LEVEL. Two pieces of 25 add 50
        // levels of power, so a jab is worth 1.5 x (100 + 50 x 10) = 900. POWER_GROUP does the
        // same for the uppercut, but the hook stays at 0 because resistance still takes all of it.
        tables.Build(GearOptionTable.Instance, new GearOptionContainer
        {
            items = [new() { OptionGroupID = 1, ID = 5, Type = type, Param = $"{(int)stat}", valueLevels = "25" }],
        });
        var gear = new GearItem { id = 1, MainOption_ID = GearOption.MakeOptionId(1, 5), level = 1 };
        gear.SetOptionLevel(0, 1);
        var other = new MatchUserProfile { StatData = [] };
        // Resistance to hooks alone leaves jab and uppercut at 150, which shows that piercing gear
        // helps just where something is resisted: 50 percent of 150 brings back 75.
        other.StatData.UpdateStat(StatType.RESIST_HOOK, 3, 0);

        // The same piece is put in twice and counts twice. With COMBO_DAMAGE that is 150 x 1.5 =
        // 225.
        Assert.That(string.Join(' ', DamageCalculator.CalculateDamage(new() { GearItems = [gear, gear] }, other).First.Most), Is.EqualTo(expected));
    }

    /// <summary>Skills 1 and 2 are stances, of which the first beats the second; 3 is a special hook that goes with the first, and 4 helps jabs and uppercuts.</summary>
    /// <param name="help">What each of two pieces of gear adds to the first stance.</param>
    /// <param name="hindrance">The percentage that each of the other's takes off that.</param>
    [TestCase("3", "", "150 204 150")]
    [TestCase("1 3", "", "150 219 150")]
    [TestCase("2 3", "", "150 204 150")]
    [TestCase("1 3", "2", "156 249 194")]
    [TestCase("1 3", "2", "186 279 224", 10)]
    [TestCase("1 3", "2", "171 264 209", 10, 25)]
    [TestCase("2", "1", "150 150 150")]
    [TestCase("4", "", "225 150 180")]
    public void SkillsAndStancesCount(string own, string others, string expected, int help = 0, int hindrance = 0)
    {
        using var tables = Fists();
        // Option 5 goes to the attacker and option 6 to the other boxer, see the calls of Knowing
        // below. Both are there in each case; with the default of 0 they change nothing.
        tables.Build(GearOptionTable.Instance, new GearOptionContainer
        {
            items =
            [
                new() { OptionGroupID = 1, ID = 5, Type = GearOptionType.COUNTERMATER_STANCE_SKILL_DAMAGE, Param = "4", valueLevels = $"{help}" },
                new() { OptionGroupID = 1, ID = 6, Type = GearOptionType.NPC_COUNTERMATER_STANCE_SKILL_SPEED_DOWN, Param = "4", valueLevels = $"{hindrance}" },
            ],
        });
        // Abilities hang on skills by number, and stances on each other through AdvantageType.
        // Skill 3 adds 30 + 6 to the power of the hook: 1.5 x 136 = 204. Stance 1 shares its
        // special type and adds 10 percent of 150, which makes 219; stance 2 is of another type
        // and adds nothing. Skill 4 needs no partner: 50 percent makes a jab of 225, and 20
        // percent an uppercut of 180.
        tables.Build(SkillTable.Instance, new SkillContainer
        {
            skillPresetDataList = [new() { PresetType = SkillPresetType.ABSENCE }],
            Specials = [new() { Type = "COUNTERMASTER", AdvantageType = "LUCKYPUNCH" }, new() { Type = "LUCKYPUNCH", AdvantageType = "GROGGYHUNT" }],
            Skills =
            [
                new() { Skill_ID = 1, Skill_Type = SkillType.STANCE, Skill_SpecialCharacter = "COUNTERMASTER", strAbilityId_01 = "11,12" },
                new() { Skill_ID = 2, Skill_Type = SkillType.STANCE, Skill_SpecialCharacter = "LUCKYPUNCH", strAbilityId_01 = "11,12" },
                new() { Skill_ID = 3, Skill_Type = SkillType.ACTIVE, Control = SkillControlType.HOOK, Skill_SpecialCharacter = "COUNTERMASTER", strAbilityId_01 = "31,32" },
                new() { Skill_ID = 4, Skill_Type = SkillType.PASSIVE, strAbilityId_01 = "41,42" },
            ],
            SkillAbilities =
            [
                new() { Ability_ID = 11, AbilityType = SkillAbilityType.PASSIVE_POWER_R_STANCESYNERGY, AbilityValue = 10 },
                new() { Ability_ID = 12, AbilityType = SkillAbilityType.PASSIVE_POWER_R_STANCEADVANTAGE, AbilityValue = 20 },
                new() { Ability_ID = 31, AbilityType = SkillAbilityType.ACTIVE_POWER_V, AbilityValue = 30 },
                new() { Ability_ID = 32, AbilityType = SkillAbilityType.ACTIVE_POWER_V_COUNTERMASTER, AbilityValue = 6 },
                new() { Ability_ID = 41, AbilityType = SkillAbilityType.PASSIVE_POWER_R_SHOCK_JAB, AbilityValue = 50 },
                new() { Ability_ID = 42, AbilityType = SkillAbilityType.BUFFSUB_RAGEPOWER_UPPERCUT, AbilityValue = 20 },
            ],
        });

        // Against stance 2 the first stance lifts the hook by 20 percent of 150, from 219 to 249.
        // Gear of 2 x 10 percent adds another 30, which is 279. If the other boxer takes 2 x 25
        // percent off that help, 10 percent is left, so 15 is added and the hook is 264.
        var (hits, _) = DamageCalculator.CalculateDamage(Knowing(own, gear: 5), Knowing(others, gear: 6));
        Assert.That((string.Join(' ', hits.Most), hits.Least[1] <= hits.Most[1]), Is.EqualTo((expected, true)));

        // Takes skill numbers separated by spaces. An empty text gives a boxer without skills, who
        // still wears the two pieces of gear.
        static MatchUserProfile Knowing(string skills, int gear)
        {
            var piece = new GearItem { id = 1, MainOption_ID = GearOption.MakeOptionId(1, gear), level = 1 };
            piece.SetOptionLevel(0, 1);
            return new()
            {
                Skills = [.. skills.Split(' ', StringSplitOptions.RemoveEmptyEntries)
                    .Select(id => new BaseSkillItem { Skill_ID = int.Parse(id, CultureInfo.InvariantCulture) })],
                GearItems = [piece, piece],
            };
        }
    }

    /// <summary>A coat and boots that add 5 percent each, and a sponsor who makes 130 of 100.</summary>
    [Test]
    public void ClothesAndSponsorsCount()
    {
        using var tables = Fists();
        // Each piece of clothing leads through optionID 5 to the list, whose Values name element 6
        // with the 5 percent. Both pieces share that option, and it still counts once for each.
        tables.Build(CostumeItemTable.Instance, new CostumeItemContainer
        {
            items = [new() { itemID = 7, optionID = 5 }, new() { itemID = 9, optionID = 5 }],
            OptionList = [new() { OptionID = 5, Values = "6" }],
            OptionElemList = [new() { OptionID = 6, TypeID = CostumeItemOption.INCREASE_DAMAGE, ValueParam = 5 }],
        });
        tables.Build(VipTable.Instance, new VipContainer { VipDatas = [new() { VIPID = 8, VipOption = eVipOptionType.Power_Up, VipValue = 130 }] });

        var (hits, _) = DamageCalculator.CalculateDamage(new() { Costumes = [new() { id = 7 }, new() { id = 9 }], EquppiedVIP = new() { VIPID = 8 } }, new());
        // The shares are added, not multiplied: 5 + 5 + 30 percent makes 150 x 1.4 = 210, whereas
        // 1.1 x 1.3 would give 214.5.
        Assert.That(hits.Most, Is.EqualTo(new[] { 210, 210, 210 }));
    }

    /// <summary>Each punch has a power of 100, which is worth 150.</summary>
    static TestTables Fists() => new((ConstantsType.DefaultLv_Value_PowerJab, 100), (ConstantsType.DefaultLv_Value_PowerHook, 100), (ConstantsType.DefaultLv_Value_PowerUppercut, 100),
        (ConstantsType.ExpressCalculationHD_Power, 0.1), (ConstantsType.ExpressCalculationHD_Resist, 0.95));
}
