using static Rules.Matches.Knockout.eKnockOutSeasonSubType;
using static Rules.Matches.Knockout.eKnockOutSeasonType;

namespace Server.Features.Matches.Knockout;

/// <summary>What a week of the knock-out rewards besides victories: a boxer, gloves and a skill, and what makes a run harder.</summary>
static class KnockoutWeek
{
    const int BonusOfKit = 10, WeakerBy = 30;

    /// <summary>For everybody whom nothing else of the week suits.</summary>
    const int OldFriends = 0;

    /// <summary>Boxers by their build; no builds means the player's own leader.</summary>
    static readonly (string Name, string[] Builds)[] _boxers =
        [("OldFriends", []), ("Ladies", ["Woman", "Strong"]), ("LightFeet", ["Light"]), ("BigMen", ["Heavy", "Middle"])];

    /// <summary>The pair that everybody has from the start.</summary>
    const int Default = 1;

    static readonly (string Name, MainOptionType MadeFor)[] _gloves =
        [("LeftHand", MainOptionType.Power_Jab), ("HeavyGloves", MainOptionType.Power_Hook), ("FromBelow", MainOptionType.Power_Uppercut), ("LoudGloves", MainOptionType.Megapunch)];

    /// <summary>Skills by the hundred in which they are numbered.</summary>
    static readonly (string Name, int Hundred)[] _skills = [("ShortGuard", 1), ("RoundTheCorner", 2), ("OpenDoors", 3), ("FirmStand", 6)];

    public static List<KnockOutSeasonData> Of(Account account, Season season)
    {
        var (own, gloves, skill) = (account.Get<Boxers>(), _gloves[season.RowOf(4)], SkillOf(season));
        var hundred = skill.Hundred;
        var boxers = _boxers[(season.Number + season.Number / 16) % 4];
        var ids = BoxersOf(boxers.Builds);
        if (ids.Count == 0 || !own.Presets.Exists(boxer => ids.Contains(boxer.Character_id)))
            (boxers, ids) = (_boxers[OldFriends], [own.Main?.Character_id ?? 0]);

        return
        [
            Entry(season, 1, Bonus, Character, ids, BonusOfKit, "boxers", boxers.Name),
            Entry(season, 2, Bonus, Gear, GlovesFor(gloves.MadeFor), BonusOfKit, "glove", gloves.Name),
            Entry(season, 3, Bonus, Skill, [.. SkillTable.Instance.Skills.Where(row => row.Skill_ID / 100 == hundred).Select(row => row.Skill_ID)], BonusOfKit, "skillpoint", skill.Name),
            Entry(season, 4, Challenge, Mode, [], 30, "up", "HardMode"),
            Entry(season, 5, Challenge, DmgDown, [WeakerBy], 20, "buff_softbody", "SoftHands"),
            Entry(season, 6, Challenge, Unrecoverable, [], 30, "heart", "NoSecondWind"),
            Preview(Calendar.Of(season.Kind, season.Number + 1)),
        ];
    }

    /// <summary>Percent that a victory brings more: for the boxer who won it as he is, and for what was chosen before the run.</summary>
    public static int BonusFor(Account account, Season season, KnockOutPlayerInfo run)
    {
        var (own, id) = (account.Get<Boxers>(), run.current_character_id);
        return Of(account, season).Where(entry => entry.SubType switch
        {
            Character => entry.IdList.Contains(id),
            Gear => GloveRental.WornBy(account, id, account.Get<RunningMatch>().Borrowed).Any(piece => entry.IdList.Contains(piece.UniqueUpgradeID)),
            Skill => own.Skills.Exists(skill => skill.Character_id == id && entry.IdList.Contains(skill.Skill_ID)),
            Mode => run.hard_mode,
            DmgDown => run.DmgDown,
            _ => run.recovery_debuff,
        }).Sum(entry => entry.Value);
    }

    /// <summary>Designs that are made for such punches, or for all.</summary>
    static List<int> GlovesFor(MainOptionType punch) =>
        [.. GearItemTable.Instance.GearItemDataDictionaryWithUniqueUpgradeID.Where(design => design.Key > Default && design.Value[0] is { gearItemType: GearItemType.GLOVE } row
            && (row.mainOptionType == punch || row.mainOptionType == MainOptionType.ANY)).Select(design => design.Key)];

    static (string Name, int Hundred) SkillOf(Season season) => _skills[(season.Number + season.Number / 4) % 4];

    /// <summary>What the next week will like: time enough to get ready. It is worth nothing yet.</summary>
    static KnockOutSeasonData Preview(Season next) => new()
    {
        Week = next.Number, Order = 7, Type = Challenge, SubType = eKnockOutSeasonSubType.Update, Image = "time",
        Name = "Knockout_Rule_NextWeek", Desc = $"Knockout_Rule_{_gloves[next.RowOf(4)].Name}_Desc", SubDesc = $"Knockout_Rule_{SkillOf(next).Name}_Desc",
    };

    static List<int> BoxersOf(string[] builds) =>
        [.. CharacterTable.Instance.GetSelectableCommonDatas().Select(row => row.CharacterID)
            .Where(id => CharacterTable.Instance.GetBodyData(id)?.ShapeAnimName.Split('_')[0] is { } build && builds.Contains(build))];

    static KnockOutSeasonData Entry(Season season, int order, eKnockOutSeasonType type, eKnockOutSeasonSubType test, List<int> ids, int percent, string image, string name) => new()
    {
        Week = season.Number, Order = order, Type = type, SubType = test, IdList = ids, Value = percent, Image = image,
        Name = $"Knockout_Rule_{name}", Desc = $"Knockout_Rule_{name}_Desc", SubDesc = test == Character ? "Knockout_Rule_Who" : $"Knockout_Rule_{name}_More",
    };
}
