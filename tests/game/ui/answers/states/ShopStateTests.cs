using Game.Features.Boxes;
using Game.Features.Events;
using Game.Features.Events.Tabs;
using Game.Features.Passes.Mission;
using Game.Features.Passes.Season;
using Game.Features.Passes.Step;
using Game.Features.Shop.Club;

namespace Game.Tests.UI.Answers.States;

/// <summary>The shop, passes, boxes and gifts.</summary>
public sealed class ShopStateTests : ShelfStates
{
    /// <summary>Nothing bought yet, one piece, all of them; and the same for offers, cards and what grows dearer.</summary>
    [ToldIn("states/shop")]
    public void OfTheShop()
    {
        const int Bars = 10101, Welcome = 30005, BossTickets = 30011, Points = 53001, Gold = 40001, Starter = 25001, Card = 52001, Daily = 51001, IronBox = 20001;
        var refreshes = (int)ConstantTable.Instance[ConstantsType.RotationProduct_RefreshCount];
        foreach (var (state, bought, isOpen, refreshed) in new[]
        {
            ("nothing bought", 0, false, 0), ("one piece left", 2, false, refreshes - 1), ("sold out", 3, true, refreshes),
        })
            ShowShelf(ShopCategory.ROTATION, Bars, state, ("ROTATIONPRODUCT_LIST", new ShopRotationInfoData
            {
                rotationProductId_1 = 10001, rotationProductId_2 = Bars, rotationProductBuyCount_2 = bought, rotationProductId_7 = 10102, rotationProductId_8 = 10103,
                rotationProductSlotOpen_7 = isOpen, currentRefreshCount = refreshed,
            }));

        foreach (var bought in new[] { 0, 1, 2, 3 })
            ShowShelf(ShopCategory.OTHER, BossTickets, $"{bought} of 3 tickets", ("OTHERPRODUCT_LIST", Products(Welcome, BossTickets)),
                ("OTHER_SHOP_INFO", new[] { new LimitedProduct { ProductID = BossTickets, BuyCount = bought, ExpireDate = In(9) }, new() { ProductID = Welcome, BuyCount = 1, ExpireDate = In(9) } }));
        foreach (var bought in new[] { 0, 1, GympointProductTable.Instance.Get(Points)!.BuyCount })
            ShowShelf(ShopCategory.GYMPOINT, Points, $"{bought} times points", ("GYMPOINTPRODUCT_LIST", new[] { new ShopProductData { order = 1, productId = Points, buyCount = bought } }));
        foreach (var hours in new[] { 30.51, -1 })
        {
            EventManager.instance.Init(new()
            {
                {
                    EventManager.SALE_EVENT_INFO,
                    [.. new[] { SaleEvent_Type.Shop_Coin, SaleEvent_Type.Shop_Box }
                        .Select(kind => new Sale_Event_Info { event_type = $"{kind}", discount_rate = 20, start_date = In(-2), end_date = In(hours) })]
                },
            });
            ShowShelf(ShopCategory.GOLD, Gold, hours > 0 ? "a sale" : "after the sale", ("GOLDPRODUCT_LIST", Products(Gold)));
            ShowShelf(ShopCategory.BOX, IronBox, hours > 0 ? "a sale" : "after the sale", ("BOXPRODUCT_LIST", Products(IronBox)));
        }
        foreach (var (state, offer) in new (string, CRMConditionInfo)[]
        {
            ("an offer", new() { crm_id = Starter, expired_date = In(5.51) }), ("an offer that is over", new() { crm_id = Starter, expired_date = In(-1) }),
        })
            ShowShelf(CRMProductTable.Instance.GetCRMData(Starter)!.Shelf, Starter, state, ("CRM_LIST", new[] { offer }));
        foreach (var day in new[] { 1, 3 })
            ShowShelf(ShopCategory.ATTENDANCE, Card, $"a card on day {day}",
                ("ATTENDANCE_PRODUCT_INFO", new[] { new AttendanceProductInfo { id = Card, last_reward_number = day, expired_date = In(99.9) } }));
        foreach (var hours in new[] { 30.9, -1 })
            ShowShelf(ShopCategory.TERM, Daily, hours > 0 ? "it runs" : "it has ended", ("TERMPRODUCT_LIST", Products(Daily)),
                ("TERMPRODUCT_INFO", new[] { new TermInfo { id = Daily, expired_datetime = In(hours) } }));
        HangPosters();
        Show("ShopSelectPanel", "where else he can buy");

        static ShopProductData[] Products(params int[] all) => [.. all.Select((product, place) => new ShopProductData { order = place + 1, productId = product })];
    }

