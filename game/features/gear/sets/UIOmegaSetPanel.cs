namespace Game.Features.Gear.Sets;

/// <summary>
/// The sets: whoever ever had all three gloves of one may give a boxer its omega power, whatever he wears. From here whole sets are fused.
/// </summary>
public sealed class UIOmegaSetPanel : GearPanel
{
    /// <summary>The set to show first.</summary>
    public static readonly IntentKey<int> SEASON_SET = new();

    /// <summary>Seconds in which the list glides to a set.</summary>
    const float ScrollStrength = 3;

    GearSetData? _chosen, _seasonSet;

    public UIGearBoxerBar _boxer = null!;
    public UIRecyclingScrollView _scrollView = null!;

    // The chosen set on the sheet.
    public UISprite _setIcon = null!;
    public UILabel _title = null!, _power = null!, _worn = null!;
    public UIOmegaGradeLine[] _grades = [];
    public SceneObject _equip = null!, _unequip = null!, _missing = null!, _fuse = null!;

    static List<GearSetData> gearSets => GearSetTable.Instance.sortedGearSetList;

    public override void HandleContext(Intent it) => _chosen = (_seasonSet = GearSetTable.Instance.Get(it.Get(SEASON_SET))) ?? _chosen;

    /// <summary>The set of a new season opens in full.</summary>
    public override void OnEnter()
    {
        base.OnEnter();
        if (_chosen is { } set)
            _scrollView.AutoScroll(gearSets.IndexOf(set), ScrollStrength);
        UIGearSetDetailPopup.Show(_seasonSet);
        _seasonSet = null;
    }

    public override IBackup? Backup() => new BackupData(_chosen);

    /// <summary>Its film and its fusion lead back to the same set.</summary>
    public override void Restore(IBackup? backup)
    {
        if (backup is not BackupData { Set: { } set })
            return;

        Choose(set);
        _scrollView.AutoScroll(gearSets.IndexOf(set), ScrollStrength);
    }

    public override void Refresh()
    {
        _boxer.Refresh();
        _chosen ??= gearSets.Find(set => GearBoxer.Data?.IsEquippedOmega(set.ID) == true) ?? gearSets.MaxBy(set => RarityOf(set.ID));
        _scrollView.Initialization(gearSets.Count + 1, OnScrolling);
        _scrollView.RefreshAll();
        if (_chosen is not { } set || OmegaLaboratoryTable.Instance.Get(set.ID) is not { } row)
            return;

        var rarity = RarityOf(set.ID);
        _setIcon.SetSprite(row.OmegaSetImage);
        _title.SetTextWithId(row.OmegaSetTitle);
        _power.text = OmegaLaboratoryTable.Instance.GetOmegaSetOption(new() { set_id = set.ID, rarity = (byte)Rarity.Legendary }) is { } power ? GearOptionTexts.GetOptionName(power) : "";
        _worn.text = GearOptionTexts.OfSet(set, (set.GetOptions((int)Rarity.Legendary) ?? []).Select(GearOptionTable.Instance.GetRawOption).FirstOrDefault(), 1);
        for (var i = 0; i < _grades.Length; i++)
            _grades[i].Show(row, (int)Rarity.Superior + i, rarity);

        var isEquipped = GearBoxer.Data?.IsEquippedOmega(set.ID) == true;
        (_equip.active, _unequip.active, _missing.active) = (rarity >= (int)Rarity.Superior && !isEquipped, isEquipped, rarity < (int)Rarity.Superior);
        _fuse.active = GearSetTable.Instance.GetGearSetCombineData(set.ID) != null;
    }

    public void OnEquipOmegaSet() => Select(isOn: true);

    public void OnUnequipOmegaSet() => Select(isOn: false);

    public void OnClickOmegaFusion() =>
        GameManager.Goto("OmegaOverFusionMode", new() { { UIGearOverFusionPanel.INTENT_TARGET_GEAR_ID, GearSetTable.Instance.GetGearSetCombineData(_chosen!.ID)!.MaterialGearItemIDList[0] } });

    public void OnOpenGearSetPopup() => UIGearSetDetailPopup.Show(_chosen);

    public void OnClickReplay() => PlayFilm(_chosen);

    /// <param name="then">None goes back.</param>
    public static void PlayFilm(GearSetData? set, Action? then = null)
    {
        if (set is { CutScene.Length: > 0, Sequences: { } scenes })
            GameManager.Goto(set.CutScene, new() { { CutsceneMode.SEQUENCE_NAME, [.. scenes] }, { CutsceneMode.ON_CUTSCENE_END, then } });
    }

    public void OnClickOmegaMaterialCrafting() => GameManager.Goto("OmegaMaterialMillMode");

    /// <summary>The grade in which the player ever had the whole set; 0 while a punch is missing. Beyond legendary nothing is added.</summary>
    public static int RarityOf(int setId) => Math.Min((int)Rarity.Legendary, OmegaLaboratoryTable.Instance.GetInventoryGearSetRarity(QuorinsInventory.GetPurchasedGloves() ?? [], setId));

    /// <summary>One more row tells that the list goes on with the seasons.</summary>
    void OnScrolling(UIRecyclingListItem entry, int index)
    {
        var row = entry.GetComponent<OmegaSetListItem>();
        if (index < gearSets.Count)
            row?.Init(gearSets[index], gearSets[index] == _chosen, Choose);
        else
            row?.InitDummy();
    }

    sealed record BackupData(GearSetData? Set) : IBackup;

    void Choose(GearSetData set)
    {
        _chosen = set;
        Refresh();
    }

    void Select(bool isOn) => GameItemService.SelectOmegaSet(GearBoxer.Id, _chosen!.ID, (byte)RarityOf(_chosen.ID), isOn, GameItemManager.Told(() =>
    {
        Sounds.Play("Global_UI_Costume_Equip");
        if (!isGone && sceneObject.isShown)
            Refresh();
    }));
}
