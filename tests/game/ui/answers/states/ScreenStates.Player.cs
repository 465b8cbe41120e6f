using Engine;
using Game.Features.Boxers.Shows;
using Game.Features.Clans;
using Game.Features.Missions.Targets;

namespace Game.Tests.UI.Answers.States;

public abstract partial class ScreenStates        // ScreenStates.Player.cs: who plays, what he has, and what has come to him
{
    private protected const int Second = 1002, Third = 1003;

    /// <summary>His device shows them, and he is no newcomer.</summary>
    private protected void HaveFilms()
    {
        typeof(AdTable).GetProperty(nameof(AdTable.UnlockIndicatorId))!.SetValue(AdTable.Instance, 0);
        AdManager.instance.StartFilms();
        _screens.Step();
    }

    /// <summary>Boxers beside his first one. Each has trained another while, so that none can stand for his neighbour.</summary>
    private protected static void Hire(params int[] others)
    {
        var player = AccountDataManager.UserData!;
        player.InitPresetCharacterInfoList([new() { Character_id = 1001, Main = true }, .. others.Select(boxer => new PresetChacterInfo { Character_id = boxer })]);
        player.SetGymStatDatas(others.ToDictionary(boxer => boxer, boxer =>
        {
            var trained = new StatData(0);
            trained.UpdateStat(StatType.POWER_JAB, boxer % 10, 0);
            return trained;
        }));
    }

    /// <summary>Somebody with two boxers, of whom the first has learnt somewhat.</summary>
    private protected static void Grow(short level, long gold, int diamonds, int carries = 30) => AccountDataManager.instance.Init(new Intent
    {
        { AccountDataManager.USER_DATA, new ProfileData { UserName = "Anna", MemberIdx = 1, Level = level, Gold = gold, Cash = diamonds, GloveCost = carries } },
        { AccountPlayerDataBuilder.PRESET_CHARACTER_INFO, [new() { Character_id = 1001, Main = true, def = true, skillpoint = 40 }, new() { Character_id = Second, skillpoint = 7 }] },
        { AccountPlayerDataBuilder.SKILL_DATA, [new() { Character_id = 1001, Skill_ID = 601 }, new() { Character_id = 1001, Skill_ID = 101, AbilityLevel_1 = 3 }] },
        { AccountPlayerDataBuilder.TRAINING_DATA, new(initLevel: 4) },
        { AccountPlayerDataBuilder.SKILL_SLOTS, [new() { Character_id = 1001, SlotIdx = 1, EquippedSkillId = 601 }, new() { Character_id = 1001, SlotIdx = 2, EquippedSkillId = 101 }] },
    });

    /// <summary>Him at home while the match loads. Only who has a window gets a picture of that, and nobody in it is stretched.</summary>
    private protected void ShowAtHome(string screen, string state, MatchUserProfile opponent)
    {
        GameManager.searchedPlayerData = new BasePlayerDataBuilder(opponent).Build();
        InAWindow(() => Show(screen, state, () => { }));
        var place = _screens.panels.current!.sceneObject.AllBelow<HomePicture>()[0].sceneObject.Get<UITexture>()!;
        Assert.That((place.enabled, place.mainTexture!.width * place.height), Is.EqualTo((true, place.mainTexture.height * place.width)), $"{screen}, {state}");
    }

    /// <summary>Members with an even number were the best so often, others never.</summary>
    private protected static void Honour() => typeof(DivisionLeagueManager).GetProperty(nameof(DivisionLeagueManager.LeagueTopInfo))!.SetValue(DivisionLeagueManager.instance,
        new[] { 2, 12, 22, 24, 32, 102, 20060 }.ToDictionary(member => (long)member, member =>
        {
            var cups = member % 1000;
            return new TotalWinCnt { div_win_cnt = cups, knock_win_cnt = cups + 1, mleague_win_cnt = cups + 2 };
        }));

