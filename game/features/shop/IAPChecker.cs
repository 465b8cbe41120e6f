namespace Game.Features.Shop;

/// <summary>Whether the steps of a purchase are reported.</summary>
public static class IAPChecker
{
    public static bool isOn { get; private set; }

    public static void Init(Intent it) => isOn = it.GetValue<bool>("BILL_CONSUME_ON");
}
