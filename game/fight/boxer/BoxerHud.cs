namespace Game.Fight.Boxer;

/// <summary>Tells the panel of the round what happens. Without one nobody hears.</summary>
static class BoxerHud
{
    /// <summary>Rounds begin: their panel comes, unless it shows already.</summary>
    public static void Open()
    {
        if (UIPanelManager.available && UIPanelManager.instance.current.OrNull()?.panelName != RoundSystem.UIPanelName)
            UIPanelManager.instance.BringInPanel(RoundSystem.UIPanelName);
    }

    public static void Tell(Action<IRoundHud> call)
    {
        if (UIPanelManager.available)
            UIPanelManager.instance.FindPanel(RoundSystem.UIPanelName)?.sceneObject.Deliver(call);
    }

    public static void DenyMegaPunch(Character? boxer, bool isDenied)
    {
        if (boxer != null)
            Tell(hud => hud.DenyMegaPunch(boxer, isDenied));
    }

    public static void ShowDamage(Character boxer, int damage, AttackFlag flag, SkillAbilityType ability) =>
        Tell(hud => hud.ShowDamageLabel(GameManager.IsPlayer(boxer), damage, flag, ability));
}
