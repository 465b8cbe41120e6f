using System.Globalization;
using Game.App.Startup;
using LoginTool;
using Server;
using static Rules.Missions.AchievementType;

namespace Desktop.Tests;

/// <summary>How far a player is, client and server find out each for itself: the one shows it, the other pays for it.</summary>
public sealed class AchievementTests
{
    /// <summary>One side takes the other's word for these, or each looks at another moment.</summary>
    static readonly AchievementType[] _ofOneSide = [TRAININGSTAGE_COMPLETE_STATE, TUTORIAL_COMPLETE_STATE, DAILY_MISSION_ALL_COMPLETED, ACHEVEMENT_ALARM, EMAIL_CONNECT];

    /// <summary>They are reached or not: their value says what they are about.</summary>
    static readonly AchievementType[] _yesOrNo =
        [COLLECT_ITEMS, GET_ITEMS, EMPLOY_COACH, SUBSTORY_STAGEMISSION_CLEAR, ARCADE_WINNING, ARCADE_S_WINNING, ARCADE_A_WINNING, ARCADE_B_WINNING];

    [Test]
    public async Task BothSidesMeasureAPlayerAlike()
    {
        using var folder = new Engine.Tests.TestFolder();
        var content = ContentBuild.Run(Play.FindCheckout()!).Folder;
        await using var server = await LocalServer.Start(new(Path.Combine(folder.path, "server"), TableFolder: Path.Combine(content, "files", "tables"), Seed: 1));
        using var client = new ConsoleClient(server.Url, content, folder.path);
        GameAssembly.Load();
        client.Ask<QuorinsResult>(done => GameService.Login(PlatformType.GUEST, done));
        var face = CharacterCustomizeTable.Instance.GetItem(CostumeType.FACE)![0].itemId;
        client.Ask<QuorinsResult>(done => CharacterService.RequestCreateCharacter("Anna", "Ready!", "DE", new() { id = face }, 0, done));
        server.Game.Change(accounts =>
        {
            HaveSomeOfAll(accounts.Find(GameService.memberIdx)!);
            return true;
        });

        // Features ask for more when they have read it, and are answered before the next load. What the player is owed by now brings him more.
        for (var times = 0; times < 2; times++)
        {
            GameDataReaders.Read(Load());
            Load();
        }

        var (account, unmoved) = (server.Game.Accounts.Find(GameService.memberIdx)!, AchievementTable.Items.Values.Select(row => row.AchievementType).Except(_ofOneSide).ToHashSet());
        Assert.Multiple(() =>
        {
            foreach (var goal in AchievementTable.Items.Values.Where(row => !_ofOneSide.Contains(row.AchievementType)).Select(row => new Achievement(row)))
            {
                goal.Update(isInit: true);
                if (_yesOrNo.Contains(goal.type))
                    Assert.That(goal.canComplete, Is.EqualTo(AchievementProgress.IsReached(account, goal.data)), $"{goal}");
                else
                    Assert.That(goal.currentCount, Is.EqualTo(AchievementProgress.Measure(account, goal.data)), $"{goal}");
                if (goal.currentCount > 0)
                    unmoved.Remove(goal.type);
            }
        });
        Assert.That(unmoved, Is.Empty, "Nothing was there to be measured: let HaveSomeOfAll give the player some of it");

        Intent Load() => client.Ask<Intent>(done => GameService.LoadGameData(0, null, (_, it) => done(it)));
    }

    /// <summary>Of each kind another number, so that none is taken for its neighbour.</summary>
    static void HaveSomeOfAll(Account account)
    {
        var (boxer, rows) = (account.Get<Boxers>().Main!.Character_id, AchievementTable.Items.Values);
        var parts = rows.Select(PartOf).Where(part => part <= short.MaxValue).Append(0).Distinct();
        account.Change<ProfileData>().Level = 23;
        account.Change<PlayRecord>().Logs = [.. from type in Enum.GetValues<PlayLogType>() from part in parts
            select new PlayLog { Type = type, Subtype = (short)part, Value = 5000 + 97 * (((int)type + part) % 101) }];

        foreach (var (type, count) in new[] { (eSuperRichType.HOUSE, 1), (eSuperRichType.VEHICLE, 2), (eSuperRichType.STAFF, 3) })
            SuperRichTable.Items.Values.Where(row => row.Category == type).Take(count).ToList().ForEach(row => account.Change<Riches>().Add(row.Id, account.Now));
        foreach (var (place, sponsor) in VipTable.Items.Keys.Index())
            account.Change<PlayerVip>().Set(sponsor, place, 0, 0);
        foreach (var (place, list) in CostumeCollectionTable.Instance.CollectionListData.Keys.Index())
            account.Change<CostumeLevels>().Lists[list] = 5 * place;
        foreach (var (place, stat) in TrainingStatData.Trainable.Index())
            account.Change<StatData>()[stat].STAT_LEVEL = 3 + place;
        account.Change<Boxers>().Stats[boxer] = new(initLevel: 99);
        account.Change<CoachList>().Coaches.Add(new() { Coach_ID = 1 });
        account.Change<Invited>().Friends = [1, 2];

        foreach (var row in rows)
        {
            var part = PartOf(row);
            switch (row.AchievementType)
            {
                case ARCADE_WINNING:
                    account.Change<ArcadeLadder>().Clear((short)part);
                    break;
                case TARGET_SKILL_LEVEL:
                    account.Change<Boxers>().Skills.Add(new() { Character_id = boxer, Skill_ID = part, AbilityLevel_1 = 4, AbilityLevel_3 = 2 });
                    break;
                case SKILL_MAXLEVEL_ONE_OF_SKILLGROUP when AchievementGroupTable.Instance.GetSkillListByGroupID(part) is [var skill, ..]:
                    account.Change<Boxers>().Skills.Add(new() { Character_id = boxer, Skill_ID = skill.ID, AbilityLevel_1 = SkillTable.Instance.Get(skill.ID)!.MaxLevel });
                    break;
                case SUBSTORY_CAHPTER_TOTAL_MISSION:
                    account.Change<StoryStars>().Earned.Add(new() { stage_group_id = part, stage_mission_id = 1 });
                    break;
                case SUBSTORY_STAGEMISSION_CLEAR:
                    account.Change<StoryStars>().Earned.Add(new() { stage_mission_id = Number(row.AchievementValue) });
                    break;
                case SUBSTORY_TARGET_STAGE_CLEAR when part % 2 == 1:
                    account.Change<StoryStars>().Earned.Add(new() { Stage_id = part });
                    break;
                case STAFF_UNLOCK when part != 2:
                    account.Change<HiredStaff>().Staff.Add(new() { id = part, unlock = true });
                    break;
                case COLLECT_ITEMS or GET_ITEMS:
                    account.Change<Bag>().Add(AchievementTable.Instance.GetItemCollection(Number(row.AchievementValue))!.CollectList[0], 1, account.Now);
                    break;
                case TOTAL_CHARACTER_TARGET_LEVEL_CHARACTERMASTERY_EQUIP when CharacterMasteryTable.Items.Values.FirstOrDefault(mastery => mastery.MasteryLevel == part) is { } mastery:
                    account.Change<Mastered>().Masteries.Add(new() { character_id = mastery.CharacterID, mastery_id = mastery.CharacterMasteryId, equip = true });
                    break;
            }
        }
    }

    static int PartOf(AchievementData row) => int.TryParse(row.SubCondition, CultureInfo.InvariantCulture, out var part) ? part : 0;

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
