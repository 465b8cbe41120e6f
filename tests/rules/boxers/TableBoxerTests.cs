namespace Rules.Tests.Boxers;

/// <summary>Boxers of the game's own are as strong as their rows say, and gear helps the boxer whose sponsor makes it.</summary>
public sealed class TableBoxerTests
{
    const int Stance = 11, Jab = 12, Ability = 100;

    TestTables _tables = null!;

    [SetUp]
    public void Fill() => _tables = new();

    [TearDown]
    public void Empty() => _tables.Dispose();

    [Test]
    public void EachNumberIsTheStatOfItsName()
    {
        var (boxer, opponent) = (new PublicCharacterData(), new ArcadeNpcData());
        foreach (var (who, row, statOf) in new (object, Type, Func<StatData>)[] { (boxer, typeof(StatLevels), () => boxer.stat), (opponent, typeof(ArcadeNpcData), () => opponent.stat) })
        {
            var numbers = row.GetFields().Where(field => field.FieldType == typeof(int))
                .ToDictionary(field => field.Name.ToUpperInvariant().Replace("UPPERCUT", "UPPER").Replace("COMBDOWN", "COMBINATIONDOWN"));
            foreach (var (place, field) in numbers.Values.Index())
                field.SetValue(who, place + 1);
            Assert.That(Enum.GetValues<StatType>().Where(type =>
                statOf().GetStatLevel(type) != (int)(numbers.GetValueOrDefault($"{type}".Replace("_", "").Replace("UPPERCUT", "UPPER"))?.GetValue(who) ?? 0)), Is.Empty);
        }
    }

    /// <summary>A player of that level has gear, too.</summary>
    [TestCase(0, 1)]
    [TestCase(14 * 3, 3)]
    [TestCase(14 * 10, 8)]
    [TestCase(14 * 100, 41)]
    public void HisLevelSaysHowStrongHeIs(int stats, int level) => Assert.That(new PublicCharacterData { PowerJab = stats }.Level, Is.EqualTo(level));

    /// <summary>No ability goes above its highest level.</summary>
    [Test]
    public void HeHasTheSkillsOfHisRow()
    {
        _tables.Build(SkillTable.Instance, new SkillContainer
        {
            Skills = [new() { Skill_ID = Jab, strAbilityId_01 = "100", strAbilityId_02 = "101", strAbilityId_03 = "102" }, new() { Skill_ID = Stance, Skill_Type = SkillType.STANCE }],
            SkillAbilities = [.. Enumerable.Range(Ability, 3).SelectMany(id => Enumerable.Range(0, 6).Select(level => new SkillAbilityItemData { Ability_ID = id, Level = level }))],
        });
        var boxer = new PublicCharacterData { SkillSet = [Jab, 0, Stance], SkillSet_Level = [2, 3, 9, 1, 1, 1, 1, 1, 1] };
        Assert.That(boxer.Skills.Select(skill => (skill.Skill_ID, skill.AbilityLevel_1, skill.AbilityLevel_2, skill.AbilityLevel_3)), Is.EqualTo(new[] { (Jab, 2, 3, 5), (Stance, 0, 0, 0) }));
        Assert.That(boxer.SkillSlots.Select(slot => (slot.EquippedSkillId, slot.SlotIdx)), Is.EqualTo(new[] { ((short)Jab, (byte)1), ((short)Stance, (byte)SkillSlotItem.StanceSkillSlotIdx) }));
    }

    [Test]
    public void HisChipsHaveTheirLevels() => Assert.That(new PublicCharacterData { Character_ID = 7, BioGearIdList = [8001, 0, 8003], BioGearLvList = [4, 5, 6] }.BioInfoList
        .ConvertAll(chip => (chip.item_id, chip.item_level, chip.item_count, chip.equip_character_id)), Is.EqualTo(new[] { (8001, 4, 1, 7), (8003, 6, 1, 7) }));

    /// <summary>By what his level with the sponsor brings. Another brand gets nothing, and neither do others.</summary>
    [TestCase(GearBrandType.JabBrand, 1, 10)]
    [TestCase(GearBrandType.JabBrand, 2, 13)]
    [TestCase(GearBrandType.MegapunchBrand, 2, 10)]
    public void ASponsorLiftsHisOwnGear(GearBrandType brand, int level, int total)
    {
        GearItemTable.Items[5] = new() { itemID = 5, brandtype = brand };
        _tables.Build(VipTable.Instance, new VipContainer
        {
            VipDatas = [new() { VIPID = 50, GearBrand = GearBrandType.JabBrand }],
            VipLevelDatas = [new() { VIPID = 50, VipLv = 1, SetBenefitID = [1] }, new() { VIPID = 50, VipLv = 2, SetBenefitID = [1, 2] }],
            VipBenefitDatas = [new() { BenefitID = 1, BenefitType = eBenefitType.DismantleUp, BenefitValue = 9 }, new() { BenefitID = 2, BenefitType = eBenefitType.GearLvUP, BenefitValue = 3 }],
        });
        var gear = new GearItem { id = 5, level = 10 };
        gear.ApplySponsor(7, new() { VIPID = 50, VIPLevel = level });
        Assert.That((gear.GetTotalLevel(7), gear.GetTotalLevel(8)), Is.EqualTo(((byte)total, (byte)10)));
    }
}
