namespace Game.Features.Boxers.Masteries;

/// <summary>The chosen mastery: what it does, what opens it, and what it makes of the boxer.</summary>
public sealed class UIMasteryDetailView : SceneComponent
{
    int _characterID;

    public UISprite _icon = null!;
    public UILabel _name = null!, _level = null!, _desc = null!;
    public UICharacterBodyStat _body = null!;
    public UICustomButton _select = null!;
    public UIPriceItem _change = null!;
    public UIMasteryMission _mission = null!;
    public SceneObject _used = null!;

    /// <summary>What is looked at.</summary>
    [Runtime] public CharacterMasteryData? Current { get; private set; }

    [Runtime] public Action? Changed { get; set; }

    static CharacterMasteryManager Manager => CharacterMasteryManager.instance;

    /// <summary>Begins where the player has got with that boxer: with what he uses there, or with the first one.</summary>
    public void SetMasteryDetailView(int characterID)
    {
        _characterID = characterID;
        SetMasteryItemToggle(Manager.GetHighestMasteryLevelAchieved(characterID));
    }

    void SetMasteryItemToggle(int masteryLevel)
    {
        var level = Manager.GetMasteries(_characterID, masteryLevel);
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
        RefreshStat();
        SetButtonUI(mastery, state);
        _mission.sceneObject.active = state == eMasteryState.Closed;
        _mission.SetOpenMissionCondition(mastery);
    }

    /// <summary>What the chosen mastery would make of him.</summary>
    void RefreshStat() => _body.SetStatUI(_characterID, Current);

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

    protected override void Created() => _mission.Opened = mastery =>
    {
        ResetMasteryItemNewIcon(mastery);
        Changed?.Invoke();
    };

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
}
