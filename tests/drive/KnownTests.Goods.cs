using Game.Features.Boxes;
using Game.Features.Events;
using Game.Features.Houses;
using Game.Features.Mail;
using Game.Features.Missions;
using Game.Features.Missions.Targets;
using Game.Features.Passes.Mission;
using Game.Features.Passes.Season;
using Game.Features.Passes.Step;
using Game.Features.Shop.Draws;
using QuorinsKit;

namespace Drive;

public sealed partial class KnownTests
{
    /// <summary>One of each that counters sell, boxes hold, passes and missions pay, and letters bring.</summary>
    static IEnumerable<(string, Action<Action>)> Goods(Driver driver) =>
        AtTheCounter(driver).Concat(Boxes()).Concat(Passes(driver)).Concat(Missions()).Concat(Letters());

    static IEnumerable<(string, Action<Action>)> AtTheCounter(Driver driver)
    {
        yield return ("the shelves", done => ShopService.RequestShopProductData((_, _) => done()));
        foreach (var shelf in Enum.GetValues<ShopCategory>())
            if (ShopService.GetShopProductList(shelf)?.Select(one => ShopPurchaseTable.Instance.GetPurchaseData(one.productId)).OfType<ShopBaseData>().FirstOrDefault(CanBuy) is { } product)
                yield return ($"{shelf} {product.productID}", done => Buy(driver, product.productID, done));
        yield return ("a gift of the card", done => ShopService.RequestAttendanceReward(ShopManager.instance.AttendanceProductInfoList[0].id, 1, done));
        yield return ("a gift of the club", done => ShopService.RequestSubscriptionReward(SubscriptionProductTable.ProductId, 1, done));
        yield return ("a present", done => ShopService.RequestGiftShopProduct(GoldProductTable.Items.Keys.First(), QuorinsFriend.Instance.IndexOf(0)!.MemberIdx, done));
        yield return ("another day's shelf", done => ShopService.RequestRefreshRotationShopProductList(isAdButton: false, done));
        yield return ("a draw", done => GachaService.BuyGachaItem(3, 303, (_, _, _) => done()));
        yield return ("gold", done => GameItemService.RequestExchangeGoldByCash(1000, _ => done()));
        yield return ("a larger bag", done => GameItemService.RequestPurchaseInventory(false, _ => done()));
    }

    static IEnumerable<(string, Action<Action>)> Boxes()
    {
        yield return ("a box on its way", done => TimeBoxService.RequestTimeBoxStart(2, (_, _, _) => done()));
        yield return ("a box at once", done => TimeBoxService.RequestTimeBoxOpen(2, TimeBoxSlotState.Progress, (_, _, _) => done()));
        yield return ("a box that has arrived", done => TimeBoxService.RequestTimeBoxOpen(3, TimeBoxSlotState.Open, (_, _, _) => done()));
        yield return ("the winner's box", done => TimeBoxService.RequestWinningBoxOpen((_, _, _) => done()));
    }

    static IEnumerable<(string, Action<Action>)> Passes(Driver driver)
    {
        var (training, season, steps) = (MissionPassManager.instance, SeasonPassManager.instance, StepSeasonPassManager.Instance);
        yield return ("the training pass", done => training.ResetPassInfoAndMissionInfo(done, scrollRefresh: false));
        yield return ("its ticket", done => Pay(driver, () => training.RequestBuyPass(training.PassProductID, done)));
        yield return ("its level", done => MissionPassService.RequestMissionPassLevelup(training.SeasonPassID, training.MissionPassLevel + 1, info =>
        {
            training.RefreshMissionPassGameInfo(info, scrollRefresh: false);
            done();
        }));

        var pass = season.Listed.First(pass => !season.IsSeasonPassExpired(pass.SeasonPassID)).SeasonPassID;
        var level = season.LevelOf(pass);
        yield return ("a level of the season", done => season.RequestSeasonPassLevelup(pass, level, _ => done()));
        yield return ("its ticket", done => Buy(driver, SeasonPassProductTable.Items.Values.First(row => row.TargetSeasonPassID == pass).productID, done));
        yield return ("its gift", done => season.RequestReceiveSeasonPassReward(pass, level + 1, true, _ => done(), null));

        var step = steps.SubTabVMDic.Values.First(step => step is { IS_ACTIVCATE: true, IS_PURCHASE: false, ProductId: > 0 } && !step.IsLocked());
        yield return ("the ticket of a step", done => Buy(driver, step.ProductId, done));
        var gift = steps.SubTabVMDic.Values.SelectMany(step => step.ViewModelList).First(level => level.CanGetReward());
        yield return ("a step", done => StepSeasonPassManager.Send_GetReward(gift, gift.Waiting, _ => done()));
    }

