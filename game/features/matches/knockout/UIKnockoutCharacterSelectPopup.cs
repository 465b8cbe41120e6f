namespace Game.Features.Matches.Knockout;

/// <summary>Who steps in for the run. Whoever was beaten in it stays out.</summary>
public sealed class UIKnockoutCharacterSelectPopup : UIPopupActivity
{
    public const string NAME = "KnockoutCharacterSelectPopup";

    public sealed class StatItem : SceneComponent
    {
        public StatType statType;
        public UILabel label = null!;

        public void Show(int characterId) =>
            label.text = Player is { } player ? $"{CommonLogicFunc.GetStatLevelToValue(statType, player.StatSystem.GetLevel(characterId, statType), 0):N0}" : "";
    }

    List<SelectableCharacterCommonData> characterDatas = [];
    int selectedCharacterId;

    public UILabel characterName = null!, characterType = null!, totalStat = null!, form = null!, continueCount = null!;
    public StatItem[] statItems = [];
    public UICustomButton submitButton = null!;
    public UIRecyclingScrollView scrollView = null!;

    static KnockoutManager Run => KnockoutManager.instance;

    static PlayerAccountData? Player => AccountDataManager.UserData;

    public override void OnCreate(Intent it)
    {
        SetOnOK(it);
        characterDatas = [.. CharacterTable.Instance.GetSelectableCommonDatas()
            .OrderByDescending(row => IsFree(row.CharacterID)).ThenByDescending(row => Player?.GetCharacterData(row.CharacterID) != null)];
        selectedCharacterId = characterDatas[0].CharacterID;
        continueCount.SetTextWithId("Popup_KnockoutCharacter_Left", [Run.ContinueCount]);
        scrollView.Initialization(characterDatas.Count, (entry, index) => entry.GetComponent<UIKnockoutCharacterSelectListItem>()!.Init(characterDatas[index], selectedCharacterId, OnSelect));
        Show();
    }

    /// <summary>He can't be taken out again, so the player is asked once more.</summary>
    public void OnClickSubmit() => UIPopupUtil.ShowCommonPopupByStringID("Popup_KnockOutCharacterConfirm_Title", "Popup_KnockOutCharacterConfirm_Desc", eCommonPopupType.OK_CANCEL,
        () => Run.RequestSelectCharacter(selectedCharacterId, OnOK), textYesID: "Popup_KnockoutCharacter_Button");

    void OnSelect(int id)
    {
        selectedCharacterId = id;
        Show();
        scrollView.RefreshAll();
    }

    void Show()
    {
        characterName.SetTextWithId($"Common_FACE_Name_{selectedCharacterId}");
        characterType.SetTextWithId($"Common_FACE_Name_{selectedCharacterId}_TypeGuide");
        form.text = KnockoutManager.GetForm(selectedCharacterId);
        totalStat.text = Player?.GetCharacterData(selectedCharacterId) == null ? ""
            : StringTable.Instance.Format("Scene_Roster_TotalPower", UIStatsPopup.GetUITotalValue(Player.StatSystem, selectedCharacterId)) ?? "";
        Array.ForEach(statItems, stat => stat.Show(selectedCharacterId));
        submitButton.isEnabled = IsFree(selectedCharacterId);
        submitButton.SetDisableToastStringID(Run.IsKO(selectedCharacterId) ? "Toast_Knockout_CharDefeated" : "Toast_Knockout_NotHired");
    }

    static bool IsFree(int id) => Player?.GetCharacterData(id) != null && !Run.IsKO(id);
}

/// <summary>One of them.</summary>
public sealed class UIKnockoutCharacterSelectListItem : SceneComponent
{
    int _id;
    Action<int>? _onSelect;

    public UISprite iconTexture = null!;
    public SceneObject selectOverlay = null!, koOverlay = null!, lockOverlay = null!;

    /// <summary>Percent that his victories are worth more this week.</summary>
    public UILabel buff = null!;

    public void Init(SelectableCharacterCommonData row, int selected, Action<int> onSelect)
    {
        (_id, _onSelect) = (row.CharacterID, onSelect);
        iconTexture.SetSprite(row.IconName);
        var isOwned = AccountDataManager.UserData?.GetCharacterData(_id) != null;
        (selectOverlay.active, koOverlay.active, lockOverlay.active) = (_id == selected, KnockoutManager.instance.IsKO(_id), !isOwned);
        var bonus = KnockoutManager.instance.GetWelcome(_id)?.BuffValue ?? 0;
        buff.text = bonus > 0 ? StringTable.Instance.Format("Popup_Knockout_KOChallenge_Icon_Value", bonus) ?? "" : "";
        iconTexture.alpha = isOwned && !koOverlay.active ? 1 : 0.5f;
    }

    public void OnSelect() => _onSelect?.Invoke(_id);
}
