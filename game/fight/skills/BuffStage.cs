namespace Game.Fight.Skills;

/// <summary>Where buffs are seen: icons, numbers, effects, scenes. Nothing here decides anything, and without a window it does nothing.</summary>
static class BuffStage
{
    public static void AddIcon(BuffObject buff) => BoxerHud.Tell("OnAddBuff", buff);

    public static void RemoveIcon(BuffObject buff) => BoxerHud.Tell("OnRemoveBuff", buff);

    /// <summary>Icons of a boxer who fights again.</summary>
    public static void Activate() => BoxerHud.Tell("OnActiveBuff", true);

    public static void RefreshMegaPunchButton() => BoxerHud.Tell("SetMegaPunchButton");

    /// <summary>Clips and effects that a buff changed go on where a scene between the punches held them.</summary>
    public static void ResumeScreens()
    {
        if (UIPanelManager.available)
            UIPanelManager.instance.BroadcastToAll("OnResumeForCutscene");
    }

    /// <summary>The scene with which a buff begins, unless the round is nearly over.</summary>
    public static void PlaySequence(BaseBuff buff)
    {
    }

    /// <summary>The number that a boxer's pain is worth.</summary>
    public static void ShowDamage(Character boxer, float damage, AttackFlag flag, SkillAbilityType ability)
    {
    }

    public static void FlashArmor(Character boxer, Constants look, Action onRestored) => onRestored();

    public static void PlayEffect(Character boxer, string name)
    {
        BoxerEffects.Spawn(name, boxer.transform);
        BoxerRecords.Add(NewReplayEventType.PlayEffectOnCharacter, boxer, name);
    }
}
