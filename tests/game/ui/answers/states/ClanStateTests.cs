using Engine;
using Game.Features.Clans;
using Game.Features.Clans.Battle;
using Game.Features.Clans.Hub;
using Game.Features.Clans.Leading;

namespace Game.Tests.UI.Answers.States;

/// <summary>A clan and its battles, for each who belongs to it.</summary>
public sealed class ClanStateTests : ScreenStates
{
    /// <summary>Only then the badges speak of it.</summary>
    [SetUp]
    public void OpenTheClan()
    {
        foreach (var part in ContentsUnlockTable.Items.Values)
            part.AchvId = "-1";
    }

    /// <summary>What each may do there, and what waits for him.</summary>
    [ToldIn("states/clans")]
    public void OfClans()
    {
        _most = 200;
        const string Page = "ClanInfoPanel", Growth = "ClanGrowthPanel", Management = "ClanManagementPanel", Hall = "ClanHubPanel";
        foreach (var (state, position) in new[] { ("a member", eClanMemberPosition.ClanMember), ("the vice master", eClanMemberPosition.ViceMaster), ("the master", eClanMemberPosition.ClanMaster) })
            Show(Page, state, Join(position));
        Show(Page, "a single guest asks", Join(eClanMemberPosition.ClanMaster, ("JOIN_LIST", new[] { new ClanJoinHistoryInfo { FromMemberIdx = 51, MemberName = "Guest 1" } })));
        foreach (var screen in new[] { Management, Hall, Growth, "ClanDonationPanel", "ClanVehiclePanel" })
            Show(screen, "the master", Join(eClanMemberPosition.ClanMaster));
        Press(Management, "rename", "the master");
        Open("the master", _screens.panels.current!.sceneObject.AllBelow<UIClanManagementInfoTab>()[0].OnChangeMarkPopup);
        foreach (var button in new[] { "RequestsButton", "MembersButton" })
            Press(Management, button, "the master");
        foreach (var button in new[] { "_waitingJoinTab", "SkillButton", "SearchButton" })
            Press(Page, button, "the master");
        Join(eClanMemberPosition.ClanMember);
        foreach (var button in new[] { "SkillButton", "_leaveButton" })
            Press(Page, button, "a member");
        foreach (var button in new[] { "levels", "stats", "prizes", "Givers", "Season" })
            Press(Growth, button, "a member");
        Open("only the levels that help", () =>
        {
            _screens.Click("levels");
            _screens.Click("Jab");
        });

        Show(Growth, "all was taken", Join(eClanMemberPosition.ClanMember, ("CLAN_REWARD", new ClanRewardInfo { LastDonationPoint = 400, Prizes = 1, LastPrizes = 1, SeasonId = 4 })));
        var season = new ClanRewardInfo { HasSeasonReward = true, LastDonationPoint = 5000, Prizes = 1, LastPrizes = 1, SeasonId = 4, SeasonRank = 3 };
        Show(Growth, "a season has ended", Join(eClanMemberPosition.ClanMember, ("CLAN_REWARD", season)));
        Press(Growth, "prizes", "a season has ended");
        Press(Growth, "Season", "a season has ended");
        foreach (var (state, came, greeted, members) in new[] { ("nobody came", false, false, 0), ("he came, too", true, false, 10), ("he has his gift", true, true, 14) })
            Show(Hall, state, Join(eClanMemberPosition.ClanMember, ("STAMP_INFO", new ClanStampInfo
            {
                ClanIdx = OwnClan, AttendDate = came ? CommonUtil.UTCNow.Date : default, IsRecvReward = greeted, AttendMemberCount = (short)members, ClanLevel = 5, RewardExpireDate = In(7.51),
            })));
    }

    /// <summary>What he could give, from the best down, and how far it would bring his clan: a sponsor at his top takes nothing more.</summary>
    [ToldIn("states/clangifts")]
    public void OfGifts()
    {
        var told = Join(eClanMemberPosition.ClanMember, ("CLAN_SPONSOR_INFO", new ClanSponsorInfo
        {
            ClanIdx = OwnClan, QVRA_Level = 5, QVRA_exp = 21_000, StingBee_Level = 10, StingBee_exp = 9_000_000, WideStep_Level = 3, WideStep_exp = 6000, SharkJaw_Level = 4, SharkJaw_exp = 12_000,
        }));
        Own(0, [.. new[] { GearItemType.GLOVE, GearItemType.ARMOR }.SelectMany(kind => new[] { 2, 5, 6 }.Select(rarity =>
            GearItemTable.Items.Values.First(row => row.gearItemType == kind && row.rarity == rarity && row.HappyPointValue > 0))).Select((row, place) => Drawn(900 + place, row.itemID, 1))]);
        const string Gifts = "ClanDonationPanel";
        Show(Gifts, "he has six pieces", told);
        foreach (var grade in new[] { "Rarity1", "Rarity2", "Rarity5", "Rarity6" })
            Press(Gifts, grade, "six pieces");

        // Nothing is given twice.
        Show(Gifts, "one piece, then its grade", () =>
        {
            _screens.Click("94_99_21106");
            _screens.Click("Rarity6");
        }, told);

        // What he defends with in a duel stays his.
        Show(Gifts, "he defends with the best", Join(eClanMemberPosition.ClanMember, ("DEFENCE_INFO", new ClanWarDefenceInfo { Gloves = [902, 0, 0] })));
    }