    /// <summary>From the first point to what lies beyond the last level, without a ticket and with one.</summary>
    [ToldIn("states/passes")]
    public void OfPasses()
    {
        // The words beside it say the same.
        _unread = "PassRow.*/icon";
        const int Training = 2, Season = 3, Steps = 5;
        var levels = SeasonPassTable.Instance.GetSeasonPassDataList(Training)!;
        var (all, beyond) = (levels.Sum(level => level.RequiredPoint), MissionPassTable.Instance.GetOverLevelRewardData(Training, 1)!.RequireOverExp);
        var missions = MissionPassTable.Instance.GetMissionGrouptDataAll().Where(group => group.SeasonPassID == Training)
            .SelectMany(group => MissionPassTable.Instance.GetMissionList(group.MissionGroupID)!).Select((row, place) => new MissionPassMissionInfo
            {
                mission_group_id = row.Set_MissionGroupID, mission_id = row.MissionID, value = place == 0 ? row.RequireCntToAchieve : place,
            }).ToList();
        foreach (var (state, points, ticket, free, paid) in new[]
        {
            ("nothing reached", levels[0].RequiredPoint - 1, 0, 0, 0), ("the first level", levels[0].RequiredPoint, 0, 0, 0), ("its gift taken", levels[0].RequiredPoint, 0, 1, 0),
            ("with a ticket", levels[0].RequiredPoint, 1, 1, 0), ("the dear ticket, all taken", levels[0].RequiredPoint, 2, 1, 1), ("the last level", all, 1, -1, -1),
            ("a point too few beyond it", all + beyond - 1, 1, -1, -1), ("a gift beyond it", all + beyond, 1, -1, -1),
        })
        {
            var pass = new MissionPassGameInfo { exp = points, purchase_type = ticket, free_reward_bit = free, purchase_reward_bit = paid, expired_date = In(99.9) };
            MissionPassManager.instance.Init(new()
            {
                { MissionPassManager.SEASONMISSION_PASS_ID, Training }, { MissionPassManager.MISSION_PASS_DATA, pass }, { MissionPassManager.MISSION_PASS_MISSION_LIST, missions },
                { SeasonPassManager.SEASONPASS_LIST, [SeasonPassTable.Instance.GetSeasonPassList(Training)!.At(In(-99), In(99.9))] },
            });
            Show("MissionPassPanel", state, ("MISSION_PASS_DATA", pass), ("MISSION_PASS_MISSION_LIST", missions), ("PASSTICKETPRODUCTID", 57001), ("PASSTICKETPREMIUMPRODUCTID", 57002));
        }

        foreach (var (state, level, isBought, isTaken, hours) in new[]
        {
            ("the second level", 2, false, false, 99.9), ("one gift taken", 2, false, true, 99.9), ("with a ticket", 2, true, true, 99.9), ("after its end", 2, true, false, -1),
            ("its last level", 30, false, false, 99.9),
        })
        {
            SeasonPassManager.instance.Init(new()
            {
                { SeasonPassManager.SEASONPASS_LIST, [SeasonPassTable.Instance.GetSeasonPassList(Season)!.At(In(-99), In(hours))] },
                { SeasonPassManager.SEASONPASS_STATUS_LIST, [new() { pass_id = Season, pass_level = level, pass_exp = 1 }] },
                { SeasonPassManager.SEASONPASS_PROGRESS_LIST, SeasonPassTable.Instance.GetRewardProgress(isTaken ? 1 : 0, 0, 1, Season) },
                { SeasonPassManager.SEASONPASS_PURCHASE_LIST, isBought ? [new() { pass_id = Season }] : [] },
            });
            Open($"season pass, {state}", () => UISeasonPassPopup.Show(Season));
        }

        AchievementManager.instance.Init(new() { { AchievementManager.ACHIEVEMENTS, [new() { AchievementID = 10010, isRewarded = true }] } });
        foreach (var (state, points, isBought, taken) in new[] { ("nothing reached", 0, false, 0), ("five levels", 5, false, 0), ("one taken", 5, false, 1), ("with a ticket", 5, true, 1) })
        {
            StepSeasonPassManager.Instance.Init(new()
            {
                {
                    StepSeasonPassManager.INTENT_STEP_SEASON_LIST,
                    [new() { pass_status = new() { pass_id = Steps, pass_exp = points }, reward_status = [new() { pass_id = Steps, step_id = 1, free_rwd_status = taken }] }]
                },
                { StepSeasonPassManager.INTENT_STEP_SEASON_PURCHASES, isBought ? [new() { pass_groupuid = 51 }] : [] },
            });
            Show("StepSeasonPassPanel", state, () => Enter(new() { { UIStepSeasonPassPanel.INTENT_SELECTED_GROUP_UID, 51 } }));
        }
    }

