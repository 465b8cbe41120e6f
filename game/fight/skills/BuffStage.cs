namespace Game.Fight.Skills;

/// <summary>Where buffs are seen: icons, numbers, effects, scenes. Nothing here decides anything, and without a window it does nothing.</summary>
static class BuffStage
{
    public static void AddIcon(BuffObject buff) => BoxerHud.TellOfBuffs(hud => hud.OnAddBuff(buff));

    public static void RemoveIcon(BuffObject buff) => BoxerHud.TellOfBuffs(hud => hud.OnRemoveBuff(buff));

    /// <summary>Icons of a boxer who fights again.</summary>
    public static void Activate() => BoxerHud.Tell(hud => hud.OnActiveBuff(true));

    public static void RefreshMegaPunchButton() => BoxerHud.Tell(hud => hud.SetMegaPunchButton());

    /// <summary>Icons that a scene between the punches hid show again.</summary>
    public static void ResumeScreens() => Activate();

    /// <summary>The scene with which a buff begins, unless the round is nearly over.</summary>
    public static void PlaySequence(BaseBuff buff)
    {
        var row = buff.buffItemData;
        if (XmlUtil.IsValidString(row.SequenceName) && SequenceManager.available && buff.Opponent is { } opponent
            && (!GameManager.rounding || GameTime.leftRoundTime > row.DelaySequenceTime))
            SequenceManager.instance.Play(row.SequenceName, buff.target, opponent, null);
    }

    /// <summary>Lets the boxer flash and fade back.</summary>
    public static void FlashArmor(Character boxer, Constants look, Action onRestored)
    {
        if (!look._SuperArmorColorEffect || look._SuperArmorColorDuration <= 0 || boxer.sceneObject.Get<ColorEffect>() is not { } color)
        {
            onRestored();
            return;
        }

        var (plain, bright) = (look._SuperArmorColorStart * look._SuperArmorColorMultiply, look._SuperArmorColorEnd * look._SuperArmorColorMultiply);
        Play(plain, bright, () => Play(bright, plain, () =>
        {
            color.Restore(look._SuperArmorColorFadeout);
            onRestored();
        }));

        void Play(Color from, Color to, ColorEffect.AnimEventFunc then) =>
            color.Play(from, to, look._SuperArmorColorDuration, then, look._SuperArmorColorRealTime);
    }

    public static void PlayEffect(Character boxer, string name, float speed = 1)
    {
        if (EffectObject.Create(boxer.sceneObject, name) is not { } effect)
            return;

        effect.playbackSpeed = speed;
        effect.Play();
        BoxerRecords.Add(NewReplayEventType.PlayEffectOnCharacter, boxer, name);
    }
}
