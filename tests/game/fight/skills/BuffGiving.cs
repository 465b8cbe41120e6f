namespace Game.Tests.Fight.Skills;

/// <summary>Gives boxers buffs and gear options that stand in no table.</summary>
static class BuffGiving
{
    /// <summary>A row of its own group, with an ability for each pair.</summary>
    public static BuffItemData Row(SkillAbilityType type, BuffType kind = BuffType.Buff, BuffTarget target = BuffTarget.SELF, int id = 0) => new()
    {
        BuffID = id == 0 ? 1000 + (int)type : id,
        GroupID = id == 0 ? 1000 + (int)type : id,
        MainAbilityType = type,
        BuffType = kind,
        BuffTarget = target,
    };

    public static List<SkillAbilityItemData> Abilities(params (SkillAbilityType type, float value)[] abilities) =>
        [.. abilities.Select(ability => new SkillAbilityItemData { AbilityType = ability.type, AbilityValue = ability.value })];

    /// <summary>Offers a buff that lasts ten seconds unless an ability says otherwise, and answers it when it runs.</summary>
    public static BaseBuff? Give(this Character boxer, BuffItemData row, params (SkillAbilityType type, float value)[] abilities)
    {
        boxer.skillSystem!.AddBuffDirectly(row, Abilities([.. abilities, (SkillAbilityType.BUFFSUB_DURATION, 10)]));
        return boxer.GetActivatedBuffList().FindLast(buff => buff.BuffId == row.BuffID);
    }

    public static BaseBuff? Give(this Character boxer, SkillAbilityType type, params (SkillAbilityType type, float value)[] abilities) =>
        boxer.Give(Row(type), abilities);

    public static T? Running<T>(this Character boxer) where T : BaseBuff => boxer.GetActivatedBuffList().OfType<T>().FirstOrDefault();

    /// <summary>Puts a buff into the table, with abilities for the levels 0 to 3, all alike.</summary>
    public static BuffItemData AddToTable(BuffItemData row, params (SkillAbilityType type, float value)[] abilities)
    {
        var container = new SkillContainer
        {
            Buffs = [.. SkillTable.Instance.Buffs, row],
            SkillAbilities = [.. SkillTable.Instance.SkillAbilities],
            Skills = [.. SkillTable.Instance.Skills],
            skillPresetDataList = [new() { PresetType = SkillPresetType.ABSENCE }],
        };
        row.SubAbilityIDs = string.Join(',', abilities.Select((_, n) => $"{row.BuffID * 10 + n}"));
        container.SkillAbilities.AddRange(abilities.SelectMany((ability, n) => Enumerable.Range(0, 4).Select(level => new SkillAbilityItemData
        {
            Ability_ID = row.BuffID * 10 + n, Level = level, AbilityType = ability.type, AbilityValue = ability.value,
        })));
        Build(container);
        return row;
    }

    public static void Build(SkillContainer container)
    {
        SkillTable.Instance.Release();
        var report = new StringBuilder();
        Assert.That(((IDataTable)SkillTable.Instance).Build(report, container, true), $"{report}");
    }

    /// <summary>Gear that carries an option.</summary>
    public static void Wear(this Character boxer, GearOptionType option, int key, float value) =>
        boxer.statSystem!.GetTable<GearStatTable>()!.AddValue(boxer.CharId, option, key, value);
}
