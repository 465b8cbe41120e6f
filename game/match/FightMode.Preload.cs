namespace Game.Match;

public abstract partial class FightMode
{
    /// <summary>Far from all cameras.</summary>
    static readonly Vector3 OffScreen = new(3000, 500, 0);

    /// <summary>Scenes that any match may show, beside those of its boxers.</summary>
    static readonly string[] preloadSequence =
    [
        "BreakTime_Base", "BreakTime_Select_Cure", "BreakTime_Select_Fury", "BreakTime_Select_NextRound", "State_Groggywarning_NPC", "State_Groggywarning_PC",
        "BlockBreak", "PerfectBlock_Jab", "PerfectBlock_Hook", "PerfectBlock_Uppercut", "Block_Jab", "Block_Hook", "Block_Uppercut",
        "Victory_KO", "Victory_TKO", "Lose_KO", "Lose_TKO",
    ];

    static readonly string[] damageLabels = ["DamageLabelNormal", "DamageLabelCritical", "DamageLabelSkill", "DamageLabelSkillInvalidation"];

    /// <summary>What was shown ahead, until <see cref="DestroyPreloadEffects"/>.</summary>
    readonly List<EffectObject> preloadEffectList = [];
    readonly List<SceneObject> _preloadLabels = [];

    /// <summary>Seconds that the loading screen stays at least, so that it never only flashes.</summary>
    static float InGameLoadingTimeMin => Constants.instance._InGameLoadingTimeMin;

    /// <summary>Everything that the match will show is loaded now, so that no punch has to wait for it.</summary>
    protected virtual IEnumerator Preload()
    {
        isLoading = true;
        PoolExtension.instance.InitPools();
        var end = Clock.realTime + InGameLoadingTimeMin;
        HashSet<string> effects = [];
        foreach (var boxer in GameManager.boxers)
        {
            if (boxer.OrNull() is not { } one)
                continue;

            var data = new PreloadData();
            one.Compile(one, data);
            one.opponent?.Compile(one, data);
            one.Preload(data);
            while (!one.isDone)
                yield return null;
            if (SequenceManager.available)
                yield return StartRoutine(SequenceManager.instance.PreloadIEnum(data));
            effects.UnionWith(data.effects);
        }

        yield return StartRoutine(PreRenderingAndPreload(effects));
        GameManager.OnFakeFunctionCall();
        Clock.targetFrameRate = 60;
        while (Clock.realTime < end)
            yield return null;
        OnPreloadingDone();
    }

    /// <summary>Shows everything once where nobody sees it. One scene in each frame, so that the loading screen goes on moving.</summary>
    IEnumerator PreRenderingAndPreload(IEnumerable<string> effects)
    {
        PoolExtension.instance.PreRendering(this, "HitEffect");
        PoolExtension.instance.PreRendering(this, "FlashEffect");
        foreach (var name in preloadSequence)
        {
            if (SequenceManager.available)
                SequenceManager.instance.Preload(name);
            yield return WaitFor.FrameEnd;
        }

        var stage = new SceneObject("Preload");
        stage.transform.position = OffScreen;
        PreRenderingSkillEffect(stage, effects);
        OnPreEffectLoading();
        yield return null;

        DestroyPreloadEffects();
        stage.Destroy();
    }

    void PreRenderingSkillEffect(SceneObject parent, IEnumerable<string> effects)
    {
        if (Options.hitEffect)
            preloadEffectList.AddRange(effects.Select(name => EffectObject.Create(parent, name)).OfType<EffectObject>());
    }

    void OnPreEffectLoading()
    {
        _preloadLabels.AddRange(damageLabels.Select(name => PoolExtension.Spawn(PoolExtension.PoolName.DamageEffect, name)).OfType<SceneObject>());
        _preloadLabels.ForEach(label => label.transform.localPosition = OffScreen);
    }

    void DestroyPreloadEffects()
    {
        preloadEffectList.ForEach(effect => effect.Destroy());
        _preloadLabels.ForEach(label => PoolExtension.instance.DespawnEffect(PoolExtension.PoolName.DamageEffect, label));
        preloadEffectList.Clear();
        _preloadLabels.Clear();
    }
}
