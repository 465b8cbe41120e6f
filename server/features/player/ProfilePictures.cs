namespace Server;

/// <summary>Lets players choose the picture that others see.</summary>
public sealed class ProfilePictures : IFeature
{
    public void AddTo(RequestTable table) => table.On(ZRServiceAddress.url_requestUpdateProfileUrl, request =>
    {
        // Any address would show others whatever somebody likes.
        var url = request.Get<string>("PROFILE_IMG_URL");
        var picture = ProfileItemTable.Items.Values.FirstOrDefault(row => row.ImgUrl == url);
        request.Require(picture != null && (picture.GiveDefault || request.Account.Get<Bag>().Find(picture.itemID) != null), "The player does not have this picture");
        request.Account.Change<ProfileData>().ProfileImageUrl = url;
        request.Account.Did(Deed.ChangePicture);
        request.TellAccount();
    });
}
