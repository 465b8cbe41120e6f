using System.Reflection;
using Engine;
using Game.Features.Clans;
using Game.Features.Clans.Battle;
using Game.Tests.UI.Answers;

namespace Game.Tests.Fight.Tales;

/// <summary>Attacks for a clan: what the server hears of them, and who has which help.</summary>
public sealed class ClanAttackTests
{
    /// <summary>What belongs to every request, and to every match.</summary>
    static readonly HashSet<string> _usual = ["SESSION_KEY", "MEMBER_IDX", "SEQ", "STORE_KEY", "REVISION", "PLAYER_ANALYTICS", "ATTACK_DATA", "RESULT_KEY", "MATCH_ANALYTICS"];

    readonly List<string> _heard = [];
    WholeRing _ring = null!;

    [SetUp]
    public void Begin()
    {
        _heard.Clear();
        _ring = new();
        AccountDataManager.instance.Init(new Intent { { AccountDataManager.USER_DATA, new ProfileData { UserName = "Anna", MemberIdx = 1, ClanIdx = 7 } } });
        var (own, other) = (SkillsOf(0), SkillsOf(1));
        var answer = new Dictionary<string, object>
        {
            ["CLAN_INFO"] = new ClanInfo { ClanIdx = 7, MasterMemberIdx = 1 }, ["CLAN_MEMBER_LIST"] = new[] { new ClanMemberInfo { MemberIdx = 1, Name = "Anna" } },
            ["CLAN_SKILL_INFO_LIST"] = own.List, ["CLAN_SKILL_SLOT_INFO"] = own.Slots,
            ["TARGET_USER_INFO"] = new MatchUserProfile
            {
                MemberIdx = 81, UserName = "Berta", Character_preset_data = new() { Character_id = 1006, Main = true }, Option_List = AllOptions,
                ClanSkillList = other.List, ClanSkillSlot = other.Slots,
            },
            ["INVENTORY"] = new ClanInventory { OffenceRecoveryDrink = 4 }, ["CONSUME_RESULT"] = true,
            ["CLANMATCH_VERSUS_INFO"] = new ClanMatchVersusTotalInfo
            {
                versus_info = new() { clan_idx_1 = 7, clan_idx_2 = 8, matching_end_date = CommonUtil.UTCNow.AddHours(1) },
                member_list = [new() { ClanIdx = 7, MemberIdx = 1, Battle_Number = 3 }, new() { ClanIdx = 8, MemberIdx = 81, Battle_Number = 5 }],
            },
        };
        _ring.server.onRequest = (path, body) =>
        {
            if (path.StartsWith("TimeBox", StringComparison.Ordinal))
                return """{ "RESULT": 0 }""";
            _heard.Add($"{path} {string.Join(' ', body.Keys.Except(_usual).Select(key => $"{key} {Short(body[key])}"))}".Trim());
            return $$"""{ "RESULT": 0 {{string.Concat(answer.Select(one => $", \"{one.Key}\": {JsonMapper.ToJson(one.Value)}"))}} }""";
        };
        ClanManager.instance.GetMyClanInfo(7, null, isJustCheck: false);
        ClanManager.instance.SendClanBattlePlayingInfo(null);
        _ring.Run(0.5f);
        _heard.Clear();
    }

    [TearDown]
    public void End() => _ring.Dispose();

    /// <summary>Of a record what it says itself, where that is something.</summary>
    static string? Short(JsonData? part)
    {
        if (part is not { IsObject: true })
            return part?.ToJson();
        var plain = part.Keys.Where(key => part[key] is not ({ IsObject: true } or { IsArray: true } or null)).Select(key => $"{key} {part[key]!.ToJson()}");
        return $"({string.Join(", ", plain.Where(one => !one.EndsWith(" 0", StringComparison.Ordinal) && !one.EndsWith(" false", StringComparison.Ordinal)))})";
    }

    void Tell(FightMode mode, string what, params object?[] parts)
    {
        typeof(FightMode).GetMethod(what, BindingFlags.Instance | BindingFlags.NonPublic)!.Invoke(mode, parts);
        _ring.Run(0.3f);
    }