    /// <summary>What a member has, whose month has just ended, and how much energy each of them can have.</summary>
    [ToldIn("states/membership")]
    public void OfTheClub()
    {
        foreach (var (state, months, isTaken, hours) in new[] { ("nobody", 0, false, 0.0), ("a gift waits", 2, false, 99.9), ("both are taken", 2, true, 99.9), ("his time is over", 2, true, -1) })
        {
            AccountDataManager.instance.Init(new Intent
            {
                { AccountDataManager.USER_DATA, new ProfileData { UserName = "Anna", Level = 30, Stamina = 9, StaminaUpdateTime = CommonUtil.UTCNow } },
            });
            var club = months == 0 ? null : new SubscriptionAutoInfo
            {
                ID = SubscriptionProductTable.ProductId, AutoCount = months, ExpiredDate = In(hours), RewardInfo = new() { [1] = true, [2] = isTaken },
            };
            AccountDataManager.WealthData!.SubscriptionInfo = club;
            Answer(club == null ? [] : [("SUBSCRIPTION_INFO", club)]);
            Open(state, UIQVRASubscriptionMainPopup.Show);
            Open(state, () => UIVictoryPackagePopup.Show());
            _lines.Add($"  changes the shelf {SubscriptionManager.RotationExtraRefreshCount} more times, fights {SubscriptionManager.GroupMatchExtraRechargeCount} more times in the group");
        }

        // A first month for nothing, but not for whoever had one; and the lobby reminds him for a week that his time is over.
        EventManager.instance.Init(new()
        {
            { EventManager.SALE_EVENT_INFO, [new() { event_type = $"{SaleEvent_Type.Subscription_Promotion}", discount_rate = 100, start_date = In(-2), end_date = In(2) }] },
        });
        foreach (var (state, hadOne, days) in new[] { ("a member", false, 1), ("it has ended yesterday", false, -1), ("and he had a free one", true, -1), ("it has ended long ago", true, -8) })
        {
            AccountDataManager.WealthData!.SubscriptionInfo = new() { ID = SubscriptionProductTable.ProductId, AutoCount = 1, ExpiredDate = In(24 * days), UsePromotion = hadOne,
                RewardInfo = new() { [1] = true } };
            SubscriptionManager.instance.Init(new() { { SubscriptionManager.SUBSCRIPTION_STATE_INFO, days < 0 ? eSubscriptionStateType.EXPIRED : default } });
            _lines.Add($"{state}: free month {SubscriptionManager.IS_FREE_PROMOTION_AVAILABLE}");
            NoteBadges();
        }
    }

