using Engine;
using Velmora.UI;

namespace Desktop;

/// <summary>Sets the price on the button beside it.</summary>
public sealed class SamplePrice : SceneComponent
{
    public string money = "";
    public int amount;
    public bool isSoldOut;

    protected override void Started()
    {
        StageTables.Need();
        sceneObject.Get<UIPriceItem>()!.SetPrice(money, amount, isSoldOut);
    }
}
