namespace Server;

/// <summary>Who wears what: all gear of two boxers swapped at once, and the power of sets that the player owns.</summary>
public sealed class GearRack : IFeature
{
    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestGears, request => request.Tell("MY_GEARS", request.Account.Get<Bag>().Gear));
        table.On(ZRServiceAddress.url_requestChangeCharacterGear, Swap);
        table.On(ZRServiceAddress.url_requestSelectOmegaSet, SelectOmega);
        table.On(ZRServiceAddress.url_requestLogChangeGlove, _ => { });
    }

    public void AddGameData(Request request)
    {
        TellGloveCost(request);
        LiftSets(request);
    }

    public void AddChanges(Request request)
    {
        if (request.Account.HasChanged<Bag>() || request.Account.HasChanged<ProfileData>())
            TellGloveCost(request);
        if (request.Account.HasChanged<Bag>() && LiftSets(request))
            request.Tell("PRESET_CHARACTER_INFO", request.Account.Get<Boxers>().Presets);
    }

    /// <summary>A set grows with the best gloves that the player has had of it, also while a boxer has it on.</summary>
    static bool LiftSets(Request request)
    {
        var grown = request.Account.Get<Boxers>().Presets.Exists(IsBehind);
        if (grown)
            foreach (var boxer in request.Account.Change<Boxers>().Presets.FindAll(IsBehind))
                boxer.omega_rarity = RarityOf(request.Account, boxer.omega_set_id);
        return grown;

        bool IsBehind(PresetChacterInfo boxer) => boxer.omega_set_id > 0 && boxer.omega_rarity < RarityOf(request.Account, boxer.omega_set_id);
    }

    /// <summary>What a set can do ends with legendary gloves.</summary>
    static byte RarityOf(Account account, int set) =>
        (byte)Math.Min(OmegaLaboratoryTable.Instance.GetInventoryGearSetRarity(account.Get<Bag>().EverOwned, set), (int)Rarity.Legendary);

    /// <summary>A boxer carries as many gloves as he has places for, of the best grade that the player has ever had, and legendary ones in any case.</summary>
    static void TellGloveCost(Request request)
    {
        var best = request.Account.Get<Bag>().EverOwned.Select(item => GearItemTable.Instance.Get(item) is { gearItemType: GearItemType.GLOVE } glove ? glove.Weight : 0)
            .Append((int)Rarity.Legendary).Max();
        var places = GearPlaces.All.Count(place => place <= GearSlotType.GLOVE_SLOT3 && GearPlaces.OpensAt(place) <= request.Account.Get<ProfileData>().Level);
        var most = places * best;
        if (request.Account.Get<ProfileData>().GloveCost == most)
            return;

        request.Account.Change<ProfileData>().GloveCost = most;

        // The request itself may have changed nothing else of the profile: then nobody else tells it.
        request.TellAccount();
    }

    static void Swap(Request request)
    {
        var (one, other) = (request.Int("MAIN_CHARACTER_ID"), request.Int("TARGET_CHARACTER_ID"));
        var boxers = request.Account.Change<Boxers>();
        request.Require(one != other && boxers.Find(one) != null && boxers.Find(other) != null, "The player has no such boxers");
        foreach (var slot in boxers.GearSlots.Where(slot => slot.Character_id == one || slot.Character_id == other))
            slot.Character_id = slot.Character_id == one ? other : one;
        foreach (var chip in request.Account.Change<BioGears>().Owned.Where(chip => chip.equip_character_id == one || chip.equip_character_id == other))
        {
            var wearer = chip.equip_character_id == one ? other : one;
            chip.equip_character_id = BioGearTable.Instance.GetBioGear(chip.item_id)?.Suits(wearer) == true ? wearer : 0;
        }

        (var a, var b) = (boxers.Find(one)!, boxers.Find(other)!);
        (a.omega_set_id, a.omega_rarity, b.omega_set_id, b.omega_rarity) = (b.omega_set_id, b.omega_rarity, a.omega_set_id, a.omega_rarity);
        request.Tell("PRESET_CHARACTER_INFO", boxers.Presets);
        request.Tell("EQUIPPED_GEAR_SLOT", boxers.GearSlots);
    }

    /// <summary>A set counts by all that the player ever had of it.</summary>
    static void SelectOmega(Request request)
    {
        var boxer = request.Account.Change<Boxers>().Find(request.Int("CHARACTER_ID"));
        request.Require(boxer != null, "The player has no such boxer");
        var set = request.Int("SET_ID");
        var rarity = request.Get<bool>("EQUIP") ? RarityOf(request.Account, set) : (byte)0;
        request.Require(!request.Get<bool>("EQUIP") || OmegaLaboratoryTable.Instance.GetOmegaSetEffect(set, rarity) > 0, "The set is not complete");
        (boxer!.omega_set_id, boxer.omega_rarity) = rarity > 0 ? (set, rarity) : (0, (byte)0);
        request.Tell("PRESET_CHARACTER_INFO", request.Account.Get<Boxers>().Presets);
    }
}
