namespace Server;

/// <summary>Lets players choose what others see of them: picture, frame, and colours of the name. Pictures can be bought, the rest is won.</summary>
public sealed class ProfilePictures : IFeature
{
    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestUpdateProfileUrl, request =>
        {
            // Any address would show others whatever somebody likes.
            var url = request.Get<string>("PROFILE_IMG_URL");
            var picture = ProfileItemTable.Items.Values.FirstOrDefault(row => row.ImgUrl == url);
            request.Require(picture != null && (picture.GiveDefault || Has(request, picture.itemID)), "The player does not have this picture");
            request.Account.Change<ProfileData>().ProfileImageUrl = url;
            request.Account.Did(Deed.ChangePicture);
        });
        table.On(ZRServiceAddress.url_requestUpdateProfileFrame, request =>
            request.Account.Change<ProfileData>().FrameID = Wished(request, ProfileFrameItemTable.Instance.Exists));
        table.On(ZRServiceAddress.url_requestUpdateProfileNick, request =>
            request.Account.Change<ProfileData>().NickID = Wished(request, ProfileNicknameItemTable.Instance.Exists));
        table.On(ZRServiceAddress.url_requestPurchaseProfile, request =>
        {
            var picture = ProfileItemTable.Instance.GetProfileImageData(request.Int("PROFILE_ID"));
            request.Require(picture is { IsVisible: true, GiveDefault: false, PriceValue: > 0 }, "This picture is not for sale");
            request.Require(!Has(request, picture!.itemID), "The player has this picture already", ExceptionCodes.HAD_ALREADY);
            if (picture.PurchaceType == RewardTypes.REWARD_GOLD)
                request.Pay(picture.PriceValue, CommonLogicFunc.GetCurrencyExchangeDiaCost(picture.PriceValue));
            else
                request.Account.Pay(picture.PurchaceType, picture.PriceValue);
            request.Tell("PURCHASE_ITEM_INFO", request.Account.Give(new RewardItem(RewardTypes.REWARD_ITEM, picture.itemID, 1), request.Now));
        });
    }

    /// <summary>0 takes off what the player shows.</summary>
    static int Wished(Request request, Func<int, bool> isOfKind)
    {
        var id = request.Int("ID");
        request.Require(id == 0 || isOfKind(id) && Has(request, id), "The player does not have this");
        return id;
    }

    static bool Has(Request request, int item) => request.Account.Get<Bag>().Count(item) > 0;
}
