using System.Globalization;

namespace Server;

/// <summary>Names players and gives them their first boxer.</summary>
public sealed class FirstBoxer : IFeature
{
    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestRecommendNickname, request => request.Tell("NICKNAME", Naming.Propose(request)));
        table.On(ZRServiceAddress.url_requestValidateNickname, request => Naming.CheckName(request, request.Get<string>("USER_NAME")));
        table.On(ZRServiceAddress.url_requestCreateCharacter, Create);
    }

    public void AddGameData(Request request)
    {
        request.Account.ShareSkillPoints();
        var boxers = request.Account.Get<Boxers>();
        GiveNothing(request);
        var bag = request.Account.Get<Bag>();

        request.Tell("USER_INVENTORY", bag.Items);
        request.Tell("GEAR_LIST", bag.Gear);
        request.Tell("PURCHASED_GEARS", bag.EverOwned
            .Select(id => new ExperienceData { ExperienceType = ExperienceData.ItemOwned, ExperienceSubType = id }).ToList());
        request.Tell("TRAINING_DATA", request.Account.Get<StatData>());
        request.Tell("PRESET_CHARACTER_INFO", boxers.Presets);
        request.Tell("PRESET_EQUIPPED_COSTUMES", boxers.Costumes);
        request.Tell("PRESET_EQUIPPED_MOTIONS", boxers.Motions);
        request.Tell("EQUIPPED_GEAR_SLOT", boxers.GearSlots);
        request.Tell("SKILL_DATA", boxers.Skills);
        request.Tell("PURCHASED_SKILLS", boxers.Skills);
        request.Tell("SKILL_SLOTS", boxers.SkillSlots);
        request.Tell("CHARACTER_STAT_LIST", boxers.Stats);

        // The older keys tell the same of the main boxer only.
        var main = boxers.Main?.Character_id ?? 0;
        request.Tell("CHARACTER_STAT", boxers.Stats.GetValueOrDefault(main, []));
        request.Tell("EQUIPPED_COSTUMES", bag.Items.FindAll(item =>
            boxers.Costumes.Exists(slot => slot.Character_id == main && slot.itemSn == item.sn)));
        request.Tell("EQUIPPED_GLOVE", bag.Gear.Find(gear =>
            boxers.GearSlots.Exists(slot => slot is { MainSlot: true } && slot.Character_id == main && slot.GloveSn == gear.sn))
            ?? bag.Gear.FirstOrDefault() ?? new GearItem());
    }

    /// <summary>A shaved head or chin, and no belt: nobody has to win what isn't there.</summary>
    static void GiveNothing(Request request)
    {
        foreach (var costume in CostumeItemTable.Items.Values.Where(row => row is { partsName: "", IsActive: true } && request.Account.Get<Bag>().Count(row.itemID) == 0))
            request.Account.Change<Bag>().Add(costume.itemID, 1, request.Now);
    }

    /// <summary>Skin and hair of the first boxer are as the player wants them.</summary>
    static void Paint(Account account, CostumeType part, int color)
    {
        var worn = account.Get<Boxers>().Costumes.Find(slot => slot.costumetype == (byte)part);
        account.Change<Bag>().Items.Find(item => item.sn == worn?.itemSn)?.ColorIdx = color;
    }

    static void Create(Request request)
    {
        var account = request.Account;
        request.Require(account.Get<Boxers>().Presets.Count == 0, "The player has a boxer already");

        var name = request.Get<string>("NAME");
        Naming.CheckName(request, name);
        var country = Naming.CheckCountry(request, request.Get("COUNTRY", ""));
        var greeting = request.Text("REPLY", Profile.LongestGreeting);

        var (face, skin) = request.Get<InventoryItem>("FACE") is var chosen ? (chosen.id, chosen.ColorIdx) : default;
        var hair = request.Get("HAIR_COLOR", 0);
        request.Require(CharacterCustomizeTable.Instance.GetItem(CostumeType.FACE)?.Exists(choice => choice.itemId == face) == true,
            "Nobody has this face");
        request.Require((skin == 0 || CharacterCustomizeTable.Instance.GetColor(CostumeType.FACE, skin) != null)
            && (hair == 0 || CharacterCustomizeTable.Instance.GetColor(CostumeType.HAIR, hair) != null), "There is no such colour");

        Naming.Take(request, name);
        var profile = account.Change<ProfileData>();
        (profile.Country, profile.IntroMessage) = (country, greeting);
        account.AddBoxer(face, request.Now);
        Paint(account, CostumeType.FACE, skin);
        Paint(account, CostumeType.HAIR, hair);
        MailBox.Welcome(account);
        Friends.Welcome(request);
        Invitations.Begin(request, long.TryParse(request.Get("RECOMMEND_USER_IDX", ""), CultureInfo.InvariantCulture, out var inviter) ? inviter : 0);
    }
}
