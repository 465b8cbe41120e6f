namespace Game.Fight.Boxer;

/// <summary>A mega punch that its boxer can't use at present.</summary>
public readonly record struct MegaPunchDenial(Character? boxer, bool isDenied);

/// <summary>A number that appears over a boxer.</summary>
public readonly record struct ShownDamage(Character boxer, int damage, AttackFlag flag, SkillAbilityType ability);

/// <summary>Tells the panel of the round what happens. Without one nobody hears.</summary>
static class BoxerHud
{
    /// <summary>Rounds begin: their panel comes, unless it shows already.</summary>
    public static void Open()
    {
        if (UIPanelManager.available && UIPanelManager.instance.current.OrNull()?.panelName != RoundSystem.UIPanelName)
            UIPanelManager.instance.BringInPanel(RoundSystem.UIPanelName);
    }

    public static void Tell(string message, object? parameter = null)
    {
        if (UIPanelManager.available)
            UIPanelManager.instance.BroadcastToPanel(RoundSystem.UIPanelName, message, parameter);
    }

    public static void DenyMegaPunch(Character? boxer, bool isDenied) => Tell("OnMegaPunchDenied", new MegaPunchDenial(boxer, isDenied));

    public static void ShowDamage(Character boxer, int damage, AttackFlag flag, SkillAbilityType ability) =>
        Tell("OnDamageShown", new ShownDamage(boxer, damage, flag, ability));
}
