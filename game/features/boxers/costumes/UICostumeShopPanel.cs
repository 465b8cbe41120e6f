namespace Game.Features.Boxers.Costumes;

/// <summary>The dressing room of one boxer.</summary>
public sealed class UICostumeShopPanel : UIPanelActivity
{
    public static readonly IntentKey<int> CHARACTER_ID = new();

    public UIAvatarDecoItemListPanel ItemDisplayPanel = null!;

    public UILabelHelper _name = null!;

    /// <summary>One for each kind of costume.</summary>
    public CostumeTab[] _tabs = [];

    [Runtime] public int SelectedCharacterID { get; private set; }

    public override void HandleContext(Intent it) => SelectedCharacterID = it.Get(CHARACTER_ID);

    public override void OnEnter()
    {
        base.OnEnter();
        if (SelectedCharacterID == 0)
            SelectedCharacterID = AccountDataManager.UserData?.MainCharacterID ?? 0;

        _name.DoRefresh([StringTable.Instance.GetItem($"Common_FACE_Name_{SelectedCharacterID}")]);
        ItemDisplayPanel.Init(SelectedCharacterID);
        OnClickMenuButton(_tabs[0].kind);
    }

    /// <summary>What he only tried on stays here.</summary>
    public override void OnExit()
    {
        AccountDataManager.InitViewCharacter();
        SelectedCharacterID = 0;
        base.OnExit();
    }

    public void OnClickMenuButton(CostumeType costumeType)
    {
        foreach (var tab in _tabs)
            tab.on.active = tab.kind == costumeType;

        ItemDisplayPanel.OnBtnAction(costumeType);
    }

    /// <summary>Victory moves, taunts and the like have a screen of their own.</summary>
    public void OnClickShows() => GameManager.Goto(GameSceneType.PerformanceCoordinationMode);
}

/// <summary>Opens one kind of costume.</summary>
public sealed class CostumeTab : SceneComponent
{
    public CostumeType kind;

    /// <summary>Seen while that kind shows.</summary>
    public SceneObject on = null!;

    public void OnClickTab() => sceneObject.GetAbove<UICostumeShopPanel>()?.OnClickMenuButton(kind);
}