    /// <summary>One is his, and another one he looks at.</summary>
    [Test]
    public void OfVehicles()
    {
        Join(eClanMemberPosition.ClanMember, ("CLAN_CHARATER_PRESET_INFO", new ClanMatchPresetInfo { vehicle_id = 41001 }));
        ClanManager.instance.SendMyClanBattlePresetInfo((_, _) => { });
        Wait();
        UIPopupUtil.ShowPopup(UIClanBattleSelectVehiclePopup.PREFAB_NAME);
        _screens.Settle();
        Assert.That((Marked("_selected"), Marked("_focus"), Find("_selectButton").isEnabled), Is.EqualTo(("41001", "41001", false)));
        _screens.Click("41005");
        Assert.That((Marked("_selected"), Marked("_focus"), Find("_selectButton").isEnabled), Is.EqualTo(("41001", "41005", true)));
        _screens.Click("41001");
        Assert.That((Marked("_selected"), Marked("_focus"), Find("_selectButton").isEnabled), Is.EqualTo(("41001", "41001", false)));

        string Marked(string mark) =>
            string.Join(' ', Top.AllBelow<Transform>().Where(node => node.sceneObject.name == mark && node.sceneObject.isShown).Select(node => node.parent!.sceneObject.name));
        UICustomButton Find(string name) => Top.AllBelow<UICustomButton>().Find(button => button.sceneObject.name == name)!;
    }