    /// <summary>What nobody would see without one is there as well.</summary>
    private protected static void InAWindow(Action step)
    {
        var isHeadless = typeof(GameLoop).GetProperty(nameof(GameLoop.isHeadless))!;
        isHeadless.SetValue(null, false);
        try
        {
            step();
        }
        finally
        {
            isHeadless.SetValue(null, true);
        }
    }

    /// <param name="count">Of each item.</param>
    private protected static void Own(int count, params GearItem[] gear) => QuorinsInventory.Instance.Init(new()
    {
        { QuorinsInventory.GEAR_LIST, [.. gear] },
        { QuorinsInventory.USER_INVENTORY, [.. ItemTable.Items.Keys.Where(_ => count > 0)
            .Select((id, place) => new InventoryItem { sn = 100 + place, id = id, ItemValue = count, ExpireDateTime = DateTime.MaxValue })] },
    });

    /// <summary>With an option in each place.</summary>
    private protected static GearItem Drawn(long serial, int id, int level)
    {
        var gear = new GearItem { sn = serial, id = id, level = (byte)level };
        for (var slot = 0; slot < GearItem.OptionCountMax; slot++)
            if (GearOptionTable.Instance.GetOptions(gear.GearItemData?.GetOptionGroupId(slot) ?? 0) is { Count: > 0 } options)
            {
                gear.SetOptionId(slot, GearOption.MakeOptionId(options[slot % options.Count]));
                gear.SetOptionLevel(slot, 1);
            }
        return gear;
    }

    private protected const int OwnClan = 7;

    private protected static ClanInfo Clan(int master) => new()
    {
        ClanIdx = OwnClan, Name = "Two Corners", Notice = "We hit hard", SymbolMarkId = "Clanmark3", Level = 5, MemberCount = 4, Max_Member_Count = 14, MasterMemberIdx = master,
        MasterMembmerName = $"Member {master}", JoinCondition = 300, AutoJoin = false, ClanPoint = 5600, ClanRank = 61, ClanBattlePoint = 78, ClanBattleRank = 9, DonationPoint = 810,
        clanmatch_total_count = 12, clanmatch_total_win_count = 8, clanmatch_member_attack_count = 90, ClanMatchState = ClanMatchState.NORMAL,
    };

