namespace Server;

/// <summary>News for everybody, and the luck of some.</summary>
public sealed class SystemMessages : IFeature
{
    /// <summary>Ids of texts that the game has in all languages. A coupon is no news any more to whoever has used it.</summary>
    static readonly (string Text, string Coupon)[] News =
        [("Message_News_Coupon", Coupons.ForEverybody), ("Message_News_Arcade", ""), ("Message_News_Boxes", ""), ("Message_News_Greeting", "")];

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestSystemMessageList, request =>
        {
            var used = request.Account.Get<UsedCoupons>().Codes;
            request.Tell("SYSTEM_MSG_LIST", new SystemMessagePackage
            {
                MessageKey = "News",
                MessageList = [.. News.Where(news => !used.Contains(news.Coupon)).Select(news => new SysMessage
                {
                    Message = news.Text, Coupon = news.Coupon, startDate = request.Now.Date, endDate = request.Now.Date.AddDays(1),
                })],
            });
            request.Tell("GAME_MSG_LIST", request.Server.News.Latest(request.People, request.Now));
        });
        table.On(ZRServiceAddress.url_requestGameMessageList, _ => { });
        table.On(ZRServiceAddress.url_requestMessageList, _ => { });
    }
}
