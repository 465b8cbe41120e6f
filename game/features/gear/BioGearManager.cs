namespace Game.Features.Gear;

/// <summary>The player's chips for gloves.</summary>
public sealed class BioGearManager : MonoSingleton<BioGearManager>
{
    public static readonly IntentKey<List<BioInfo>> BIO_INFO_LIST = new();

    public List<BioInfo> bioGears { get; private set; } = [];

    public override void Init(Intent it)
    {
        Refresh(it.Get(BIO_INFO_LIST) ?? []);
        BioGearCollectionManager.instance.SetCurrentBioChipLevelInfo();
    }

    /// <summary>An answer that brings none changes nothing.</summary>
    public void Refresh(List<BioInfo>? list)
    {
        if (list == null)
            return;

        bioGears = list;
        AccountDataManager.UserData?.RefreshBioGearEquipInfo(list);
        BioGearCollectionManager.instance.SetCurrentCollectionLevel();
        BioGearCollectionManager.instance.ApplyAllCharacterBioGearCollectionAbility();
    }

    /// <summary>All levels that the player has trained chips to.</summary>
    public int GetActivatedBioGearTotalLevel() => bioGears.Sum(gear => gear.item_level);

    public BioInfo? GetBioGearInfo(int id) => bioGears.Find(gear => gear.item_id == id);
}
