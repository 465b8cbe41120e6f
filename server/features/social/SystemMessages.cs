namespace Server;

/// <summary>News for everybody, and the luck of some.</summary>
public sealed class SystemMessages : IFeature
{
    /// <summary>Ids of texts that the game has in all languages.</summary>
    static readonly string[] News = ["Message_News_Arcade", "Message_News_Boxes", "Message_News_Greeting", "Message_News_Coupon"];

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestSystemMessageList, request =>
        {
            request.Tell("SYSTEM_MSG_LIST", new SystemMessagePackage
            {
                MessageKey = "News",
                MessageList = [.. News.Select(id => new SysMessage { Message = id, startDate = request.Now.Date, endDate = request.Now.Date.AddDays(1) })],
            });
            request.Tell("GAME_MSG_LIST", request.Server.News.Latest(request.People, request.Now));
        });
        table.On(ZRServiceAddress.url_requestGameMessageList, _ => { });
        table.On(ZRServiceAddress.url_requestMessageList, _ => { });
    }
}
