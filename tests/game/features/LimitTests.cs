using Game.Features.Boxers.Costumes;
using Game.Features.Clans;
using Game.Features.Clans.Leading;
using Game.Features.Gear;
using Game.Features.Gym.Club;
using Game.Features.Gym.Sparring;
using Game.Features.Houses;
using Game.Features.Leagues.Promotion;
using Game.Features.Matches.Knockout;
using Game.Features.Matches.Promoter;
using Game.Features.Matches.Social;
using Game.Features.Matches.Tournament;
using Game.Features.Training.Coach;
using Game.Tests.Net;

namespace Game.Tests.Features;

/// <summary>Exactly enough is enough, the last free place is free, and with its last second a time is over.</summary>
public sealed class LimitTests : ClientTests
{
    const int Id = 5;

    /// <summary>Each is asked with so much more than it takes.</summary>
    static readonly Dictionary<string, Func<int, bool>> Limits = new()
    {
        ["gold that is easily paid"] = more => Wealth($$"""{ "GOLD": {{300 + more}} }""").PaysEasily(100, reserve: 3),
        ["gym points"] = more =>
        {
            var isEnough = false;
            Wealth($$"""{ "WEALTH_GYM_POINT": { "gym_point": {{10 + more}} } }""");
            HealthClubManager.CheckGymPointHaveEnough(10, () => isEnough = true);
            return isEnough;
        },
        ["copies of a chip"] = more =>
        {
            BioGearTable.Instance.Release();
            BioGearTable.Instance.Fill(new()
            {
                BioGearItem_List = [new() { BioGearItemID = Id, UpgradeKey = 1 }],
                BioGearUpgrade_List = [new() { UpgradeKey = 1, UpgradeLevel = 1, RequiredBioGearAmount = 1 }, new() { UpgradeKey = 1, UpgradeLevel = 2, RequiredBioGearAmount = 10 }],
            });
            BioGearManager.instance.Init(new() { { BioGearManager.BIO_INFO_LIST, [new() { item_id = Id, item_level = 1, item_count = 10 + more }] } });
            return BioGearManager.instance.CheckEnoughBioGear(Id);
        },
        ["copies of a chip that are still of use"] = more =>
        {
            BioGearTable.Instance.Release();
            BioGearTable.Instance.Fill(new() { BioGearUpgrade_List = [new() { UpgradeKey = 1, UpgradeLevel = 2, BioGearMaxAmount = 30 }, new() { UpgradeKey = 1, UpgradeLevel = 3 }] });
            return 30 + more >= BioGearManager.GetRequiredMaxLevelBioGearAmount(new() { UpgradeKey = 1 }, level: 1);
        },
        ["the level for a chip"] = more =>
        {
            AccountDataManager.instance.Init(new Intent
                { { AccountDataManager.USER_DATA, new ProfileData { UserName = "Anna", Level = (short)(BioGearManager.BIOGEAR_SLOT_OPEN_LEVEL + more) } } });
            return BioGearManager.CheckBioGearSlotOpen();
        },
        ["points of clothes"] = more =>
        {
            CostumeCollectionTable.Instance.Release();
            CostumeCollectionTable.Instance.Fill(new() { groups = [new() { CpGroupID = 1, CpGroupLevel = 2, RequiredCP = 10 }] });
            return CostumeCollectionManager.CanLevelUp(new() { CpGroupID = 1 }, new() { LIST_LEVEL = 1, CP = 10 + more });
        },
        ["star points for a series"] = more =>
        {
            TierTable.Instance.Release();
            TierTable.Instance.Fill(new() { TierList = [new() { TierKey = 1 }], LeagueUpMatchInfoList = [new() { Tier = 1, EventScore = 500 }] });
            AccountDataManager.instance.Init(new Intent { { AccountDataManager.USER_DATA, new ProfileData { UserName = "Anna", Score = 500 + more } } });
            return LeagueUpManager.IsAtEnd;
        },
        ["the sponsor of a match of the promoter"] = more =>
        {
            PromoterMatchTable.Instance.Release();
            PromoterMatchTable.Instance.Fill(new() { items = [new() { Match_ID = Id, Match_Day = "0", EntryTerms_Type = 50001, EntryTerms_Value = 3 }] });
            PromoterMatchManager.instance.Set(new() { MatchId = Id, State = MatchState.Search });
            var player = AccountDataManager.UserData!;
            player.InitPresetCharacterInfoList([new() { Character_id = 1001, Main = true, equip_vipid = 50001 }]);
            player.PlayerVip.Set(50001, 3 + more, 0, 0);
            return PromoterMatchManager.instance.CheckPlayable();
        },
        ["lines that a clan says"] = more => IsKept(string.Join('\n', Enumerable.Repeat("Hit", 3 - more))),
        ["letters that a clan says"] = more => IsKept(new('x', 20 - more)),
        ["places for gear"] = more =>
        {
            QuorinsInventory.Instance.Init(new() { { AccountDataManager.USER_DATA, new ProfileData { InventoryMaxCount = 2 + more } } });
            return UIPopupShortcut.HasGearRoom(2);
        },
        ["places for boxes"] = more =>
        {
            var boxes = new PlayerTimeBox();
            for (var slot = 1; slot <= 4 - 1 - more; slot++)
                boxes.Put(slot, Id, TimeBoxSlotState.Idle, default);
            TimeBoxService.ReadAnswer(Answer("TIMEBOX_INFO", boxes));
            return TimeBoxService.IsExistEmptySlot();
        },
        ["boxers in a knock-out"] = more =>
        {
            ConstantTable.Items[ConstantsType.KnockoutCharContinueLimit] = 3;
            AccountDataManager.UserData!.InitPresetCharacterInfoList([.. Enumerable.Range(1, 4).Select(boxer => new PresetChacterInfo { Character_id = boxer, Main = boxer == 1 })]);
            KnockoutManager.instance.SetRun(new(), [.. Enumerable.Range(1, 3 - 1 - more).Select(boxer => new KnockOutGameInfo { character_id = boxer })]);
            return KnockoutManager.instance.CharacterSelectEnabled;
        },
        ["matches with friends"] = more =>
        {
            ConstantTable.Items[ConstantsType.SocialMatchLimit] = 5;
            SocialMatchService.ReadAnswer(Answer("SOCIAL_STATUS", new SocialStatus { friend_match_count = 5 - 1 - more, next_init_time = Ago(-60) }));
            return !SocialMatchService.IsUsedUp;
        },
        ["the rest of a friend"] = more => SocialMatchService.CanMatching(new() { LastSocialMatchDate = Ago(more) - SocialMatchService.Rest }),
        ["a lesson"] = more => TrainingManager.isWorkDone(new() { TaskState = eTaskType.WORK_ON_STAT_UP, useEndTime = Ago(more) }),
        ["the way of a box"] = more => TimeBoxService.IsReady(new(1, Id, TimeBoxSlotState.Progress, Ago(more))),
        ["a repair"] = more => !HealthClubManager.IsNeedFix(new() { goods_id = Id, goods_level = 1, durability = 0, repair_time = Ago(more) }),
        ["work for the player"] = more =>
        {
            StaffProductTable.Instance.Release();
            StaffProductTable.Instance.Fill(new() { sitems = [new() { StaffID = Id, StaffOptionType = StaffOptionType.EnergyBarFree }] });
            StaffManager.instance.RefreshStaffInfo(Answer("STAFF_INFO", new[] { new StaffInfo { id = Id, expired_datetime = Ago(more) } }));
            return !StaffManager.instance.IsPlayerStaffOfTypeActive(StaffOptionType.EnergyBarFree);
        },
        ["a month in the club"] = more =>
        {
            AccountDataManager.WealthData!.SubscriptionInfo = new() { ExpiredDate = Ago(more) };
            return !SubscriptionManager.IS_SUBSCRIBED;
        },
        ["shields"] = more =>
        {
            var player = new ProfileData { UserName = "Anna", SuperProtectTime = Ago(more), GoldProtectTime = Ago(more) };
            AccountDataManager.instance.Init(new Intent { { AccountDataManager.USER_DATA, player } });
            return AccountDataManager.ConfigData is { IsSuperProtect: false, IsGoldProtect: false };
        },
        ["a season of gear"] = more =>
        {
            GearSeasonManager.instance.Init(new() { { GearSeasonManager.GEAR_POTENTIAL_SCHEDULE, new() { EndDate = Ago(more) } } });
            return !GearSeasonManager.instance.IsGearPotentialPowerSeasonOn;
        },
        ["a season pass"] = more =>
        {
            SeasonPassManager.instance.Init(new() { { SeasonPassManager.SEASONPASS_LIST, [new() { SeasonPassID = Id, SeasonPassEndDate = Ago(more) }] } });
            return SeasonPassManager.instance.IsSeasonPassExpired(Id);
        },
        ["the day of a free sparring"] = more => ComesAgain(more,
            () => AccountDataManager.WealthData!.InitPlayerWealthGymPoint(new() { last_spr_get_date = CommonUtil.UTCNow }), SPRBuffManager.UseFreeSparring),
        ["the day of a servant's bet"] = more =>
        {
            SuperRichMissionTable.Instance.Release();
            SuperRichMissionTable.Instance.Fill(new() { items = [new() { Id = 1, Condition_SuperRichID = Id }] });
            return ComesAgain(more, () => SuperRichManager.Instance.InitSuperRich([new() { id = Id, update_date = CommonUtil.UTCNow }]),
                () => SuperRichManager.Instance.GetAvailableStaffCount() == 1);
        },
        ["the day of a visit to the clan"] = more => ComesAgain(more,
            () => TellOfClan("STAMP_INFO", new ClanStampInfo { AttendDate = CommonUtil.UTCNow }), () => !ClanManager.instance.HasAttended),
        ["the day of thanks to a member"] = more => ComesAgain(more,
            () => TellOfClan("SEND_SPIRIT_GOLD_INFO", new[] { new ClanSendSpiritGold { targetMemberIdx = Id, sendDate = CommonUtil.UTCNow } }),
            () => !ClanManager.instance.HasThanked(Id)),
        ["the day of a word of the shop"] = more =>
        {
            ContentsUnlockTable.Items["InAppMode"] = new() { Id = "InAppMode" };
            return ComesAgain(more, ShopManager.SetSpoken, () => ShopManager.CanSpeak);
        },
        ["the day without a series"] = more => ComesAgain(more, LeagueUpManager.Instance.SetSkipDate, () => !LeagueUpManager.Instance.IsSkipDay()),
        ["the day of what comes once"] = more => ComesAgain(more,
            () => CommonUtil.IsFirstToday("Once", note: true), () => CommonUtil.IsFirstToday("Once", note: false)),
        ["the time before a sale"] = more => PriceIn(new() { start_date = Ago(more), end_date = Ago(-60) }) == 50,
        ["a sale"] = more => PriceIn(new() { start_date = Ago(60), end_date = Ago(more) }) == 100,
        ["the time before bets"] = more => StateOf(new() { bet_start_date = Ago(more), match_time = Ago(-60) }) == TournamentMatchState.Betting,
        ["the time for bets"] = more => StateOf(new() { bet_start_date = Ago(60), match_time = Ago(more) }) == TournamentMatchState.Playing,
    };

