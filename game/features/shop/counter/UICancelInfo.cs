namespace Game.Features.Shop.Counter;

/// <summary>How a purchase is taken back. The law of the game's own country wants it beside the goods, and other players don't see it.</summary>
public sealed class UICancelInfo : SceneComponent
{
    /// <summary>The second one is only for who reads the country's language.</summary>
    public SceneObject[] hideObjects = [];

    public void OnDetailButtonClick() => ZyvKitClient.OpenWithdraw();

    protected override void Created()
    {
        foreach (var (place, one) in hideObjects.Index())
            one.active = QuorinsNative.IsDomestic() && (place != 1 || StringTable.Language == LangId.ko_KR);
    }
}