    /// <summary>One that a clan has taught its boxers, and uses.</summary>
    static (List<ClanSkillItem> List, ClanSkillSlotItem Slots) SkillsOf(int place)
    {
        var skill = SkillTable.Instance.GetUnlockClanSkillList(99)[place].Skill_ID;
        return ([new() { Skill_ID = skill, AbilityLevel_1 = 3 }], new() { ClanSkillSlot_1 = skill, OpenSlotCount = 1 });
    }

    /// <summary>What a clan adds to somebody, as the table names it.</summary>
    string HelpOf(FightMode mode, Character boxer)
    {
        Tell(mode, "Strengthen", boxer);
        var table = boxer.statSystem!.GetTable<ClanBuffStatTable>()!;
        return string.Join(", ", ClanOptionTable.Items.Values.Select(row => (row.gearOptionType, row.typeParam)).Distinct()
            .Select(one => (one.gearOptionType, one.typeParam, Value: table.GetValue(one.gearOptionType, one.typeParam))).Where(one => one.Value != 0)
            .Select(one => $"{one.gearOptionType} {one.typeParam}: {one.Value}")
            .Concat(boxer.skillSystem!.GetSkillList(eSkillGroup.Clan).Select(skill => $"skill {skill.Skill_ID}")));
    }

    /// <summary>Each thing that sponsors and vehicles can give.</summary>
    static List<ClanOption> AllOptions => ClanOptionTable.Items.Keys.Select(id => new ClanOption { option_id = id }).ToList();

    [Test]
    public void InADuel()
    {
        _ring.Hide();
        var duel = new SceneObject("Duel").Add<ClanFightMode>();
        var stage = new ClanWarStageInfo { ClanIdx = 8, MemberIdx = 81 };
        stage.SetDefenceItem(GameManager.currentRoundCount, eIAPGoodsType.CLAN_DEFENCE_RAGE);
        ClanManager.instance.GetClanWarTargetUserInfo(stage, static () => { });
        _ring.Run(0.3f);
        duel.RequestGameStart(static _ => { });
        _ring.Run(0.3f);
        duel.OnBreakTimeStart();
        _ring.Run(0.3f);
        duel.UseDrink(used => _heard.Add($"drinks: {used}"));
        _ring.Run(0.3f);
        Tell(duel, "RequestGameResult");
        _heard.AddRange([$"in stock: {duel.drinksInStock}", $"attacks with {HelpOf(duel, _ring.Player)}", $"defends with {HelpOf(duel, _ring.Enemy)}"]);
        Told.Compare("../../fight/tales/clanduel.txt", _heard);
    }

    [Test]
    public void InABattle()
    {
        var battle = new SceneObject("Battle").Add<ClanBattleFightMode>();
        MatchUserProfileHub Boxer(long member, int face, (List<ClanSkillItem> List, ClanSkillSlotItem Slots) skills) => new()
        {
            MemberIdx = member, Character_preset_data = new() { Character_id = face, Main = true }, Option_List = AllOptions,
            ClanSkillList = skills.List, ClanSkillSlot = skills.Slots,
        };
        battle.Attack = new()
        {
            MY_PLAYER_MATCHUSERPROFILE = Boxer(1, 1002, SkillsOf(0)), OPPONENT_MATCHUSERPROFILE = Boxer(81, 1006, SkillsOf(1)),
            OPPONENT_HP_PERCENT = 60, IS_BLIND_MATCH = true,
        };
        foreach (var left in new[] { 1, 0.25f, 0 })
        {
            GameManager.enemy!.curHP = GameManager.enemy.maxHP * left;
            Tell(battle, "RequestGameResult");
        }
        _heard.AddRange([$"attacks with {HelpOf(battle, _ring.Player)}", $"defends with {HelpOf(battle, _ring.Enemy)}"]);
        Told.Compare("../../fight/tales/clanbattle.txt", _heard);
    }
}