    /// <summary>From the first look to the end of a battle, and of a duel.</summary>
    [ToldIn("states/clanbattles")]
    public void OfClanBattles()
    {
        const string Home = "ClanBattleMainPanel", Ring = "ClanBattlePlayPanel", Duel = "ClanMainPanel";
        var preset = new ClanMatchPresetInfo { vehicle_id = 41001, match_character01_id = 1001, match_character02_id = 1002, match_character03_id = 1003 };
        AccountDataManager.UserData!.InitPresetCharacterInfoList([.. Enumerable.Range(1001, 3).Select(boxer => new PresetChacterInfo { Character_id = boxer, Main = boxer == 1001 })]);
        Show(Home, "nobody was chosen", Join(eClanMemberPosition.ClanMember));
        Show(Home, "he is ready", Join(eClanMemberPosition.ClanMember, ("CLAN_CHARATER_PRESET_INFO", preset)));
        Show(Home, "the master is ready", Join(eClanMemberPosition.ClanMaster, ("CLAN_CHARATER_PRESET_INFO", preset)));
        ClanMatchQueueMember[] line = [.. new[] { 2, 1 }.Select((member, place) => new ClanMatchQueueMember
            { ClanIdx = OwnClan, MemberIdx = member, name = $"Member {member}", Battle_Number = place + 1, Tier = 3, Vehicle_id = 41001 })];
        foreach (var position in new[] { eClanMemberPosition.ClanMember, eClanMemberPosition.ClanMaster })
            Show(Home, $"in line, {position}", While(ClanMatchState.QUEUE, position, ("CLAN_CHARATER_PRESET_INFO", preset), ("CLAN_MATCH_QUEUE_MEMBER_LIST", line)));

        foreach (var (state, begins, ends, attacks, others) in new[]
        {
            ("before the bell", 1.51, 8.51, 0, 6), ("it has begun", -0.5, 7.51, 0, 6), ("he has attacked", -0.5, 7.51, 2, 5), ("all others are out", -0.5, 7.51, 2, 0),
            ("he has no attack left", -0.5, 7.51, 3, 3), ("it is over, and he had one left", -9, -0.5, 2, 3),
        })
        {
            var battle = new ClanMatchVersusTotalInfo
            {
                versus_info = new()
                {
                    match_idx = 5, team_max_member_count = 2, waiting_end_date = In(begins), matching_end_date = In(ends), clan_idx_1 = OwnClan, clan_Name_1 = "Two Corners",
                    clan_SymbolMarkId_1 = "Clanmark3", clan_star_1 = 7, clan_idx_2 = 8, clan_Name_2 = "Night Shift", clan_SymbolMarkId_2 = "Clanmark4", clan_star_2 = 5,
                },
                member_list = [Fighter(OwnClan, 1, 1, attacks), Fighter(OwnClan, 2, 2, 1), Fighter(8, 81, 1, 1), Fighter(8, 82, 2, 0)],
            };
            foreach (var place in Enumerable.Range(others, 6 - others))
                battle.member_list[2 + place / 3].SetDefender(place % 3, new() { Boxer = 1001 + place % 3, LoseRound = 1 });
            var told = While(begins > 0 ? ClanMatchState.WAITING : ClanMatchState.MATCHING, eClanMemberPosition.ClanMember, ("CLANMATCH_VERSUS_INFO", battle));
            ClanManager.instance.SendClanBattlePlayingInfo((_, _) => { });
            Wait();
            Show(Ring, state, told);
        }

        // On the way to the ring she reads who waits there, and how much the attacks before hers have left of him.
        foreach (var percent in new[] { 100, 40 })
        {
            var attack = new SceneObject("Attack").Add<ClanBattleFightMode>();
            attack.Attack = new() { MY_PLAYER_MATCHUSERPROFILE = new(), OPPONENT_MATCHUSERPROFILE = new() { MemberIdx = 81, IntroMsg = "Come on" }, OPPONENT_HP_PERCENT = percent };
            GameManager.match = attack;
            Show("ClanBattleInGameLoadingPanel", $"he has {percent}%");
        }

        foreach (var (state, begins, ends, attacks) in new[] { ("before the bell", 1.51, 24.0, 0), ("it has begun", -1, 22.51, 0), ("no attack left", -1, 22.51, 3), ("it is over", -25, -1, 3) })
            Show(Duel, state, Join(eClanMemberPosition.ClanMember, ("IS_WAR_END", ends < 0), ("WAR_INFO", new ClanWarInfo
            {
                ClanIdx1 = OwnClan, ClanName1 = "Two Corners", SymbolMarkId1 = "Clanmark3", ClanDivision1 = 2, ClanDivisionRank1 = 3,
                ClanIdx2 = 8, ClanName2 = "Night Shift", SymbolMarkId2 = "Clanmark4", ClanDivision2 = 1, ClanDivisionRank2 = 4, StartDate = In(begins), EndDate = In(ends),
            }), ("STAGE_LIST1", new[] { Stage(OwnClan, 1, 1, attacks), Stage(OwnClan, 2, 2, 0) }), ("STAGE_LIST2", new[] { Stage(8, 81, 1, 0), Stage(8, 82, 2, 1, by: 1) })));

        // The next one to attack is somebody whom he has not tried yet.
        Show(Duel, "he has tried the first one", Join(eClanMemberPosition.ClanMember, ("ATTACK_TARGET_LIST", new long[] { 81 }),
            ("WAR_INFO", new ClanWarInfo { ClanIdx1 = OwnClan, ClanName1 = "Two Corners", ClanIdx2 = 8, ClanName2 = "Night Shift", StartDate = In(-1), EndDate = In(22.51) }),
            ("STAGE_LIST1", new[] { Stage(OwnClan, 1, 1, 1) }), ("STAGE_LIST2", new[] { Stage(8, 81, 1, 0), Stage(8, 82, 2, 0) })));

        (string, object)[] While(ClanMatchState state, eClanMemberPosition position, params (string, object)[] others)
        {
            var clan = Clan(position == eClanMemberPosition.ClanMaster ? 1 : 2);
            clan.ClanMatchState = state;
            return Join(position, [("CLAN_INFO", clan), ("CLAN_MATCH_STATE", (int)state), .. others]);
        }

        static ClanMatchVersusMember Fighter(long clan, long member, int place, int attacks) => new()
        {
            ClanIdx = clan, MemberIdx = member, name = $"Member {member}", Battle_Number = place, Tier = 3, Vehicle_id = 41001, attack_count = attacks, get_point = 2 * attacks,
            attack_character_id_1 = attacks > 0 ? 1001 : 0, attack_character_id_2 = attacks > 1 ? 1002 : 0, attack_character_id_3 = attacks > 2 ? 1003 : 0,
        };

        static ClanWarStageInfo Stage(long clan, long member, int place, int attacks, long by = 0) => new()
            { ClanIdx = clan, MemberIdx = member, MemberName = $"Member {member}", OrderNo = (byte)place, AttackCount = (byte)attacks, Score = 10 * attacks, AttackMemberIdx = by };
    }

    /// <summary>Whoever stands in the hall is glad with them, and then stands as before.</summary>
    [Test]
    public void JoyInTheHallPasses()
    {
        var bunny = AssetLoader.Load<SceneObject>("prefabs/clans/RightBunny")!.Copy(_screens.root);
        var view = new SceneObject("View", _screens.root).Add<UIClanHallView>();
        view.page = new("Page", view.transform);
        _screens.Step();
        var before = Plays();
        foreach (var joy in bunny.Get<ClanObjectController>()!.answers.Chunk(2).Select(answer => answer[0]).Where(name => name != "Calm"))
        {
            view.Show(joy);
            _screens.Step(0.1f, 10);
            Assert.That((Plays() == before, view.page.active), Is.EqualTo((false, false)), joy);
            _screens.Step(0.1f, 10);
            Assert.That((Plays(), view.page.active), Is.EqualTo((before, true)), joy);
        }

        string Plays() => string.Join(' ', bunny.GetBelow<ClipPlayer>()!.Where(clip => clip.enabled).Select(clip => clip.name));
    }
}
