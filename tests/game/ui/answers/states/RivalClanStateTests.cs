/*
 * Puts the clan screens, the clan popups and the friend invitation popup into chosen states and
 * records in _lines what they then show. Each method marked with ToldIn builds server answers as
 * pairs of key and value, hands them over through Join or Answer, and then opens, presses or
 * surveys the screens. Survey is the common path for a whole panel: it shows it, notes why buttons
 * are off and presses them. Managers such as ClanManager.instance are shared and keep what an
 * earlier step put there, so the order of steps matters: data has to be in place before the screen
 * that reads it opens.
 */
using Engine;
using Game.Features.Clans;
using Game.Features.Clans.Battle;
using Game.Features.Clans.Chat;
using Game.Features.Clans.Leading;
using Game.Features.Clans.Page;
using Game.Features.Social.Invitations;

namespace Game.Tests.UI.Answers.States;

/// <summary>What clans have to do with others: duels, records, those who look for one, and who brings whom.</summary>
public sealed class RivalClanStateTests : ScreenStates
{
    /// <summary>
    /// Members of this clan are numbered from 81 and those of the own clan from 1, so a number
    /// above 80 is enough to tell the sides apart, as OfRecords does.
    /// </summary>
    const int OtherClan = 8;

    /// <summary>The other clan asked for it, so it stands first in all that is told.</summary>
    [ToldIn("states/duels")]
    public void OfDuels()
    {
        const string Duel = "ClanMainPanel";
        _most = 200;
        (string, object)[] told = [];
        // Begin and end are offsets from now, negative once they have passed: -1 and 22.51 is a
        // duel that has begun and still runs, -25 and -1 one that is over. The 24.0 in the first
        // row matters to the compiler: it gives that row two doubles, a type to which the rows
        // with whole numbers can convert.
        foreach (var (state, begins, ends, attacks, position) in new[]
        {
            ("they wait", 1.51, 24.0, 0, eClanMemberPosition.ClanMember), ("they wait, the master", 1.51, 24, 0, eClanMemberPosition.ClanMaster),
            ("it runs", -1, 22.51, 1, eClanMemberPosition.ViceMaster), ("no attack left", -1, 22.51, 3, eClanMemberPosition.ClanMember), ("it is over", -25, -1, 3, eClanMemberPosition.ClanMaster),
        })
        {
            // IS_WAR_END is derived from the same offset as EndDate, so the two can't disagree.
            // The attacks refer to each other across the lists: member 1 has attacked 82, which is
            // also the attack target and the log entry, and 81 has attacked member 2. The variable
            // outlives the loop, and the league below starts from the answers of the last round,
            // the finished duel seen by the master.
            told = Join(position, ("IS_WAR_END", ends < 0), ("WAR_INFO", new ClanWarInfo
            {
                ClanIdx1 = OtherClan, ClanName1 = "Night Shift", SymbolMarkId1 = "Clanmark4", ClanDivision1 = 1, ClanDivisionRank1 = 4,
                ClanIdx2 = OwnClan, ClanName2 = "Two Corners", SymbolMarkId2 = "Clanmark3", ClanDivision2 = 2, ClanDivisionRank2 = 3, StartDate = In(begins), EndDate = In(ends),
            }), ("STAGE_LIST1", new[] { Stage(OtherClan, 81, 1), Stage(OtherClan, 82, 2, by: 1), Stage(OtherClan, 83, 3) }),
                ("STAGE_LIST2", new[] { Stage(OwnClan, 1, 1, attacks), Stage(OwnClan, 2, 2, by: 81), Stage(OwnClan, 3, 3) }),
                ("ATTACK_TARGET_LIST", new[] { 82 }), ("WAR_BATTLE_LOG_LIST", new[] { new ClanWarBattleLogInfo { AttackerMemberName = "Anna", TargetMemberName = "Member 82", IsWin = true,
                    Score = 12 } }),
                ("INVENTORY1", new ClanInventory { DefenceChocobar = 11, DefenceRage = 12, OffenceRecoveryDrink = 13, DefenceRecoveryDrink = 14 }),
                ("INVENTORY2", new ClanInventory { DefenceChocobar = 21, DefenceRage = 22, OffenceRecoveryDrink = 23, DefenceRecoveryDrink = 24 }),
                ("DEFENCE_INFO", new ClanWarDefenceInfo { GloveSn1 = 71, GloveSn2 = 72, GloveSn3 = 73, DefenseClanSkillSlot_1 = 801 }),
                ("CLAN_SKILL_INFO_LIST", new[] { new ClanSkillItem { Skill_ID = 801 }, new ClanSkillItem { Skill_ID = 802 } }), ("CLAN_SKILL_SLOT_INFO", new ClanSkillSlotItem { OpenSlotCount = 2 }));
            Survey(Duel, state, told);
            OpenAndPress($"his defence, {state}", () => UIPopupUtil.ShowPopup(UIClanDefencePopup.NAME));
            // Both numbers must be in STAGE_LIST2, since a missing stage is not handled here.
            // Member 1 stands at place 1 without a defence item, member 3 at place 3 with one, so
            // the popup is seen both ways.
            foreach (var member in new[] { 1, 3 })
                OpenAndPress($"helps for {member}, {state}", () => UIPopupUtil.ShowPopup(UIClanDefenceHelpPopup.NAME, new()
                    { { UIClanDefenceHelpPopup.STAGE, ClanManager.instance.GetTargetWarStageInfo(member)! } }));
        }
        // Uses the DEFENCE_INFO left in ClanManager by the rounds above: gloves 71, 72 and 73 lie
        // in slots 1 to 3, counted from one, and 74 is in none of them, which gives -1.
        Assert.That(new[] { 71L, 72, 73, 74 }.Select(ClanManager.instance.GetEquippedClanDefenseGloveSlotIdx), Is.EqualTo(new[] { 1, 2, 3, -1 }));

        // Place counts from zero: the other clan leads with 90 points, 11 members, 2 wins, 4
        // losses and no draw, the own clan follows with 80, 12, 3, 5 and 6. Differing numbers show
        // which field a text came from.
        ClanRankingItem[] clans = [.. new[] { OtherClan, OwnClan }.Select((clan, place) =>
            new ClanRankingItem
            { ClanIdx = clan, Name = $"Clan {clan}", Score = 90 - 10 * place, MemberCount = (short)(11 + place), WinCount = 2 + place, LoseCount = 4 + place, DrawCount = 6 * place,
                MasterMemberIdx = clan })];
        // Listed by falling score: member 2 with 20 points comes before member 1 with 10.
        ClanWinPointRankingItem[] members = [.. new[] { 2, 1 }.Select(member => new ClanWinPointRankingItem { MemberIdx = member, Name = $"Member {member}", Score = 10 * member,
            PrivateExp = 300 + member })];
        (string, object)[] league =
        [
            .. told, ("IS_RECV_REWARD", true), ("DIVISION_INFO", new ClanDivisionInfo { WeekIdx = 9, Division = 3, DivisionIdx = 1, Score = 80 }), ("LEAGUE_RANKING", clans),
                ("WINPOINT_RANKING", members),
            ("MAX_CLAN_DIVISION", 2), ("CLAN_RANKING_DATA_1", new[] { new ClanTopRankingItem { ClanIdx = 5, Name = "Clan 5", Division = 1, TodayRank = 1, YesterdayRank = 3,
                Score = 55 } }),
            ("CLAN_RANKING_DATA_2", new[] { new ClanTopRankingItem { ClanIdx = 6, Name = "Clan 6", Division = 2, TodayRank = 2, YesterdayRank = 1,
                Score = 66 } }),
            ("WAR_LOG_LIST", new[] { 1, 2, 2 }.Select((end, place) => new ClanWarLogInfo { Name = $"Clan {place}", Result = (byte)end, MyScore = 30 + place, EnemyScore = 31 - place,
                EndDate = In(-30 * place - 1) }).ToArray()),
        ];
        // Which day it is changes what is left of the week.
        _unread = "info/left/";
        // The array type is written out because the empty list in the first row has no type of its
        // own to infer from.
        foreach (var (state, further) in new (string, (string, object)[])[]
        {
            ("the first week", []),
            ("he was paid for the last one",
            [
                ("PREV_DIVISION_INFO", new ClanDivisionInfo { WeekIdx = 8, Division = 4, Score = 70 }), ("PREV_RANKING", clans), ("PREV_POINT_RANKING", members),
                ("PREV_REWARD", new[] { new RewardItem(RewardTypes.REWARD_GOLD, 0, 700) }),
            ]),
        })
        {
            // The label of the state is also a switch: in the second round IS_RECV_REWARD is left
            // out altogether, not sent as false. Whoever rewords the label has to reword it in
            // this comparison too, or the key stays in. The PREV_ entries are added at the end.
            Answer([.. league.Where(one => state != "he was paid for the last one" || one.Item1 != "IS_RECV_REWARD"), .. further]);
            OpenAndPress(state, ClanManager.instance.OpenLeague);
            foreach (var tab in new[] { "Members", "Best", "duels" })
                Open($"{tab}, {state}", () =>
                {
                    // The league is opened anew for each tab, so no tab starts from where the one
                    // before it ended.
                    ClanManager.instance.OpenLeague();
                    Wait();
                    // A tab that is not on the screen in this state is passed over, and what gets
                    // recorded is then the league as it opened.
                    if (_screens.Shows(tab))
                        _screens.Click(tab);
                });
        }

        // Score is built to be told apart by attacks and place: a member at place 1 with 3 attacks
        // gets 31, one at place 2 with none gets 2. An attacker of 0 means that nobody is named,
        // and only place 3 carries a defence item.
        static ClanWarStageInfo Stage(long clan, long member, int place, int attacks = 0, long by = 0) => new()
        {
            ClanIdx = clan, MemberIdx = member, MemberName = $"Member {member}", OrderNo = (byte)place, AttackCount = (byte)attacks, Score = 10 * attacks + place, AttackMemberIdx = by,
            AllStatLevel = (short)(20 + place), DefenceCount = (byte)place, DefenceItemType1 = place == 3 ? eIAPGoodsType.CLAN_DEFENCE_RAGE : eIAPGoodsType.NONE,
        };
    }

