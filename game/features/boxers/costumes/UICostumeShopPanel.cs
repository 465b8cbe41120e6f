namespace Game.Features.Boxers.Costumes;

/// <summary>The dressing room of one boxer: what he wears, and all that he could.</summary>
public sealed class UICostumeShopPanel : UIPanelActivity
{
    /// <summary>Who is dressed, and what he tries on first; neither must be there.</summary>
    public static readonly IntentKey<int> CHARACTER_ID = new(), COSTUME_ID = new();

    CostumeItemData? _first;

    public UIAvatarDecoItemListPanel ItemDisplayPanel = null!;

    public UILabelHelper _name = null!;
    public SceneObject _change = null!;

    /// <summary>One for each kind of costume.</summary>
    public ButtonIcon[] _tabs = [];

    /// <summary>One for each kind of show.</summary>
    public PerformanceButtonIcon[] _shows = [];

    [Runtime] public int SelectedCharacterID { get; private set; }

    public override void HandleContext(Intent it) => (SelectedCharacterID, _first) = (it.Get(CHARACTER_ID), CostumeItemTable.Instance.Get(it.Get(COSTUME_ID)));

    public override void OnEnter()
    {
        base.OnEnter();
        if (SelectedCharacterID == 0)
            SelectedCharacterID = AccountDataManager.UserData?.MainCharacterID ?? 0;

        _change.active = UICharacterSelectPopup.HasChoice;
        OnCharacterChange(SelectedCharacterID);
        if (_first == null)
            return;

        OnClickMenuButton(_first.costumeType);
        ItemDisplayPanel.TryOn(_first);
        _first = null;
    }

    /// <summary>What he only tried on stays here.</summary>
    public override void OnExit()
    {
        AccountDataManager.InitViewCharacter();
        SelectedCharacterID = 0;
        base.OnExit();
    }

    public void OnCharacterChange(int charId)
    {
        SelectedCharacterID = charId;
        _name.DoRefresh([StringTable.Instance.GetItem($"Common_FACE_Name_{charId}")]);
        ItemDisplayPanel.Init(charId, ShowWorn);
        OnClickMenuButton(_tabs[0].kind);
        foreach (var show in _shows)
            show.SetPerformanceButtons(AccountDataManager.UserData?.GetCharacterData(charId));
    }

    public void OnClickCharacterChange() => UICharacterSelectPopup.Look(SelectedCharacterID, OnCharacterChange);

    public void OnClickMenuButton(CostumeType costumeType)
    {
        foreach (var tab in _tabs)
            tab.SetSelected(tab.kind == costumeType);

        ItemDisplayPanel.OnBtnAction(costumeType);
        ShowWorn();
    }

    /// <summary>Victory moves, taunts and the like have a screen of their own.</summary>
    public void OnClickPerformanceCoordinationButton(MotionType performance) =>
        GameManager.Goto(GameSceneType.PerformanceCoordinationMode, new() { { UIPerformanceCoordinationPanel.INTENT_FOCUS_TAB, performance } });

    /// <summary>Boxes hold what nobody sells singly.</summary>
    public void OnClickGoShop() => UIMainShopPanel.Open(ShopCategory.COSTUMEBOX);

    void ShowWorn()
    {
        var worn = AccountDataManager.UserData?.GetCharacterData(SelectedCharacterID)?.EquippedCostumeDict;
        foreach (var tab in _tabs)
            tab.Show(CostumeItemTable.Instance.Get(worn?.GetValueOrDefault(tab.kind)?.id ?? 0));
    }
}

/// <summary>Opens one kind of costume, and shows what he wears of it.</summary>
public sealed class ButtonIcon : SceneComponent, IScreenTab
{
    public CostumeType kind;

    /// <summary>Seen while that kind shows.</summary>
    public SceneObject on = null!;
    public UISprite CostumeUI = null!;
    public UILabel caption = null!;

    /// <summary>Face paint is told as something for the skin.</summary>
    string Name => kind == CostumeType.MAKEUP ? $"{CostumeType.SKIN}" : $"{kind}";

    public bool isOpen => on.active;

    public void SetSelected(bool isSelected)
    {
        on.active = isSelected;
        caption.SetTextWithId(isSelected ? $"Scene_Costum_TabBtn_{Name}_Selected" : $"Common_Costume_{Name}");
    }

    public void Show(CostumeItemData? costume) => CostumeUI.SetSprite(costume?.iconName ?? "close");

    public void OnClickTab() => sceneObject.GetAbove<UICostumeShopPanel>()?.OnClickMenuButton(kind);
}

/// <summary>Opens one kind of show, and has the picture of what he shows.</summary>
public sealed class PerformanceButtonIcon : SceneComponent
{
    public MotionType kind;
    public UIPerformanceItem PerformanceUI = null!;

    public void SetPerformanceButtons(BaseCharacterData? boxer) => PerformanceUI.Set(kind, boxer?.GetEquippedPerformanceItemID(kind) ?? 0);

    public void OnClickShow() => sceneObject.GetAbove<UICostumeShopPanel>()?.OnClickPerformanceCoordinationButton(kind);
}
