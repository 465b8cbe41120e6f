namespace Game.Features.Boxers.Masteries;

/// <summary>The chosen mastery: what it does, what opens it, and what it makes of the boxer.</summary>
public sealed class UIMasteryDetailView : SceneComponent
{
    int _characterID;

    public UISprite _icon = null!;
    public UILabel _name = null!, _level = null!, _desc = null!, _condition = null!, _count = null!;
    public ProgressBar _progress = null!;
    public UICharacterBodyStat _body = null!;
    public UICustomButton _select = null!;
    public UIPriceItem _change = null!, _openNow = null!;
    public SceneObject _mission = null!, _used = null!;

    /// <summary>What is looked at.</summary>
    [Runtime] public CharacterMasteryData? Current { get; private set; }

    [Runtime] public Action? Changed { get; set; }

    static CharacterMasteryManager Manager => CharacterMasteryManager.instance;

    static CharacterMasteryMissionManager Missions => CharacterMasteryMissionManager.instance;

    /// <summary>Begins where the player has got with that boxer: with what he uses there, or with the first one.</summary>
    public void SetMasteryItemToggle(int characterID)
    {
        _characterID = characterID;
        var level = CharacterMasteryManager.GetMasteries(characterID, Manager.GetHighestMasteryLevelAchieved(characterID));
        Current = level.Find(mastery => Manager.IsEquipped(mastery.CharacterMasteryId)) ?? level.FirstOrDefault();
    }

    public void Choose(CharacterMasteryData mastery)
    {
        Current = mastery;
        ResetMasteryItemNewIcon(mastery);
    }

    public void RefreshMasteryDetail()
    {
        if (Current is not { } mastery)
            return;

        var state = UICharacterMasteryItem.StateOf(mastery);
        _icon.SetSprite(mastery.MasteryIcon);
        _name.text = StringTable.Instance.GetItem(mastery.MasteryName);
        _level.text = StringTable.Instance.Format("Scene_CharacterMastery_LabelMasteryLevel", mastery.MasteryLevel) ?? "";
        _desc.text = StringTable.Instance.GetItem(mastery.MasteryDesc);
        _body.SetStatUI(_characterID, mastery);

        SetButtonUI(mastery, state);
        SetOpenMissionCondition(mastery, state == eMasteryState.Closed);
    }

    void SetButtonUI(CharacterMasteryData mastery, eMasteryState state)
    {
        var isLevelUsed = Manager.IsTagrgetLevelEquipMastery(_characterID, mastery.MasteryLevel);
        _used.active = state == eMasteryState.Equipped;
        _select.sceneObject.active = state == eMasteryState.Equipable && !isLevelUsed;
        _change.sceneObject.active = state == eMasteryState.Equipable && isLevelUsed;
        _change.SetPrice(mastery.ChangePriceType, mastery.ChangeLevelPrice);
    }

    /// <summary>The first one of a level costs nothing.</summary>
    public void OnClickSelectButton() => Equip(isCash: true);

    public void OnClickChangeButton() => ResourceShortage.CheckSoftCurrency(Current!.ChangeLevelPrice, () => Equip(isCash: false), () => Equip(isCash: true));

    public void OnClickOpenNowButton() => ResourceShortage.CheckHardCurrency(Current!.SkipLevelPrice, () =>
    {
        var id = Current.CharacterMasteryId;
        CharacterMasteryService.RequestOpenMastery(id, true, _ =>
        {
            Manager.RefreshNotificationIcons(id);
            ResetMasteryItemNewIcon(CharacterMasteryTable.Instance[id]!);
            Changed?.Invoke();
        });
    });

    /// <summary>What the player has before his eyes is no news.</summary>
    static void ResetMasteryItemNewIcon(CharacterMasteryData mastery)
    {
        NotificationManager.Once.Reset(CharacterMasteryManager.GetNoticeKey(mastery));
        NotificationManager.instance.RefreshNotificationIconsAll();
    }

    void Equip(bool isCash)
    {
        var mastery = Current!;
        CharacterMasteryService.RequestEquipMastery(mastery.CharacterMasteryId, isCash, _ =>
        {
            ResetMasteryItemNewIcon(mastery);
            Changed?.Invoke();
        });
    }

    void SetOpenMissionCondition(CharacterMasteryData mastery, bool isClosed)
    {
        (_mission.active, _openNow.sceneObject.active) = (isClosed, isClosed);
        if (!isClosed)
            return;

        var (current, target) = (Missions.GetMissionCurProgress(mastery.MasteryMissionID), Missions.GetMissionMaxProgress(mastery.MasteryMissionID));
        var shown = Math.Min(current, target);
        _condition.text = StringTable.Instance.Format(Missions.GetMissionText(mastery.MasteryMissionID), _characterID, target) ?? "";
        _count.text = StringTable.Instance.Format("Scene_CharacterMastery_LabelMasteryMissionCount", shown, target) ?? "";
        _progress.value = target > 0 ? shown / (float)target : 0;

        var isHired = AccountDataManager.UserData?.GetCharacterData(_characterID) != null;
        _openNow.SetPrice(mastery.SkipPriceType, mastery.SkipLevelPrice, isHired ? "FeedbackToast_SlotLockMasteryCondition" : "FeedbackToast_PlzHireCharacterFirst");
        _openNow.SetButtonEnabled(isHired && Manager.IsThisSlotOpened(mastery.CharacterMasteryId) && !Manager.IsOwnedMastery(mastery.CharacterMasteryId));
    }
}

/// <summary>How hard and fast a boxer's body punches, and what breath it saves: by nature, and with his masteries.</summary>
public sealed class UICharacterBodyStat : SceneComponent
{
    public CharacterBodyStatData _damage = null!, _speed = null!, _stamina = null!;

    /// <param name="tried">A mastery that counts as if he used it.</param>
    public void SetStatUI(int characterID, CharacterMasteryData? tried = null)
    {
        var options = CostumeItemTable.Instance.GetCostumeOptionElemList(CostumeItemTable.Instance.Get(characterID)?.optionID ?? 0) ?? [];
        var masteries = CharacterMasteryManager.instance.GetMasteryBodyStat(characterID, tried);
        foreach (var (place, option) in options.Index())
        {
            var (row, kind) = option.TypeID switch
            {
                CostumeItemOption.INCREASE_DAMAGE => (_damage, "Dmg"),
                CostumeItemOption.INCREASE_SPEED => (_speed, "Speed"),
                _ => (_stamina, "Stamina"),
            };
            row.SetBodyStat(kind, option.ValueParam, masteries?.ElementAtOrDefault(place) ?? 0);
        }
    }
}

/// <summary>One thing that his body is good for.</summary>
public sealed class CharacterBodyStatData : SceneComponent
{
    const string STAT_LABEL = "Scene_CharacterEmploy_LabelMastery_";

    public UILabel _defaultStatLabel = null!, _addStatLabel = null!;

    /// <param name="increaseStat">By masteries.</param>
    public void SetBodyStat(string kind, float defaultStat, float increaseStat)
    {
        _defaultStatLabel.text = $"{(defaultStat > 0 ? "+" : "")}{defaultStat.ToString("0.#", CultureInfo.InvariantCulture)} %";
        _addStatLabel.text = increaseStat == 0 ? StringTable.Instance.GetItem($"{STAT_LABEL}Default")
            : StringTable.Instance.Format($"{STAT_LABEL}{kind}{(increaseStat < 0 ? "2" : "")}", Math.Abs(increaseStat).ToString("0.#", CultureInfo.InvariantCulture)) ?? "";
    }
}