    static IEnumerable<(string, Action<Action>)> Missions()
    {
        var (goals, events) = (AchievementManager.instance, EventManager.instance);
        yield return ("an achievement", done => goals.RequestComplete(AchievementTable.Items.Values.First(row => !row.IsMission && goals.CanComplete(row.AchievementID)).AchievementID,
            (_, _, _) => done()));
        yield return ("a mission of the day", done => goals.RequestMissionRewarded(goals.CurMissionList[MissionType.DailyMission].First(goals.CanComplete), _ => done()));
        yield return ("one that repeats", done => goals.RequestRepeatRewarded(goals.CurMissionList[MissionType.RepeatMission].First(goals.CanComplete), _ => done()));
        yield return ("other wishes", done => SuperrichMissionManager.RequestRefreshDailyMission(null, _ => done()));
        yield return ("a thing for tickets", done => EventService.RequestBuyTicketItem(events.tkEventRewards[0].event_index, (_, _, _) => done()));
    }

    static IEnumerable<(string, Action<Action>)> Letters()
    {
        var post = QuorinsMailPost.Instance;
        yield return ("a coupon", done => QuorinsCS.SendCouponCode("FIRSTROUND", _ => done()));
        yield return ("letters", done => post.LoadMail(_ => done()));
        foreach (var letter in post.MailList.Where(mail => !mail.IsAdvertisement && MailService.IsValidateReceive(mail, quiet: true)).DistinctBy(mail => mail.RewardItemType).ToArray())
            yield return ($"a letter with {letter.RewardItemType}", done => post.ReadMail(letter, ad: false, (_, _, _) => done()));
    }

    /// <summary>No answer tells of these: whoever shows them asks first.</summary>
    static IEnumerable<(string, Action<Action>)> Asked()
    {
        yield return ("tickets", done => EventManager.instance.RefreshTicketEventMyInfo(done));
        yield return ("steps", done => TargetMissionManager.Instance.SendPublicTargetMissionData(done));
    }

    static bool CanBuy(ShopBaseData row) => row.used && !ShopManager.IsClosed(row)
        && (InAppPurchaseTable.Instance.Exists(row.productID) || AccountDataManager.WealthData!.CanPurchase(row.priceType, row.priceAmount, row.priceItemId));

    /// <summary>Of an offer that the buyer fills himself, the first of each.</summary>
    static void Buy(Driver driver, int product, Action done)
    {
        var own = CustomPackageTable.Instance.GetCustomPackageDataList(product)?.ConvertAll(slot => slot.CustomPackageRewardID[0]);
        var chosen = CRMProductTable.Instance.GetCRMData(product) is { CRMType: CRMCategory.SelectType } offer ? CRMOptionTable.Instance.GetSelectCRMData(offer.CRMGroup)![0].PackageID : 0;
        void Ask() => ShopService.RequestPurchaseShopProduct(product, (_, _) => done(), chosen, customPackIds: own);
        if (InAppPurchaseTable.Instance.Exists(product))
            Pay(driver, Ask);
        else
            Ask();
    }

    /// <summary>The store asks by itself, and a guest hears first that he is one.</summary>
    static void Pay(Driver driver, Action ask)
    {
        ask();
        driver.Wait(0.5f);
        if (driver.Sees("OK"))
            driver.Press("OK");
        driver.Press("buy");
    }
}
