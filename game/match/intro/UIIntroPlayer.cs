namespace Game.Match.Intro;

/// <summary>While the boxers walk in: who they are, what the opponent and his gear will do to the player, and a way to skip it all.</summary>
public class UIIntroPlayer : UIPanelActivity, IBackable
{
    const int MAX_PREVIEW_BUFF_COUNT = 4;

    /// <summary>Units of the title above the rows, and of one row.</summary>
    const int TitleHeight = 52, RowHeight = 76;

    /// <summary>Buffs of this order are nobody's business.</summary>
    const int EXCEPT_PREVIEW_BUFF_ORDER = 99;

    public UICustomButton _skipButton = null!;
    public SceneObject _buffPreviewObject = null!;
    public UIBuffInfoListItem[] _buffInfoListItems = [];

    [Runtime]
    public bool canSkip
    {
        get => _skipButton.isEnabled;
        set => _skipButton.isEnabled = value;
    }

    public override bool isSkippable => canSkip;

    public override void OnEnter()
    {
        base.OnEnter();
        if (GameManager.curGameMode is FightMode mode)
        {
            canSkip = mode.canSkipIntro;
            _skipButton.sceneObject.active = mode.canSkipIntro;
        }
        else
        {
            canSkip = _skipButton.sceneObject.active = true;
        }

        InGameEventBusManager.Instance.AddEventSubscribe<eInGameEvent.DeactiveSkipButton>(OnDeactive);
        ShowBuffs();
    }

    public override void OnExit()
    {
        InGameEventBusManager.Instance.RemoveEventSubscribe<eInGameEvent.DeactiveSkipButton>(OnDeactive);
        base.OnExit();
    }

    /// <summary>The back key skips too.</summary>
    public bool Back()
    {
        if (!canSkip)
            return false;

        OnSkipClick();
        return true;
    }

    public void OnSkipClick()
    {
        if (GameManager.curGameMode is NewReplayMode replay)
            replay.SkipIntro();
        else if (GameManager.curGameMode is FightMode mode)
            mode.OnContinueRound();
        else
            return;
        canSkip = false;
    }

    void OnDeactive(eInGameEvent.DeactiveSkipButton e)
    {
        canSkip = false;
        _skipButton.sceneObject.active = false;
    }

    void ShowBuffs()
    {
        var rows = (GameManager.enemy.OrNull()?.EquippedGears ?? []).OfType<GearItem>()
            .SelectMany(OptionsOf).SelectMany(BuffsOf)
            .Where(row => row.Order != EXCEPT_PREVIEW_BUFF_ORDER)
            .Distinct().OrderBy(row => row.Order).Select(row => (icon: row.IconName, name: row.BuffName, desc: row.BuffDesc));
        var habits = ((GameManager.enemy.OrNull()?.characterData?.Owner as AIPlayerData)?.ShownSkills ?? [])
            .Select(skill => (icon: skill.IconName, name: skill.SkillName, desc: skill.SkillDesc));

        // A record does nothing to whoever watches it.
        var shown = GameManager.curGameMode is FightMode ? habits.Concat(rows).Take(MAX_PREVIEW_BUFF_COUNT).ToList() : [];

        _buffPreviewObject.active = shown.Count > 0;
        _buffPreviewObject.Get<Widget>()!.height = TitleHeight + shown.Count * RowHeight;
        foreach (var inside in _buffPreviewObject.AllBelow<LayoutRect>().Where(r => r.isAnchored))
            inside.ResetAndUpdateAnchors();
        _buffInfoListItems.Fill(shown, static (item, buff) => item.Set(buff.icon, buff.name, buff.desc));
    }

    /// <summary>The best pieces gain options by their level, the others by potentials that their owner opened.</summary>
    static IEnumerable<GearOption?> OptionsOf(GearItem gear) => gear.Options.Concat(
        (Rarity)gear.Rarity is Rarity.OverPower or Rarity.OmegaFusion
            ? GearOptionTable.Instance.GetUnlockGearOptions(gear)
            : (GameManager.enemy!.GearPotentialInfoList ?? [])
                .SelectMany(potential => PotentialPowerOptionGroupTable.Instance.GetPotentialPowerOptionGroupDataList(potential.id) ?? [])
                .Where(row => row.GearUniqueID == gear.UniqueUpgradeID)
                .Select(row => GearOptionTable.Instance.GetRawOption(row.OptionID)));

    /// <summary>A mixed option stands for several.</summary>
    static IEnumerable<BuffItemData> BuffsOf(GearOption? option)
    {
        if (option == null || !int.TryParse(option.Param, CultureInfo.InvariantCulture, out var param))
            return [];

        var ids = option.Type == GearOptionType.MIXED_OPTION
            ? (GearOptionTable.Instance.GetMixedOptionList_ByType(param) ?? []).Select(part => part.option_TypeParam)
            : [param];
        return ids.Select(SkillTable.Instance.GetBuffItemData).OfType<BuffItemData>();
    }
}