    /// <summary>Who fights, how it goes, and what is left of it.</summary>
    [ToldIn("states/records")]
    public void OfRecords()
    {
        _most = 200;
        // The two entries are opposites. The first is an own attack on 81, won, with a replay and
        // 61 as its play time; the second is an attack suffered from 82, lost, with an empty
        // replay_url. The enemy's match number runs the other way, 2 and then 1.
        var attacks = Enumerable.Range(1, 2).Select(place => new ClanMatchReplayInfo
        {
            match_number = place, member_idx = place, name = $"Member {place}", win = place == 1, enemy_member_idx = 80 + place, enemy_match_number = 3 - place, enemy_name = $"Member {80 + place}",
            match_play_time = 60 + place, replay_url = place == 1 ? "record" : "", match_date = In(-place),
                is_attack = place == 1,
        }).ToArray();
        // Ids run from 6 to 8 with scores from 99 down to 97, so the clan in third place has the
        // id of OtherClan.
        ClanMatchClanRankInfo[] ranks = [.. Enumerable.Range(1, 3).Select(place =>
            new ClanMatchClanRankInfo
            { Rank = place, clan_idx = 5 + place, clan_name = $"Clan {place}", score = 100 - place, notice = $"We are {place}", clan_member_count = 10 + place,
                master_member_name = $"Master {place}" })];
        // A battle lost by 16 to 18. It serves twice, as the entry in CLAN_BATTLE_LOG and as the
        // restored battle that the record popup is opened with.
        var last = new ClanMatchBattleInfo
        {
            match_date = In(-5), name = "Two Corners", symbol_mark_id = "Clanmark3", clan_point = 16, player_count = 5, enemy_clan_idx = OtherClan, enemy_name = "Night Shift",
            enemy_symbol_mark_id = "Clanmark4", enemy_clan_point = 18,
        };
        // Waiting has ended and matching has not, so this battle is under way. The other clan is
        // number 1 here too, and each side brings two fighters, which is what
        // team_max_member_count allows.
        var battle = new ClanMatchVersusTotalInfo
        {
            versus_info = new()
            {
                match_idx = 5, team_max_member_count = 2, waiting_end_date = In(-1), matching_end_date = In(5.51), clan_idx_1 = OtherClan, clan_Name_1 = "Night Shift",
                clan_SymbolMarkId_1 = "Clanmark4", clan_star_1 = 5, clan_idx_2 = OwnClan, clan_Name_2 = "Two Corners", clan_SymbolMarkId_2 = "Clanmark3", clan_star_2 = 7,
            },
            member_list = [Fighter(OtherClan, 81, 1), Fighter(OtherClan, 82, 2), Fighter(OwnClan, 1, 1), Fighter(OwnClan, 2, 2)],
            clangrowth_list = [new() { ClanIdx = OwnClan, QVRA_exp = 21_000 }, new() { ClanIdx = OtherClan,
                QVRA_exp = 900 }],
        };
        var clan = Clan(2);
        // The state is told twice, inside CLAN_INFO and as CLAN_MATCH_STATE, and both have to say
        // the same.
        clan.ClanMatchState = ClanMatchState.MATCHING;
        // In the history the fighters come in pairs: (place + 1) / 2 in whole numbers gives 1, 1,
        // 2, 2, and the even places are the enemies. Attacks run from 0 to 3 and points from 2 to
        // 8, so each row can be recognised by its numbers.
        var told = Join(eClanMemberPosition.ClanMember, ("CLAN_INFO", clan), ("CLAN_MATCH_STATE", (int)ClanMatchState.MATCHING), ("CLANMATCH_VERSUS_INFO", battle),
            ("CLAN_BATTLE_REPLAY_INFO", attacks),
            ("CLAN_BATTLE_LOG", new[] { last }), ("CLAN_RANK_TOP100_INFO", ranks), ("MY_CLAN_RANK_INFO",
                new ClanMatchClanRankInfo { Rank = 10, clan_idx = OwnClan, clan_name = "Two Corners", score = 78 }),
            ("TOP_CLAN_MASTER_INDEX", 6), ("PALYER_MATCH_DATA_1", Boxer(1001)), ("PALYER_MATCH_DATA_2", Boxer(1002)), ("PALYER_MATCH_DATA_3", Boxer(1003)),
            ("CLAN_MATCH_HOSTORY", new ClanMatchDetailInfo { member_list_simple = [.. Enumerable.Range(1, 4).Select(place => new ClanMatchVersusMemberSimple
                { mamber_name = $"Fighter {place}", number = (place + 1) / 2, attack_count = place - 1, clan_point = 2 * place, enemy = place % 2 == 0 })] }));
        ClanManager.instance.SendClanBattlePlayingInfo((_, _) => { });
        // The request above has an empty callback, so this wait is what lets its answer arrive
        // before HallOfOpponent is read.
        Wait();
        _lines.Add($"The others live in {ClanHomePicture.HallOfOpponent}");
        // Two flags give four popups: the running or the last battle, each with its events or its
        // numbers.
        foreach (var isCurrent in new[] { true, false })
        {
            ClanManager.instance.RestoredClanMatchBattleInfo = last;
            foreach (var isEvents in new[] { true, false })
                Open($"{(isCurrent ? "the one that runs" : "the last one")}, {(isEvents ? "attacks" : "numbers")}", () => UIPopupUtil.ShowPopup(UIClanBattleRecordPopup.PREFAB_NAME, new()
                    { { UIClanBattleRecordPopup.CURRENT_CLAN_BATTLE_RECORD, isCurrent }, { UIClanBattleRecordPopup.IS_EVENT_TAB_ON, isEvents } }));
        }
        Survey("ClanBattleInfoPanel", "a season", told);
        foreach (var tab in new[] { "Battles", "Clans" })
            Press("ClanBattleInfoPanel", tab, "a season");
        // Two members of the other clan and one of the own, each shown along two routes: first
        // through the panel's own Open, then by hand with the member list as context.
        foreach (var member in new[] { 81, 82, 2 })
        {
            UIClanBattleDefenceInfoPanel.Open(member > 80 ? OtherClan : OwnClan, member, [81, 82]);
            Wait();
            // The answers are set again and the panel hidden before it is shown, so the second
            // route does not build on what the first one left open.
            Answer(told);
            _screens.panels.Hide();
            _screens.panels.Show("ClanBattleDefenceInfoPanel");
            // The context has to come before OnEnter, which enters the panel with it. The keys are
            // matched by name and type, so the list must be a List of long. Unlike the list given
            // to Open, this one also holds member 2, who is the current member in the last round.
            _screens.panels.current!.HandleContext(new() { { new IntentKey<long>("CurMemberIndex"), member }, { new IntentKey<List<long>>("MemberList"), [81, 82, 2] } });
            _screens.panels.current.OnEnter();
            Wait();
            Note("ClanBattleDefenceInfoPanel", $"{member}", _screens.panels.current.sceneObject);
        }

        // No place, the first place, and the neighbours 10 and 11. The popup gets no arguments, so
        // the rank has to be put into ClanManager before it opens.
        foreach (var rank in new[] { 0, 1, 10, 11 })
        {
            ClanManager.instance.SetClanMatchMyClanRankInfo(new() { Rank = rank });
            Open($"place {rank}", () => UIPopupUtil.ShowPopup(UIClanBattleSeasonRankingRewardInfoPopup.NAME));
        }
        // This popup takes no arguments either and depends on the season's result being stored
        // first.
        ClanManager.instance.SetClanSeasonRankingInfo([new(RewardTypes.REWARD_CASH, 0, 30)], 5, 12);
        Open("a season has ended", () => UIPopupUtil.ShowPopup(UIClanBattleSeasonRankingResultPopup.NAME));
        OpenAndPress("he calls it off", () => UIPopupUtil.ShowPopup(UIClanBattlePenaltyPopup.PREFAB_NAME));
        // A defeat, a victory and a draw. The coins are set freely and don't follow from the
        // points: the defeat brings 10 basic and 5 play coins, the victory none, the draw 2 and 1.
        foreach (var (own, other, coins) in new[] { (16, 18, 5), (18, 16, 0), (7, 7, 1) })
            Open($"{own} : {other}", () => UIPopupUtil.ShowPopup(UIClanBattleResultPopup.PREFAB_NAME,
                new()
            {
                { UIClanBattleResultPopup.INTENT_VIEW_MODEL, new(new() { clan_point = own, enemy_clan_point = other, enemy_name = "Night Shift", reward_basic_coin = 2 * coins,
                    reward_play_coin = coins, reward_throphy = own }, Clan(2)) },
            }));
        // Of eleven members those up to the given number have a vehicle and the others have 0:
        // with 5 ready, members 1 to 5 have one and 6 to 11 don't. The numbers 4 and 5 are
        // neighbours, so a change between them shows.
        foreach (var ready in new[] { 4, 5, 10 })
            OpenAndPress($"{ready} are ready", () => UIPopupUtil.ShowPopup(UIClanBattleSendEntryPopup.NAME, new()
            {
                { UIClanBattleSendEntryPopup.CLAN_MEMBER_INFO_LIST, [.. Enumerable.Range(1, 11).Select(member => new ClanMemberInfo
                    { MemberIdx = member, Name = $"Member {member}", SCORE = 1000 + member, TIER_DATA = 4, vehicle_id = member <= ready ? 41001 : 0, DONATION_POINT = member })] },
            }));

        // Set by hand from the same versus_info as above, before the loading panel is shown.
        ClanManager.instance.OpponentClanInfoViewModel = new(battle.versus_info, [], isFirst: true);
        foreach (var (state, health) in new[] { ("a fresh one loads", 100), ("a hurt one loads", 45) })
        {
            // The panel is given no fight directly, so one is made on a bare scene object and put
            // into GameManager.match before the panel is shown. It stays there after the loop,
            // with the last health of 45.
            var fight = new SceneObject("Battle").Add<ClanBattleFightMode>();
            fight.Attack = new() { MY_PLAYER_MATCHUSERPROFILE = Boxer(1001), OPPONENT_MATCHUSERPROFILE = Boxer(1002), OPPONENT_HP_PERCENT = health };
            GameManager.match = fight;
            ShowAtHome("ClanBattleInGameLoadingPanel", state, Boxer(1002));
        }

        // Member and level are the same for each boxer; only the face, and the name made from it,
        // tell them apart.
        static MatchUserProfileHub Boxer(int face) => new() { MemberIdx = 81, UserName = $"With {face}", UserLevel = 12, Character_preset_data = new() { Character_id = face, Main = true } };

        // The first boxer is out, the second one hurt, and somebody is at the third one.
        static ClanMatchVersusMember Fighter(long clan, long member, int place)
        {
            // Attacks and points grow with the place: the second fighter has 2 attacks and 6
            // points.
            var fighter = new ClanMatchVersusMember
                { ClanIdx = clan, MemberIdx = member, name = $"Member {member}", Battle_Number = place, Tier = 3, Vehicle_id = 41001, attack_count = place, get_point = 3 * place,
                    attack_character_id_1 = 1001 };
            // Whether the member number is odd decides about the first slot: 81 and 1 get 2 and a
            // health of 0, while 82 and 2 get 0 and 100. One list thus shows both cases.
            fighter.SetDefender(0, new(1001, 1, 0, member % 2 == 0 ? 0 : 2, default, member % 2 == 0 ? 100 : 0, "Berta", ""));
            fighter.SetDefender(1, new(1002, 0, 3, 0, default, 45, "", "Carla"));
            // The only slot with a time, a moment just ahead of now; the other two leave it at its
            // default.
            fighter.SetDefender(2, new(1003, 0, 0, 0, In(0.05), 90, "", ""));
            return fighter;
        }
    }