    /// <summary>He belongs to a clan of four.</summary>
    private protected (string, object)[] Join(eClanMemberPosition position, params (string Key, object Value)[] others)
    {
        AccountDataManager.instance.Init(new Intent { { AccountDataManager.USER_DATA, new ProfileData { UserName = "Anna", MemberIdx = 1, ClanIdx = OwnClan, Level = 31, Score = 1200 } } });
        var master = position == eClanMemberPosition.ClanMaster ? 1 : 2;
        ClanMemberInfo[] members =
        [
            .. Enumerable.Range(1, 4).Select(member => new ClanMemberInfo
            {
                MemberIdx = member, Name = $"Member {member}", Position = (short)(member == 1 ? position : member == master ? eClanMemberPosition.ClanMaster : eClanMemberPosition.ClanMember),
                SCORE = 1000 + member, TIER_DATA = (short)(member + 1), DONATION_POINT = 200 + member, CONTRIBUTION_POINT = 3000 + member, clan_point = 40 + member,
                Country = "DE", LastPlayTime = In(-3 * member),
            }),
        ];
        Dictionary<string, object> told = new()
        {
            ["CLAN_INFO"] = Clan(master), ["CLAN_MEMBER_LIST"] = members, ["CLAN_SEASON_RANK"] = new ClanRankInfo { ClanPoint = 5600, ClanRank = 61 },
            ["CLAN_REWARD"] = new ClanRewardInfo { HasDailyReward = true, HasDonationReward = true, LastDonationPoint = 1600, Prizes = 1, LastPrizes = 1, SeasonId = 4 },
            ["CLAN_SPONSOR_INFO"] = new ClanSponsorInfo
            {
                ClanIdx = OwnClan, QVRA_Level = 5, QVRA_exp = 21000, StingBee_Level = 2, StingBee_exp = 3000, WideStep_Level = 3, WideStep_exp = 6000, SharkJaw_Level = 4, SharkJaw_exp = 12000,
            },
            ["SPONSOR_LEVEL_INFO"] = new ClanSponsorLevelInfo { clan_idx = OwnClan, QVRA_Level = 5, StingBee_level = 2, WideStep_Level = 3, SharkJaw_Level = 4, MegaPunch_Level = 6, Omega_Level = 7 },
            ["JOIN_LIST"] = Enumerable.Range(1, 2).Select(guest => new ClanJoinHistoryInfo
            {
                FromMemberIdx = 50 + guest, MemberName = $"Guest {guest}", SCORE = 500 + guest, TIER_DATA = (short)(guest + 2), Introduction = $"I am guest {guest}",
                SendDate = In(-guest), Country = "DE",
            }).ToArray(),
        };
        foreach (var (key, value) in others)
            told[key] = value;
        (string, object)[] answer = [.. told.Select(one => (one.Key, one.Value))];
        Answer(answer);
        ClanManager.instance.OnReset();
        ClanManager.instance.Init(new()
        {
            { ClanManager.CLAN_LEVEL_TABLE, [.. Enumerable.Range(1, 6).Select(level => new ClanLevelExpInfo { Level = (short)level, Exp = 5000 * level, MaxMemberCount = (short)(9 + level) })] },
            { ClanManager.CLANMATCH_SEASON_END_DATE, In(50.51) }, { ClanManager.CLANMATCH_MATCH_END_DATE, In(50.51) }, { ClanManager.CLANMATCH_SEASON_NUMBER, 6 },
            { ClanManager.CLANMATCH_SEASON_REWARD_NUMBER, 1 },
        });
        Wait();
        return answer;
    }

    private protected static MailData Letter(int number, string type, int id, int amount) => new()
    {
        MailIdx = number, MailContent = number % 2 == 0 ? "Mail_Welcome" : "Mail_Mission", RewardItemType = type, RewardItemID = id, RewardItemValue = amount, MailSubType = 55,
        ReceivedDate = In(-number), ExpireDate = In(24 * number + 0.51), SenderName = "Anna",
    };

    private protected static MailData Kind(MailData letter, MailSubType kind)
    {
        (letter.MailSubType, letter.MailContent) = ((short)kind, "The title|The words");
        return letter;
    }

    /// <summary>Those of a newcomer: each so often.</summary>
    private protected static void DoSteps(int times, bool isTaken, bool hasPass, double days) => TargetMissionManager.Instance.Init(new()
    {
        {
            TargetMissionManager.PUBLIC_TARGET_MISSION_LIST,
            [
                .. TargetMissionTable.Instance.MissionData.Values.Where(row => row.Set_MissionGroupID <= 2).Select(row => new PublicTargetMissionData
                {
                    mission_id = row.MissionListID, open = row.Set_MissionGroupID == 1, value = times, benefit = isTaken, addbenefit = isTaken, purchased = hasPass, submit_datetime = In(-48),
                    missionAchieve_expired_datetime = In(24 * days + 0.51), missionOperate_expired_datetime = In(24 * days + 48.51),
                }),
            ]
        },
    });

    private protected static MatchLogItem Match(int number, long other, bool isWon, eModeType kind = eModeType.CHALLENGE_MODE, int gold = 0, int points = 0) => new()
    {
        MATCH_SN = number, TARGET_MEMBER_IDX = other, MemberName = $"Nr {other}", Country = "DE", WIN = isWon, MODE_TYPE = kind, LOOTED_GOLD = gold, LEADER_SCORE = (short)points,
        MATCH_DATE = In(-number), PLAYED_ROUND_TIME = (short)(60 + number),
    };
}
