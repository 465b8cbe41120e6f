namespace Game.Features.Boxers;

/// <summary>Clothes that are worth more together.</summary>
public sealed class CostumeCollectionManager : MonoSingleton<CostumeCollectionManager>
{
    public static readonly IntentKey<bool> COSTUME_COLLECTION_ON = new();

    public bool isOn { get; private set; }

    public override void Init(Intent it)
    {
        isOn = it.Get(COSTUME_COLLECTION_ON);
    }
}
