/*
 * Plays a fixed course of requests against the server and prints what the client then holds. A new
 * player logs in as a guest, makes a boxer and buys an item; a returning one only logs in and
 * loads. Each request goes through ConsoleClient.Get, which waits for the answer and throws if it
 * failed, so a step runs only after the one before it succeeded. LoadPlayer fills the shared
 * inventory and account data that Print reads, so it must come first.
 */
namespace LoginTool;

/// <summary>What a new player does first, and what must be there when they come back.</summary>
static class FirstMinutes
{
    public static void Play(ConsoleClient client, bool isAgain)
    {
        if (isAgain)
        {
            client.Get("Login with the kept token", GameService.Login);
            LoadPlayer(client);
        }
        else
        {
            client.Get("Login as a new guest", done => GameService.Login(PlatformType.GUEST, done));
            LoadPlayer(client);
            CreateBoxer(client);
            // The boxer was made after the first load, so the data is fetched again before Print
            // and Buy work with it.
            LoadPlayer(client);
            Print();
            Buy(client);
        }

        Print();
    }

    static void LoadPlayer(ConsoleClient client)
    {
        // One answer fills both the inventory and the account data, which keeps the two in step.
        var it = client.Get<Intent>("Game data", done => GameService.LoadGameData(0, null, (result, it) => done(result, it)));
        QuorinsInventory.Instance.Init(it);
        AccountDataManager.instance.Init(it);
    }

    static void CreateBoxer(ConsoleClient client)
    {
        var name = client.Get<string>("A free name", CharacterService.RequestRecommentNickname);
        var face = CharacterCustomizeTable.Instance.GetItem(CostumeType.FACE)![0].itemId;
        // This callback brings only a result, so the face is handed on as the answer to fit Get;
        // nobody reads it.
        client.Get<int>("New boxer", done =>
            CharacterService.RequestCreateCharacter(name, "Ready!", QuorinsNative.GetCountryCode(), new() { id = face }, 0, result => done(result, face)));
    }

    static void Buy(ConsoleClient client)
    {
        client.Get<List<GameShopProduct>?>("Products", done => GameItemService.RequestDownloadGameshopProduct(0, done));
        // Takes the first row priced in gold. Without one, First throws an
        // InvalidOperationException, which ends the run with code 1.
        var product = ShopItemTable.Items.Values.First(row => row.priceType == RewardTypes.REWARD_GOLD);
        client.Get<InventoryItem?>($"Buy {Name(product.itemID)} for {product.priceAmount} gold", done =>
            QuorinsGameShop.Instance.PurchaseGameShopProduct(product.productID, (result, item, _, _) => done(result, item)));
    }

    /// <summary>
    /// Asks the server nothing. After Buy there is no new load, so it shows what the purchase left
    /// in the client.
    /// </summary>
    static void Print()
    {
        var player = AccountDataManager.UserData!;
        var consumables = QuorinsInventory.GetItems(GameItemCategory.CONSUME)!.OfType<InventoryItem>();
        var clothes = player.MainCharacterData?.EquippedCostumeDict.Count;
        var power = UIStatsPopup.GetUITotalValue(player.StatSystem, player.MainCharacterID);
        Console.WriteLine($"""

              {player.Name} from {player.Country}, member {player.MemberIDX}, level {player.Level}
              boxer  {Text($"Common_FACE_Name_{player.MainCharacterID}")} with {clothes} pieces of clothing, battle point {power}
              money  {AccountDataManager.WealthData!.money} gold, {AccountDataManager.WealthData.totalCash} diamonds
              items  {string.Join(", ", consumables.Select(item => $"{item.ItemValue} {Name(item.id)}").DefaultIfEmpty("none"))}

            """);
    }

    static string Name(int itemId) => Text(GameItemTable.Instance.GetItemData(itemId)?.nameID ?? "");

    static string Text(string id) => StringTable.Instance.GetItem(id);
}
