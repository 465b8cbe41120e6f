namespace Server;

/// <summary>Lets players change their name or country for money.</summary>
public sealed class NewNames : IFeature
{
    public void AddTo(RequestTable table) => table.On(ZRServiceAddress.url_requestChangeUserProfile, request =>
    {
        var product = ShopTable.Instance.Get(request.Get<int>("PRODUCT_ID"));
        if (product is not { used: true })
            throw new Refusal(ExceptionCodes.SHOP_CANNOT_FIND_ITEM_DATA, "The shop does not sell this");

        // Any product would do otherwise, the cheapest one too.
        var item = GameItemTable.Instance.FindItemByProductId(product.productID) as ConsumeItemData;
        var profile = request.Account.Change<ProfileData>();
        if (request.Has("CHANGE_NAME"))
        {
            request.Require(item?.consumeType == ConsumeType.CHANGE_NAME, "This product changes no name");
            var name = request.Get<string>("CHANGE_NAME");
            Naming.CheckName(request, name);
            Naming.Take(request, name);
        }
        else
        {
            request.Require(item?.consumeType == ConsumeType.CHANGE_NATIONALITY, "This product changes no country");
            var country = Naming.CheckCountry(request, request.Get<string>("CHANGE_COUNTRY"));
            request.Require(country != profile.Country, "The player comes from there");
            profile.Country = country;
        }

        request.Account.Pay(product.priceType, product.priceAmount, product.priceItemId);
    });
}