    /// <summary>Clans of others, seen by whoever has none, and by whoever has one.</summary>
    [ToldIn("states/otherclans")]
    public void OfOtherClans()
    {
        _most = 200;
        // Each clan has a trait of its own. The first takes anybody in by itself, the second is in
        // a match, the third has 20 members where 14 is the maximum and a match that ended lately,
        // the fourth asks for 99,000 points and last fought very long ago. The first two have no
        // end date at all.
        ClanInfo[] clans = [.. Enumerable.Range(1, 4).Select(place => new ClanInfo
        {
            ClanIdx = 20 + place, Name = $"Clan {place}", Notice = $"We are {place}", SymbolMarkId = $"Clanmark{place}", Level = (short)place, MemberCount = (short)(place == 3 ? 20 : 10),
                Max_Member_Count = 14,
            MasterMemberIdx = 90, JoinCondition = place == 4 ? 99_000 : 300, AutoJoin = place == 1, ClanPoint = 100 * place,
                ClanRank = place, ClanMatchState = place == 2 ? ClanMatchState.MATCHING : ClanMatchState.NORMAL, Match_End_Data = place == 3 ? In(-50) : place == 4 ? In(-24 * 400) : default,
        })];
        // One member is enough for all four clans, because each names 90 as its master.
        ClanMemberInfo[] members = [new() { MemberIdx = 90, Name = "Dora", Position = (short)eClanMemberPosition.ClanMaster, SCORE = 900,
            LastPlayTime = In(-5) }];
        new ContentsUnlock().SetUnlock("Clan");
        // The last value decides whether the clan popup gets something to call on leaving or null,
        // so a member is seen both with it and without it.
        foreach (var (state, position, leaves) in new[]
            { ("without a clan", eClanMemberPosition.None, false), ("a member", eClanMemberPosition.ClanMember, false), ("a member leaves", eClanMemberPosition.ClanMember, true),
                ("the master", eClanMemberPosition.ClanMaster, true) })
        {
            (string, object)[] told = [("CLAN_LIST", clans), ("CLAN_INFO", clans[0]), ("CLAN_MEMBER_LIST", members), ("RESULT_CODE", 0),
                ("JOIN_LIST", new[] { new ClanJoinHistoryInfo { ClanIdx = 22, FromMemberIdx = 1 } })];
            if (position == eClanMemberPosition.None)
            {
                // Join would put him into a clan, so this state is built by hand: first a profile
                // without one, then a reset of ClanManager, then the answers. His score of 1200
                // meets the 300 asked by three of the clans but not the 99,000 of the fourth.
                AccountDataManager.instance.Init(new Intent { { AccountDataManager.USER_DATA, new ProfileData { UserName = "Anna", MemberIdx = 1, Level = 31, Score = 1200 } } });
                ClanManager.instance.OnReset();
                Answer(told);
                Survey("ClanCreatePanel", state, told);
                foreach (var tab in new[] { "FoundButton", "BestButton" })
                    Press("ClanCreatePanel", tab, state);
            }
            else
                Join(position);
            foreach (var clan in clans)
                OpenAndPress($"{clan.Name}, {state}", () =>
                {
                    // The answers and the missing clan are restored inside the opening step, not
                    // before it, so they hold each time the popup is opened, whatever an earlier
                    // button has changed.
                    Answer([.. told, ("x", 0)]);
                    // Both places that can name a clan are emptied, the account's index and the
                    // clan data in ClanManager; with only one of them cleared the two would
                    // contradict each other.
                    if (position == eClanMemberPosition.None)
                        (AccountDataManager.UserData!.ClanIDX, ClanManager.instance.SearchedClanInfoData.clanInfo) = (0, null);
                    UIClanInfoPopup.Show(clan, [.. members], leaves ? () => { } : null);
                });
        }

        AccountDataManager.instance.ResetData(JsonData.Parse("""{ "GOLD": 1000000, "CASH": 5000 }"""));
        // The form is looked up below the open popup and filled with a draft, so the buttons are
        // pressed with a name, a notice and a mark already chosen.
        OpenAndPress("a new one", () =>
        {
            UIPopupUtil.ShowPopup(UIClanCreatePopup.NAME);
            _screens.popups.CurPopup!.sceneObject.AllBelow<ClanFoundingForm>()[0].Show(new ClanDraft("Three Corners", "Hi", "Clanmark9", 450, false,
                LangId.ko_KR));
        });
        // Each way is a list of buttons to press in order, after editButton. What can be done
        // depends on Berta's position: a member can be handed the lead or expelled, and a vice
        // master can be downgraded as well.
        foreach (var (position, ways) in new (eClanMemberPosition, string[][])[]
        {
            (eClanMemberPosition.ClanMember, [["_delegationButton"], ["expel", "_button2"]]),
                (eClanMemberPosition.ViceMaster, [["_delegationButton", "_button2"], ["_downgradeButton"], ["expel", "_button2"]]),
        })
        {
            _lines.Add($"With a {position}");
            // Anna is the master in both rounds; only the position of the second member changes.
            Join(eClanMemberPosition.ClanMaster, ("CLAN_MEMBER_LIST", new[]
                { new ClanMemberInfo { MemberIdx = 1, Name = "Anna", Position = (short)eClanMemberPosition.ClanMaster, LastPlayTime = In(-5) },
                    new() { LastPlayTime = In(-5), MemberIdx = 2, Name = "Berta", Position = (short)position } }));
            foreach (var way in ways)
                Send("ClanInfoPanel", ["editButton", .. way]);
        }
    }

