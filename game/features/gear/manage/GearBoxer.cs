namespace Game.Features.Gear.Manage;

/// <summary>The boxer whose gear the player looks at. It stays the same on all screens about gear, until he looks at another or comes to the lobby.</summary>
public static class GearBoxer
{
    static readonly OfPlayer<int> _chosen = new(0);
    static readonly OfPlayer<long> _piece = new(0);

    public static int Id => AccountDataManager.UserData is not { } player ? 0 : player.GetCharacterData(_chosen.Value) != null ? _chosen.Value : player.MainCharacterID;

    public static BaseCharacterData? Data => AccountDataManager.UserData?.GetCharacterData(Id);

    static List<int> All => [.. AccountDataManager.UserData?.CharacterDataDict.Keys.Order() ?? Enumerable.Empty<int>()];

    public static (int place, int of) Place => (All.IndexOf(Id) + 1, All.Count);

    /// <summary>Serial number of the piece that the player looked at last: he finds it again when he comes back.</summary>
    public static long Piece
    {
        get => _piece.Value;
        set => _piece.Value = value;
    }

    /// <param name="boxer">0 stays with the one before.</param>
    public static void Look(int boxer = 0)
    {
        if (boxer > 0)
            _chosen.Value = boxer;
        AccountDataManager.InitViewCharacter(Id);
    }

    /// <summary>The leader counts again, whoever that is: what the lobby and the coach advise is about him.</summary>
    public static void Forget() => _chosen.Value = 0;

    /// <summary>His gloves are a whole set, which has a look of its own.</summary>
    public static bool HasSet => GearSetTable.Instance.GetGearSet(GameItemManager.GetEquipGears(Id), Id) != null;

    /// <summary>He wears a piece for good, in place of what he had there. The player sees it on him, and hears how much stronger that makes him.</summary>
    public static void PutOn(GearItem gear, GearSlotType place, Action<QuorinsResult> done)
    {
        var (boxer, before, power, hadSet) = (Id, Data?.GetEquippedGearItem(place), GearPower.Of(Id), HasSet);
        GameItemManager.instance.RequestEquipGearSlot(boxer, place, gear.sn, (result, _) =>
        {
            done(result);
            if (!result.isSuccess)
                return;

            if (hadSet || !HasSet)
                TryOn(gear);
            GearPower.Tell(boxer, power);
            if (before != null && gear.GearType == GearItemType.GLOVE)
                GameItemService.RequestEquipGloveLog(before, gear);
        });
    }

    /// <param name="wearer">Not always the boxer whom the player looks at.</param>
    public static void TakeOff(GearItem gear, int wearer, Action<QuorinsResult> done)
    {
        if (AccountDataManager.UserData?.GetCharacterData(wearer)?.GetEquippedGearSlotFromSn(gear.sn) is { } slot)
            GameItemManager.instance.RequestReleaseGloveSlot(wearer, (GearSlotType)slot.SlotIdx, (result, _) => done(result));
    }

    /// <summary>Has gloves on to show them, and them alone: a whole set would cover them. Guards don't show: then he keeps what he has on.</summary>
    public static void TryOn(GearItem? gear)
    {
        if (gear?.GearType == GearItemType.GLOVE)
            new CharacterApplyDataBuilder().SetPlayerData(Data).SetGearItems([gear], null).SetCostumeGlove(0).Build(GameManager.player);
    }
}