    /// <summary>The places of the lobby, and what the window of a box lets him do.</summary>
    [ToldIn("states/boxes")]
    public void OfBoxes()
    {
        const int Box = 102;
        _unread = "/(Ways|Story|League|News|Photo)/";
        AccountDataManager.instance.Init(new Intent { { AccountDataManager.USER_DATA, new ProfileData { UserName = "Anna", Level = 20, BonusCash = 500, Stamina = 9 } } });
        foreach (var (state, points, cars, boxes) in new (string, int, int, (TimeBoxSlotState State, double Hours)[])[]
        {
            ("no box", 0, 0, []), ("one waits", 9, 0, [(TimeBoxSlotState.Idle, 0)]), ("one is on its way", 10, 0, [(TimeBoxSlotState.Progress, 2.01), (TimeBoxSlotState.Idle, 0)]),
            ("one stands open", 20, 1, [(TimeBoxSlotState.Progress, -1), (TimeBoxSlotState.Idle, 0)]),
            ("no place left", 1, 0, [(TimeBoxSlotState.Progress, 2.01), (TimeBoxSlotState.Reserve, 0), (TimeBoxSlotState.Idle, 0), (TimeBoxSlotState.Idle, 0)]),
        })
        {
            var all = new PlayerTimeBox { winningbox_id = 201, winningbox_point = points, vehicle_use_cnt = cars };
            foreach (var (place, box) in boxes.Index())
                all.Put(place + 1, Box, box.State, box.Hours == 0 ? default : In(box.Hours));
            TimeBoxService.ReadAnswer(JsonData.Parse($$"""{ "TIMEBOX_INFO": {{JsonMapper.ToJson(all)}} }""")!);
            Show("MainPanel", state, () =>
            {
                Wait();
                if (_screens.panels.current!.sceneObject.AllBelow<Transform>().Exists(node => node.sceneObject.name == "CloseRewards"))
                    _screens.Click("CloseRewards");
            }, ("TIMEBOX_INFO", all));
            foreach (var slot in _screens.panels.current!.sceneObject.AllBelow<UITimeBoxItem>().Take(boxes.Length).Where(slot => slot.State != TimeBoxSlotState.Open).ToArray())
                Open($"{state}, place {slot.slotId}", slot.OnClickSlot);
        }
    }

    /// <summary>The calendar of gifts, day by day, and the tickets.</summary>
    [ToldIn("states/gifts")]
    public void OfGifts()
    {
        // Each country has a date of its own.
        _unread = "labelEventDate";
        var today = CommonUtil.UTCNow.Date;
        foreach (var day in new[] { 0, 1, 6, 7 })
        {
            EventManager.instance.Init(new()
            {
                {
                    EventManager.GAME_EVENT,
                    [
                        new GameEventAttend
                        {
                            event_uid = 1, Type = eGameEventType.Login, event_title = "EventPopup_Attend_Title", start_date = today, end_date = today.AddDays(7), complete_day_count = 7,
                            complete_day_item_type = "C", complete_day_item_value = 30,
                            attend_event_days = [.. Enumerable.Range(1, 7).Select(one => new GameEventAttendDay { reward_item_day = one, reward_item_type = "G", reward_item_value = 100 * one })],
                        },
                    ]
                },
                { EventManager.GAME_EVENT_ATTEND_REWARD, [new() { event_uid = 1, days = [.. Enumerable.Range(1, day)], current_day = day, reward_day = day, start_date = today }] },
                { EventManager.ATTEND_INFO, new() { id = 1, continuous_day = day, cumulative_day = day + 1, update_date = today } },
            });
            Open($"gift {day}", () => UIPopupUtil.ShowPopup(UIEventPopup.NAME));
        }

        EventManager.instance.Init(new()
        {
            { EventManager.GAME_EVENT, [new() { event_uid = 2, Type = eGameEventType.Ticket, event_title = "TicketEvent_Title_1", start_date = today, end_date = today.AddDays(14) }] },
            { EventManager.TICKETEVENT_INFO, new() { TodayMax_Count = 100, TicketEventMissionDataList = [new() { missionid = "TicketEvent_League", missionvalue = 1, ticketvalue = 15 }] } },
            { EventManager.TICKETEVENT_REWARD, [new() { event_index = 1, reward_ticket_count = 60, item_type = "G", reward_item_count = 1500 }] },
        });
        foreach (var tickets in new[] { 59, 60 })
        {
            Answer([("TICKETEVENT_MY_INFO", new TicketEventMyInfo { today_ticket = 15, total_ticket = tickets })]);
            Open($"{tickets} tickets", () =>
            {
                UIPopupUtil.ShowPopup(UIEventPopup.NAME);
                Wait();
                _screens.popups.CurPopup!.sceneObject.AllBelow<UITicketEventMissionShopItem>()[0].sceneObject.Send("OnClick");
            });
        }
    }
}