    /// <summary>What is said, and what was not to be said.</summary>
    [ToldIn("states/chat")]
    public void OfTheChat()
    {
        _most = 200;
        // Entries get older as they go on, since the time is In(-place). The grades run 0, 1, 2,
        // 0, 1, and normal words stand among system messages, so the chat has to draw both kinds
        // of row.
        ClanChatInfo[] lines =
        [
            .. new[] { ClanMessageType.Normal, ClanMessageType.System_Clan_MemberJoin, ClanMessageType.Normal, ClanMessageType.System_PromoteToViceMaster,
                ClanMessageType.System_Clan_KickMember }.Select((kind, place) =>
                new ClanChatInfo { MessageType = kind, Id = $"Member {place}", Message = $"Word {place}", SubmitDateTime = In(-place), member_idx = place, Grade = (ClanMemberGrade)(place % 3) }),
        ];
        foreach (var (state, position) in new[] { ("a member", eClanMemberPosition.ClanMember), ("the master", eClanMemberPosition.ClanMaster) })
        {
            var told = Join(position, ("CHAT_LIST_RESULT", lines), ("MESSAGE", "Be there"));
            Press("ClanHubPanel", "open", state);
            // The chat may still be closed at this point, so hidden objects are searched too.
            var chat = _screens.panels.current!.sceneObject.AllBelow<UIClanChattingPanel>(hiddenToo: true)[0];
            foreach (var isRefused in new[] { true, false })
            {
                // From here on any request is answered with CLAN_CHAT_BLOCK, whatever it asks for.
                // Answer in the next round brings the usual answers back, so the refused case
                // comes first.
                if (isRefused)
                    _server.onRequest = (_, _) => $$"""{ "RESULT": {{(int)ExceptionCodes.CLAN_CHAT_BLOCK}} }""";
                else
                    Answer(told);
                // Toggle would close a chat that is already open, as it can be in the second
                // round.
                if (!chat.IsOpen)
                    chat.Toggle();
                Wait();
                chat.input.value = "Hello";
                chat.OnSummitInputChat();
                Wait();
                // What is left in the input field is the point here: it shows whether the words
                // are kept after a refusal and after a success.
                _lines.Add($"  {(isRefused ? "refused" : "said")}, and still written: '{chat.input.value}'");
                // Popups are closed so that one raised by this round does not stand over the next.
                _screens.popups.CloseAllPopup();
            }
        }

        // What the clan hears of its members, and of itself.
        var row = Engine.AssetLoader.Load<SceneObject>("prefabs/ui/listitems/ClanChatRow")!.Copy(_screens.root).Get<UIClanChatListItem>()!;
        // Runs over the enum itself, so a kind added later is told too, with Berta and 40 unless
        // it gets a case below.
        foreach (var kind in Enum.GetValues<ClanMessageType>())
        {
            // Some kinds carry a key or a name from a table instead of free text. For those the
            // values are taken from the tables, such as the tier that belongs to a score of 1200,
            // so that there is something to look up.
            var (who, what) = kind switch
            {
                ClanMessageType.System_Clan_SponsorLvUp => (ClanSponsorType.StingBee.NameKey(), "3"),
                ClanMessageType.ScenePanelChatMessage_System_BossRaid_End or ClanMessageType.ScenePanelChatMessage_System_BossRaid_MVP =>
                    (BossBattleTable.Instance.BossCharacterDataDict.Values.First().Name, "Berta"),
                ClanMessageType.ScenePanelChatMessage_System_League_advance => ("Berta", TierTable.Instance.GetMyTierData(1200)!.TierGuide_Name),
                ClanMessageType.ScenePanelChatMessage_System_SuperRich_Purchase => ("Berta", $"{SuperRichTable.Items.Keys.First()}"),
                ClanMessageType.ScenePanelChatMessage_System_AllBonusOption_SS or ClanMessageType.ScenePanelChatMessage_System_OverPowerGear_MaxLv
                    or ClanMessageType.ScenePanelChatMessage_System_OmegaPusion_MaxLv or ClanMessageType.ScenePanelChatMessage_System_OmegaPusion_produce => ("Berta", "30706"),
                _ => ("Berta", "40"),
            };
            row.SetChatInfo(new() { MessageType = kind, Id = who, Message = what, url = "film" }, cellHeight: 40);
            // The same row is filled again for each kind, and the kind decides which part to read:
            // normal words are in other, everything else is in news. The unused part may still
            // hold an earlier text.
            _lines.Add($"{kind}: '{TextLayout.Strip((kind == ClanMessageType.Normal ? row.other : row.news).text.text ?? "")}'");
        }
    }

