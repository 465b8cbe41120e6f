/*
 * Equips test boxers with buffs, skills, a mega punch and gear options. Give hands a row and its
 * abilities straight to the boxer's skill system and leaves the table alone. AddToTable and Learn
 * instead copy what SkillTable holds into a new container, add their own rows and have Build swap
 * it in, so one call adds to what an earlier one left. The tables are reached through static
 * instances, so such changes outlast the boxer they were made for.
 */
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

    /// <summary>
    /// Ability_ID and Level keep their defaults, so these items suit only calls that pass them
    /// along with the row, not a lookup by id.
    /// </summary>
    public static List<SkillAbilityItemData> Abilities(params (SkillAbilityType type, float value)[] abilities) =>
        [.. abilities.Select(ability => new SkillAbilityItemData { AbilityType = ability.type, AbilityValue = ability.value })];

    /// <summary>Offers a buff that lasts ten seconds unless an ability says otherwise, and answers it when it runs.</summary>
    public static BaseBuff? Give(this Character boxer, BuffItemData row, params (SkillAbilityType type, float value)[] abilities)
    {
        // The default goes last: with (BUFFSUB_DURATION, 60) the list holds 60 and then 10, and
        // the caller's value has to be the one found first.
        boxer.skillSystem!.AddBuffDirectly(row, Abilities([.. abilities, (SkillAbilityType.BUFFSUB_DURATION, 10)]));
        // Null when no buff with this id is running, for instance because another buff kept it
        // off. With several, the last in the list is answered.
        return boxer.GetActivatedBuffList().FindLast(buff => buff.BuffId == row.BuffID);
    }

    /// <summary>
    /// The id is 1000 plus the number of the type, so giving the same type twice gives the same
    /// buff again, not a second kind.
    /// </summary>
    public static BaseBuff? Give(this Character boxer, SkillAbilityType type, params (SkillAbilityType type, float value)[] abilities) =>
        boxer.Give(Row(type), abilities);

    public static T? Running<T>(this Character boxer) where T : BaseBuff => boxer.GetActivatedBuffList().OfType<T>().FirstOrDefault();

    /// <summary>Puts a buff into the table, with abilities for the levels 0 to 3, all alike.</summary>
    public static BuffItemData AddToTable(BuffItemData row, params (SkillAbilityType type, float value)[] abilities)
    {
        AddToTable([row], abilities);
        return row;
    }

    /// <param name="abilities">Of each of them.</param>
    public static void AddToTable(BuffItemData[] rows, params (SkillAbilityType type, float value)[] abilities)
    {
        // The lists are copied before Build releases the table, so the earlier rows survive. The
        // presets are not carried over.
        var container = new SkillContainer
        {
            Buffs = [.. SkillTable.Instance.Buffs, .. rows],
            SkillAbilities = [.. SkillTable.Instance.SkillAbilities],
            Skills = [.. SkillTable.Instance.Skills],
            skillPresetDataList = [new() { PresetType = SkillPresetType.ABSENCE }],
        };
        foreach (var row in rows)
        {
            // BuffID 1025 with two abilities gets "10250,10251". An eleventh ability would get
            // 10260, which is the first id of buff 1026.
            row.SubAbilityIDs = string.Join(',', abilities.Select((_, n) => $"{row.BuffID * 10 + n}"));
            container.SkillAbilities.AddRange(abilities.SelectMany((ability, n) => Enumerable.Range(0, 4).Select(level => new SkillAbilityItemData
            {
                Ability_ID = row.BuffID * 10 + n, Level = level, AbilityType = ability.type, AbilityValue = ability.value,
            })));
        }
        Build(container);
    }

    /// <summary>Teaches a skill whose abilities all stand at level 0.</summary>
    public static void Learn(this Character boxer, eSkillGroup group, SkillItemData row, params (SkillAbilityType type, float value)[] abilities)
    {
        // Skill 11 with two abilities gets "110,111", the same ids that its ability items carry
        // below.
        row.strAbilityId_01 = string.Join(',', abilities.Select((_, n) => $"{row.Skill_ID * 10 + n}"));
        Build(new()
        {
            Buffs = [.. SkillTable.Instance.Buffs],
            Skills = [.. SkillTable.Instance.Skills.Where(skill => skill.Skill_ID != row.Skill_ID), row],
            SkillAbilities =
            [
                .. SkillTable.Instance.SkillAbilities,
                .. abilities.Select((ability, n) => new SkillAbilityItemData
                {
                    Ability_ID = row.Skill_ID * 10 + n, AbilityType = ability.type, AbilityValue = ability.value,
                }),
            ],
            skillPresetDataList = [new() { PresetType = SkillPresetType.ABSENCE }],
        });
        // The item names its skill by id alone, so the table must hold the row by now.
        boxer.skillSystem!.AddSkill(group, row.Skill_Type == SkillType.MEGAPUNCH
            ? new MegaPunchSkillItem { Skill_ID = row.Skill_ID } : new SkillItem { Skill_ID = row.Skill_ID });
    }

    /// <summary>It takes the place of each such punch.</summary>
    public static void LearnASpecialPunch(this Character boxer, SkillControlType control, string kind = "") =>
        boxer.Learn(eSkillGroup.Default, new()
        {
            Skill_ID = 11, Skill_Type = SkillType.ACTIVE, Control = control, Skill_Param = $"{(AttackType)(control + 1)}", Skill_SpecialCharacter = kind,
        }, (SkillAbilityType.ACTIVE_CHANCE, 100), (SkillAbilityType.ACTIVE_POWER_V, 80));

    /// <summary>One hook, or armour for two seconds.</summary>
    public static void LearnAMegaPunch(this Character boxer, MegaPunchType type = MegaPunchType.NonControl)
    {
        var isArmour = type == MegaPunchType.Buff;
        boxer.Learn(eSkillGroup.Gear, new() { Skill_ID = 901, Skill_Type = SkillType.MEGAPUNCH }, isArmour
            ? [(SkillAbilityType.MEGAPUNCH_SHIELD_SUPERARMOR, 300), (SkillAbilityType.MEGAPUNCH_TIME_BUFF, 2)]
            : [(SkillAbilityType.MEGAPUNCH_POWER_V, 500)]);
        // Replaces the whole list, so this is the only mega punch left. _SkillID must equal the
        // Skill_ID learnt above.
        AttackAttributeTable.instance!._megaPunchTable =
        [
            new()
            {
                _ID = "Test", _SkillID = 901, _MegaPunchType = type, _DamageHpRate = 0.4f,
                _ProductionInfos = isArmour ? [] :
                [
                    new() { type = MegaPunchProductionType.Action, productionName = "Hook_L" }, new() { type = MegaPunchProductionType.Damage, productionName = "1" },
                ],
            },
        ];
        AttackAttributeTable.instance.UpdateSortedID();
    }

    /// <summary>
    /// Whatever is to stay must already be in the container, since the old content is released
    /// first.
    /// </summary>
    public static void Build(SkillContainer container)
    {
        SkillTable.Instance.Release();
        SkillTable.Instance.Fill(container);
    }

    /// <summary>Gear that carries an option.</summary>
    public static void Wear(this Character boxer, GearOptionType option, int key, float value) =>
        boxer.statSystem!.GetTable<GearStatTable>()!.AddValue(boxer.CharId, option, key, value);
}
