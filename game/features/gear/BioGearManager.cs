namespace Game.Features.Gear;

/// <summary>Bio gear of the player.</summary>
public sealed class BioGearManager : MonoSingleton<BioGearManager>
{
    public List<BioInfo> bioGears { get; private set; } = [];

    public override void Init(Intent it)
    {
        bioGears = it.GetValue<List<BioInfo>>("BIO_INFO_LIST") ?? [];
    }

    /// <summary>An answer that brings none changes nothing.</summary>
    public void Refresh(List<BioInfo>? list)
    {
        if (list == null)
            return;

        bioGears = list;
        AccountDataManager.UserData?.RefreshBioGearEquipInfo(list);
    }

    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}