    /// <summary>Who brought him, and whom he brought.</summary>
    [ToldIn("states/invitations")]
    public void OfInvitations()
    {
        _most = 200;
        // A 0 means that nobody brought him. The flag isTaken stands for two things at once, the
        // welcome reward and the purchased gift product.
        foreach (var (state, by, isTaken, friends) in new[] { ("he came by himself", 0L, false, 0), ("somebody brought him", 9, false, 1), ("he took the welcome", 9, true, 7) })
        {
            // Several rows of the table can share one mission id, so DistinctBy leaves one entry
            // for each, with the number of friends as its progress.
            FriendInviteManager.Instance.Init(new()
            {
                { FriendInviteManager.WELCOME_INVITE_INFO, new() { Inviting_friend_member_idx = by, Reward = isTaken } },
                    { FriendInviteManager.FRIEND_WEB_INVITE_INFO, new() { Invite_friend_count = friends } },
                { FriendInviteManager.FRIEND_WEB_INVITE_ACHIEV_INFO, [.. FriendInviteTable.Instance.GetFriendInviteDataList().Select(row => new FriendWebInviteAchievInfo
                    { id = row.InviteMissionID, Achiev_complete_friend_count = friends }).DistinctBy(one => one.id)] },
                { FriendInviteManager.PURCHASE_FRIEND_INVITE_PRODUCT, isTaken },
            });
            _lines.Add($"Friends have come: {NotificationManager.instance.ExistNotificationSavedData(NotificationKeyName.Key_InviteFriend_FriendCount)}");
            _lines.Add($"A gift for both: {FriendInviteManager.Instance.IsShowInviteFriendObject()}");
            _screens.panels.Show("SocialPanel");
            Wait();
            var steps = _screens.panels.current!.sceneObject.AllBelow<UISocialInviteFrriendTab>(hiddenToo: true)[0];
            // Entered by hand, so that the tab works out its line of steps before the gauge is
            // read.
            steps.OnEnterPanel();
            _lines.Add($"On the line of steps: {steps._lineGauge.value:0.##}");
            // Reward is true here whatever isTaken says, because this is the answer to taking the
            // welcome, not the state before it.
            Answer(("WELCOME_INVITE_INFO", new WelcomeInviteInfo { Inviting_friend_member_idx = by, Reward = true }),
                ("PICKED_NPC_DATA", new UserProfileData { userprofiledata = new() { MemberIdx = by, userName = "Berta", Country = "FR" } }));
            OpenAndPress(state, UIInviteFriendRewardPopup.Show);
            Open($"{state}, and takes it", () =>
            {
                UIInviteFriendRewardPopup.Show();
                Wait();
                _screens.popups.CurPopup!.sceneObject.Get<UIInviteFriendRewardPopup>()!.OnClick_GetReward();
            });
            // Takes the first shop row that belongs to the gift system, and throws if there is
            // none. The same question is asked before and after, so the two lines show what the
            // product changes.
            FriendInviteManager.Instance.CheckBuyItemsProductID(ShopTable.Items.Values.First(row => row.FriendGiftSystem).productID);
            _lines.Add($"A gift for both with his next purchase: {FriendInviteManager.Instance.IsShowInviteFriendObject()}");
        }
    }

    /// <summary>A screen, its buttons, and why some of them are off.</summary>
    void Survey(string screen, string state, (string Key, object Value)[] told)
    {
        Show(screen, state, told);
        // Only buttons that are shown, disabled and have a reason are listed. Distinct drops
        // repeats, for instance rows of a list whose buttons share both name and reason.
        _lines.AddRange(_screens.panels.current!.sceneObject.AllBelow<UICustomButton>().Where(one => !one.isEnabled && one.sceneObject.isShown && one.disableStringId.Length > 0)
            .Select(one => $"  why {one.sceneObject.name} is off: {StringTable.Instance.GetItem(one.disableStringId)}").Distinct());
        // The first callback brings the screen back to its starting state with the same answers,
        // hiding it so that it is entered afresh. The second one asks for the current panel each
        // time instead of keeping an object, since a press may have led to another panel or to
        // none.
        PressEach(() =>
        {
            Answer(told);
            _screens.panels.Hide();
            _screens.panels.Show(screen);
        }, () => _screens.panels.current?.sceneObject);
    }
}
