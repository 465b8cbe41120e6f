namespace Game.Features.Gear.Manage;

/// <summary>What gear can become beyond its levels: the ways to omega sets, the mill, potentials and the showcase, with how far the player is in each.</summary>
public sealed class UIGearLaboratoryPanel : GearPanel
{
    /// <summary>The lesson about omega gloves, while the player has not heard it.</summary>
    int? omegaFusionTutorialId;

    GearSetData? seasonSet;

    public UIGearBoxerBar _boxer = null!;

    /// <summary>The boxer says what is still closed here.</summary>
    public SceneObject monologue = null!;

    public UINotificationIcon _omegaNewIcon = null!;
    public UICustomButton _potentialPowerButton = null!;
    public UILaboratoryProgress _sets = null!, _makeable = null!, _potentials = null!, _known = null!;

    public static bool activeOmegaFusion => ContentsUnlock.IsUnlock("OmegaFusion");

    [Runtime]
    public bool showMonologue
    {
        get => monologue.isShown;
        set => monologue.active = value;
    }

    public override void OnEnter()
    {
        var lesson = (int)ConstantTable.Instance[ConstantsType.OmegaFusionUnlockTutorialId];
        omegaFusionTutorialId = OutGameTutorialManager.instance.IsOutGameCompleteTutorial(lesson) ? null : lesson;
        OutGameTutorialManager.instance.TutorialEnd += OnTutorialEnd;
        base.OnEnter();
    }

    public override void OnExit()
    {
        OutGameTutorialManager.instance.TutorialEnd -= OnTutorialEnd;
        base.OnExit();
    }

    public override void Refresh()
    {
        _boxer.Refresh();
        showMonologue = !activeOmegaFusion;
        if (_potentialPowerButton.isEnabled)
            OnRefreshGearPotentialButton();

        seasonSet = GearSetTable.Instance.GetSeasonSet();
        _omegaNewIcon.Format(seasonSet?.ID ?? 0);
        _omegaNewIcon.Refresh();

        var sets = GearSetTable.Instance.sortedGearSetList;
        _sets.Show(sets.Count(set => UIOmegaSetPanel.RarityOf(set.ID) >= (int)Rarity.Superior), sets.Count);
        var (makeable, recipes) = UIOmegaMaterialMillPanel.CountMakeable();
        _makeable.Show(makeable, recipes);
        List<int> potentials = [.. GearPotentialPowerGroupTable.Instance.GearPotentialPowerGroupDataDictionary.Values.SelectMany(group => group.PotentialPowerOptionGroupList).Distinct()];
        _potentials.Show(potentials.Count(GearPotentialPowerManager.instance.IsOpen), potentials.Count);
        var (known, all) = UIGearDisplayMainPanel.CountKnown();
        _known.Show(known, all);
    }

    public void OnClickOmegaFusion()
    {
        if (activeOmegaFusion)
            OpenOmegaSets();
    }

    public void OnClickOmegaMaterialCrafting() => GameManager.Goto("OmegaMaterialMillMode");

    public void OnClickPotentialPowerButton() => GameManager.Goto(GameSceneType.GearPotentialPowerMain);

    public void OnClickGearDisplay() => GameManager.Goto("GearDisplay");

    /// <summary>The set of a new season is shown in a film first, once.</summary>
    public static void OpenOmegaSets()
    {
        if (GearSetTable.Instance.GetSeasonSet() is { } season && NotificationManager.OmegaSeason.IsShowNotice(season.ID))
        {
            NotificationManager.OmegaSeason.SetShowNotice(season.ID);
            NotificationManager.OmegaSeason.Refresh();
            if (season.CutScene.Length > 0)
            {
                UIOmegaSetPanel.PlayFilm(season, OnCutsceneEnd);
                return;
            }
        }

        GameManager.Goto("OmegaLaboratory");
    }

    static void OnCutsceneEnd() => GameManager.Goto("OmegaLaboratory", new() { { UIOmegaSetPanel.SEASON_SET, GearSetTable.Instance.GetSeasonSet()!.ID } });

    /// <summary>Whoever has just heard what omega gloves are sees them at once.</summary>
    void OnTutorialEnd(int tutorialId)
    {
        if (omegaFusionTutorialId != tutorialId)
            return;

        OutGameTutorialManager.instance.TutorialEnd -= OnTutorialEnd;
        omegaFusionTutorialId = null;
        OnClickOmegaFusion();
    }

    static void OnRefreshGearPotentialButton() => GearPotentialPowerManager.instance.CheckAllOpeningPotentialOptionsPossible();
}