    [Test]
    public void ExactlyEnoughIsEnough([ValueSource(nameof(Names))] string limit)
    {
        AccountDataManager.instance.Init(new Intent { { AccountDataManager.USER_DATA, new ProfileData { UserName = "Anna" } } });
        Assert.That(new[] { -1, 0, 1 }.Select(Limits[limit]), Is.EqualTo(new[] { false, true, true }));
    }

    static IEnumerable<string> Names => Limits.Keys;

    /// <summary>It was taken late in the evening, and midnight is so many seconds ago.</summary>
    static bool ComesAgain(int more, Action take, Func<bool> comes)
    {
        var midnight = CommonUtil.UTCNow.Date.AddDays(2);
        Clock.SkipTime(midnight.AddMinutes(-10) - CommonUtil.UTCNow);
        take();
        Clock.SkipTime(midnight.AddSeconds(more) - CommonUtil.UTCNow);
        return comes();
    }

    static DateTime Ago(int seconds) => CommonUtil.UTCNow.AddSeconds(-seconds);

    static JsonData Answer(string part, object told) => JsonData.Parse($$"""{ "{{part}}": {{JsonMapper.ToJson(told)}} }""")!;

    static void TellOfClan(string part, object told)
    {
        ClanManager.instance.OnReset();
        ClanManager.ReadAnswer(Answer(part, told));
    }

    static WealthAccountData Wealth(string answer)
    {
        AccountDataManager.instance.ResetData(JsonData.Parse(answer));
        return AccountDataManager.WealthData!;
    }

    static bool IsKept(string text)
    {
        ConstantTable.Items[ConstantsType.MaxTextClanNotice] = 20;
        return ClanText.Clean(text) == text;
    }

    static int PriceIn(Sale_Event_Info sale)
    {
        (sale.event_type, sale.discount_rate) = (nameof(SaleEvent_Type.Shop_Coin), 50);
        EventManager.instance.listSaleEvent.Clear();
        EventManager.instance.listSaleEvent.Add(sale);
        return ShopManager.SalePrice(SaleEvent_Type.Shop_Coin, 100);
    }

    static TournamentMatchState StateOf(TournamentMatchInfo match)
    {
        (match.Player1, match.Player2) = (new() { MemberIdx = 11 }, new() { MemberIdx = 12 });
        return TournamentManager.instance.StateOf(match);
    }
}
