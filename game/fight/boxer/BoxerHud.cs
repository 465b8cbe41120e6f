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

    public static void Tell(Action<IRoundHud> call) => Tell<IRoundHud>(call);

    /// <summary>What only the panel of some kinds of match hears.</summary>
    public static void Tell<T>(Action<T> call) where T : class
    {
        if (UIPanelManager.available)
            UIPanelManager.instance.FindPanel(RoundSystem.UIPanelName)?.sceneObject.Deliver(call);
    }

    /// <summary>Lessons have a panel of their own.</summary>
    public static void TellOfBuffs(Action<IBuffHud> call)
    {
        if (GameManager.IsTrainingStage && UIPanelManager.available)
            UIPanelManager.instance.TellCurrent(call);
        else
            Tell(call);
    }

    public static void DenyMegaPunch(Character? boxer, bool isDenied)
    {
        if (boxer != null)
            Tell(hud => hud.DenyMegaPunch(boxer, isDenied));
    }

    public static void ShowDamage(Character boxer, int damage, AttackFlag flag, SkillAbilityType ability) =>
        Tell(hud => hud.ShowDamageLabel(GameManager.IsPlayer(boxer), damage, flag, ability));

    /// <summary>A line that the player reads at a glance.</summary>
    /// <param name="lifeTime">Seconds.</param>
    public static void WriteSystemMessage(string msg, float lifeTime, float scale) =>
        Tell(hud => hud.WriteSystemMessage(new SystemMessage(msg, lifeTime, scale)));

    /// <summary>Letters that fly over the round panel.</summary>
    public static void ShowPanelEffect(eEffectName effect)
    {
        if (UIPanelManager.available)
            UIPanelManager.instance.ShowEffect(effect, RoundSystem.UIPanelName);
    }

    /// <summary>A short hint for the player, with another one when he is out of breath.</summary>
    public static void Advise(string textId, Character tired, string tiredId = "InGameRound_FeedbackGuide_LowStamina_Weaving", float seconds = 1) =>
        AdviseText(StringTable.Instance.GetItem(textId), tired, tiredId, seconds: seconds);

    /// <summary>Only for as long as he can.</summary>
    public static void AdviseToStrikeBack(Character evader) => Advise("InGameRound_FeedbackGuide_Atknow", evader, seconds: 0.5f);

    /// <param name="isRemark">It says what the player knows, so it must not push away what helps him.</param>
    public static void AdviseText(string? text, Character tired, string tiredId, bool isRemark = false, float seconds = 1)
    {
        if (!string.IsNullOrEmpty(text) && !GameManager.practiceMode)
            Tell(hud => hud.WriteSystemMessage(new SystemMessage(tired.lowStamina ? $"{text}\n{StringTable.Instance.GetItem(tiredId)}" : text, seconds, 1, isRemark && !tired.lowStamina)));
    }
}
