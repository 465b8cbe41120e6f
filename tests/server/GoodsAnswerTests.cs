using static Server.Tests.PassTables;
using static Server.Tests.TestTables;

namespace Server.Tests;

/// <summary>What the shop, passes, boxes and clothes tell a player, and what is kept of him: the files in tests/server/answers/goods say it line by line. See <see cref="AnswerNotes"/>.</summary>
public sealed class GoodsAnswerTests : AnswerTests
{
    static readonly HashSet<string> _records =
    [
        nameof(Boxers), nameof(CostumeLevels), nameof(CostumeSetLevels), nameof(DrawRuns), nameof(Mastered), nameof(MissionPassRun), nameof(PlayerTimeBox),
        nameof(SeasonPassRuns), nameof(ShopRotationInfoData), nameof(ShopVisits), nameof(StepClaims), nameof(WatchedFilms), nameof(Possessions),
    ];

    static readonly Dictionary<string, Action<GoodsAnswerTests>> _kinds = new()
    {
        ["shop"] = test =>
        {
            test.Ask("Shop/RequestShopProductList");
            test.Ask("Gameitem/PurchaseGameshopProduct", ("PRODUCT_ID", Drink));
            test.Ask("Gameitem/ConsumeGameitem", ("ITEM_SN", test.SerialOf(DrinkItem)), ("CONSUME_COUNT", 1));
            test.Ask("Gameitem/ExchangeGoldByCash", ("EXCHANGE_GOLD", 1000));
            test.Ask("Shop/RequestPurchaseShopProduct", ("PRODUCT_ID", Gold), ("PRODUCT_COUNT", 2));
            test.Ask("Shop/RequestPurchaseShopProduct", ("PRODUCT_ID", Once));
            test.Ask("Shop/RequestPurchaseShopProduct", ("PRODUCT_ID", Today));
            test.Ask("Shop/RequestPurchaseRotationShopProductSlot", ("SLOT", 1));
            test.Ask("Shop/RequestRefreshRotationShopProductList", ("AD_ID", ShelfFilm));
            test.Ask("Shop/RequestRefreshRotationShopProductList");
            test.Ask("Gachapon/DownloadGachaInfoByIdx", ("IDX_LIST", new[] { 1 }));
            test.Ask("Gachapon/BuyGachaItem", ("GACHAITEM_IDX", 1), ("GACHA_SALE_IDX", 1));
            test._server.Change(account => account.Give(new(RewardTypes.REWARD_ITEM, PlasterItem, 3), account.Now));
            test.Ask("Gachapon/UserTicketHoldings");
            test.Ask("Gachapon/BuyGachaItem", ("GACHAITEM_IDX", 1), ("GACHA_SALE_IDX", 2));
        },
        ["passes"] = test =>
        {
            test._server.Now = new(Calendar.Of(SeasonKind.SeasonPass, 7).Start.AddHours(1), TimeSpan.Zero);
            test._server.Login();
            test._server.Send("Game/requestGameData");
            test._server.Change(account =>
            {
                account.Change<MissionPassRun>().Missions.ForEach(mission => mission.value = 3);
                account.Change<MissionPassRun>().Pass.exp = 200;
                account.Change<SeasonPassRuns>().Runs[^1].Points = 1;
            });
            var (pass, season) = (test._server.Account.Get<MissionPassRun>().PassId, test._server.Account.Get<SeasonPassRuns>().Runs[^1].PassId);
            test.Ask("MissionPass/RequestMissionPassGameInfo");
            test.Ask("MissionPass/RequestMissionPassMissionInfo");
            test.Ask("MissionPass/RequestMissionPassExpReward", ("MISSIONPASS_MISSION_ID", TwoMatches), ("MISSIONPASS_MISSION_GROUP_ID", 10 * pass + 1), ("SEASONMISSION_PASS_ID", pass));
            test.Ask("MissionPass/RequestMissionPassreward", ("SEASONPASSID", pass), ("REWARDLEVEL", 2), ("FREE", true));
            test.Ask("SeasonPass/RequestReceiveSeasonPassReward", ("PASS_ID", season), ("REWARD_PASS_LEVEL", 1), ("IS_FREE_REWARD", true));
            test.Ask("Shop/RequestPurchaseShopProduct", ("PRODUCT_ID", StepTicket));
            test.Ask("SeasonPass/RequestReceiveStepSeasonPassReward", ("PASS_UID", StepPass), ("PASS_STEP", 1), ("REWARD_PASS_LEVEL", 1), ("REWARD_TYPE", 3));
        },
        ["boxes"] = test =>
        {
            test._server.Change(account =>
            {
                for (var place = 1; place <= 3; place++)
                    account.Change<PlayerTimeBox>().Put(place, Box, TimeBoxSlotState.Idle, default);
                account.Change<ProfileData>().Level = NewPlayers.Until;
            });
            test.Ask("TimeBox/RequestTimeBoxStart", ("STARTBOX_INDEX", 2));
            test.Ask("TimeBox/RequestTimeBoxOpen", ("OPENBOX_INDEX", 2), ("OPENBOX_STATE", (int)TimeBoxSlotState.Progress));
        },
        ["clothes"] = test =>
        {
            test.Ask("Gameitem/PurchaseGameshopProduct", ("PRODUCT_ID", Hat));
            test.Ask("GameItem/requestItemEquip", ("ITEM_SN", test.SerialOf(HatItem)), ("COSTUME_TYPE", (int)CostumeType.ACC), ("CHARACTER_ID", Face));
            test.Ask("CostumeCollection/RequestCostumeCollectionListLvUp", ("LIST_ID", Hats));
            test.Ask("CostumeCollection/RequestCostumeCollectionLvUpdate");
            test.Ask("CostumeCollection/RequestCostumeCollectionInfo");
            test.Ask("CostumeSet/CashLevelUpCostumeSet", ("SET_ID", Outfit), ("LEVEL", 1));
            test.Ask("Character/RequestMasterySet", ("MASTERY_ID", Mastery), ("SKIP", true));
            test.Ask("Character/RequestMasteryEquip", ("MASTERY_ID", Mastery), ("PRICE_IS_CASH", false));
        },
    };

    static IEnumerable<string> Kinds => _kinds.Keys;

    [Test]
    public void APlayerHearsAndKeepsWhatHeBought([ValueSource(nameof(Kinds))] string kind) => Play($"goods/{kind}", _records.Contains, () => _kinds[kind](this));

    [Test]
    public void ANewStartTellsTheSame([ValueSource(nameof(Kinds))] string kind) => PlayStartingAnew(() => _kinds[kind](this));

    [SetUp]
    public void BeRich()
    {
        _server.Send("Game/requestGameData");
        _server.Change(account => account.Give(RewardTypes.REWARD_CASH, 1000));
    }

    long SerialOf(int item) => _server.Account.Get<Bag>().Find(item)!.sn;
}
