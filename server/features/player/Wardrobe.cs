namespace Server.Features.Player;

/// <summary>Lets boxers wear what the player owns.</summary>
public sealed class Wardrobe : IFeature
{
    public void AddTo(RequestTable table) => table.On("GameItem/requestItemEquip", request =>
    {
        var (serial, boxer) = (request.Get<long>("ITEM_SN"), request.Get<int>("CHARACTER_ID"));
        var item = request.Account.Get<Bag>().Items.Find(item => item.sn == serial);
        var costume = CostumeItemTable.Instance.Get(item?.id ?? 0);
        request.Require(item != null && costume != null && item.ExpireDateTime > request.Now, "The player has no such costume");
        request.Require((int)costume!.costumeType == request.Get<int>("COSTUME_TYPE"), "The costume belongs elsewhere");
        request.Require(costume.dependencyID == 0 || costume.dependencyID == boxer, "The costume is made for another face");

        var boxers = request.Account.Change<Boxers>();
        request.Require(boxers.Find(boxer) != null, "The player has no such boxer");
        boxers.Costumes.RemoveAll(slot => slot.Character_id == boxer && slot.costumetype == (byte)costume.costumeType);
        boxers.Costumes.Add(new() { Character_id = boxer, costumetype = (byte)costume.costumeType, itemSn = serial });
        request.Tell("PRESET_EQUIPPED_COSTUMES", boxers.Costumes);
    });
}
