using Engine;

namespace Desktop;

/// <summary>Where no server is, the player's corner has whatever helps in a break, and uses up none of it.</summary>
sealed class FreeHelp : HttpMessageHandler
{
    public static void Give()
    {
        WebCall.Use(new FreeHelp());
        QuorinsInventory.Instance.Init(new()
        {
            { QuorinsInventory.USER_INVENTORY, [.. ConsumeItemTable.Items.Keys.Select(static id => new InventoryItem { sn = id, id = id, ItemValue = 1 })] },
        });
    }

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken end) =>
        Task.FromResult(new HttpResponseMessage { Content = new ByteArrayContent(WWWUtil.Serialize("""{ "RESULT": 0 }""")) });
}
