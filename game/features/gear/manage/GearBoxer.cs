namespace Game.Features.Gear.Manage;

/// <summary>The boxer whose gear the player looks at. It stays the same on all screens about gear, until he looks at another.</summary>
public static class GearBoxer
{
    static int _chosen;

    public static int Id => AccountDataManager.UserData is not { } player ? 0 : player.GetCharacterData(_chosen) != null ? _chosen : player.MainCharacterID;

    public static BaseCharacterData? Data => AccountDataManager.UserData?.GetCharacterData(Id);

    static List<int> All => [.. AccountDataManager.UserData?.CharacterDataDict.Keys.Order() ?? Enumerable.Empty<int>()];

    public static (int place, int of) Place => (All.IndexOf(Id) + 1, All.Count);

    /// <summary>Serial number of the piece that the player looked at last: he finds it again when he comes back.</summary>
    public static long Piece { get; set; }

    /// <param name="boxer">0 stays with the one before.</param>
    public static void Look(int boxer = 0)
    {
        if (boxer > 0)
            _chosen = boxer;
        AccountDataManager.InitViewCharacter(Id);
    }

    /// <summary>Has gloves on to show them. Guards don't show: then he keeps what he has on.</summary>
    public static void TryOn(GearItem? gear)
    {
        if (gear?.GearType == GearItemType.GLOVE)
            new CharacterApplyDataBuilder().SetPlayerData(Data).SetMainGlove(gear).SetCostumeGlove(0).Build(GameManager.player);
    }
}

/// <summary>A screen about the gear of one boxer, who stands on it.</summary>
public abstract class GearPanel : UIPanelActivity
{
    public override void OnEnter()
    {
        base.OnEnter();
        GearBoxer.Look();
        Refresh();
    }

    public override void OnExit()
    {
        AccountDataManager.InitViewCharacter();
        base.OnExit();
    }
}

/// <summary>Whose gear it is, and the way to the next boxer.</summary>
public sealed class UIGearBoxerBar : SceneComponent
{
    const string WEIGHT_TYPE_SPRITENAME = "Icon_BodyType_";

    public UILabel _name = null!;
    public UILabelHelper _place = null!;

    /// <summary>His weight: some chips only suit one.</summary>
    public UISprite _bodyTypeIcon = null!;
    public SceneObject _change = null!, _swap = null!;

    /// <summary>Where his gloves are in sight.</summary>
    public UIGloveCost? _gloveCost;

    public void Refresh()
    {
        var (place, of) = GearBoxer.Place;
        _name.SetTextWithId($"Common_FACE_Name_{GearBoxer.Id}");
        _place.DoRefresh([place, of]);
        _bodyTypeIcon.SetSprite($"{WEIGHT_TYPE_SPRITENAME}{(eTargetBody)(CharacterTable.Instance.GetBodyData(GearBoxer.Id)?.BodyType ?? (int)eTargetBody.all_Body)}");
        _change.active = _swap.active = of > 1;
        _gloveCost?.OnRefresh(GearBoxer.Id);
    }

    /// <summary>All his stats, and what his gear brings to each.</summary>
    public void OnShowEquipDetails() =>
        UIPopupUtil.ShowPopup("StatsPopup", new() { { UIStatsPopup.BOXERSTAT_DATA, AccountDataManager.UserData!.StatSystem }, { UIStatsPopup.CHARACTER_ID, GearBoxer.Id } });

    public void OnClickCharacterChange() => UICharacterSelectPopup.Look(GearBoxer.Id, id =>
    {
        GearBoxer.Look(id);
        RefreshScreen();
    });

    /// <summary>All that he wears goes to another boxer, who gives his own.</summary>
    public void OnClickSwap() => UIGearChangePopup.Show(GearBoxer.Id, RefreshScreen);

    void RefreshScreen()
    {
        GearBoxer.Look();
        sceneObject.GetAbove<UIPanelActivity>()?.Refresh();
    }
}
