namespace Game.Features.Houses;

/// <summary>The houses of the player.</summary>
public sealed class SuperRichManager : NormalSingleton<SuperRichManager>
{
    /// <summary>The house being bought.</summary>
    public SuperRichSlot? purchaseSuperRich { get; set; }

    /// <summary>The scene of the house that the player lives in, or an empty name.</summary>
    public string GetCurEquipHouseScene() => "";

    public string GetHouseScene(SuperRichSlot? slot) => "";

    public void Init(Intent it)
    {
    }
}
