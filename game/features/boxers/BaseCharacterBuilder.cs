namespace Game.Features.Boxers;

/// <summary>Gathers who a boxer is, what he wears and where he goes, and makes him so.</summary>
public abstract class BaseCharacterBuilder<T> where T : BaseCharacterBuilder<T>
{
    protected Transform? _parentTransform;
    protected string _gameObjectName = "";
    protected int _faceID;
    protected List<InventoryItem>? _costumes;
    protected CostumeItemData? _addOneCostumeData;
    protected GearItem? _mainGlove;
    protected List<GearItem?>? _equipGears;
    protected BasePlayerData? _playerData;
    protected BaseCharacterData? _characterData;
    protected bool _isSilhouette;
    protected int _gloveCostumeID;

    T Self => (T)this;

    public T SetParent(Transform? parent)
    {
        _parentTransform = parent;
        return Self;
    }

    public T SetScenelingName(string name)
    {
        _gameObjectName = name;
        return Self;
    }

    /// <param name="charId">0 for his main boxer.</param>
    public T SetPlayerData(BasePlayerData? player, int charId = 0) =>
        SetPlayerData(player?.GetCharacterDataByCharacterID(charId == 0 ? player.MainCharacterID : charId));

    public T SetPlayerData(BaseCharacterData? boxer)
    {
        if (boxer is not { Owner: { } player })
            return Self;

        SetCostumes([.. boxer.GetEquippedCostumeInventoryItems()], boxer.ID);
        SetGearItems(boxer);
        SetCostumeGlove(boxer.GLOVE_COSTUME_ITEM_ID);
        (_playerData, _characterData) = (player, boxer);
        return Self;
    }

    public T SetCostumes(List<InventoryItem>? costumes, int charId)
    {
        (_costumes, _faceID) = (costumes ?? CharacterBuildUtility.GetDefaultCostumes(charId), charId);
        return Self;
    }

    public T SetGearItems(List<GearItem?>? gears, List<GearSlotItem>? slots)
    {
        _equipGears = gears;
        return SetMainGlove(CharacterBuildUtility.FindMainGlove(gears, slots));
    }

    public T SetGearItems(BaseCharacterData boxer) => SetGearItems([.. boxer.GetEquippedAllGearItemList()], boxer.GetEquippedGearSlotList());

    public T SetMainGlove(GearItem? glove)
    {
        _mainGlove = glove ?? CharacterBuildUtility.GetDefaultGlove();
        return Self;
    }

    public T SetCostumeGlove(int id)
    {
        _gloveCostumeID = id;
        return Self;
    }

    /// <summary>Tries one costume on, if it suits that boxer.</summary>
    public T SetAddOneCostume(CostumeItemData? costume, int charId)
    {
        if (CharacterBuildUtility.IsApplicableCostume(costume, charId))
            (_addOneCostumeData, _faceID) = (costume, charId);
        return Self;
    }

    public T SetSilhouette(bool on)
    {
        _isSilhouette = on;
        return Self;
    }

    public virtual void Reset()
    {
        _parentTransform = null;
        _gameObjectName = "";
        _costumes = null;
        _addOneCostumeData = null;
        _mainGlove = null;
        _equipGears = null;
        _playerData = null;
        _characterData = null;
        (_isSilhouette, _gloveCostumeID) = (false, 0);
    }

    /// <summary>Costumes and gloves.</summary>
    protected abstract void EquipItemData(Character boxer);

    protected void EquipAddOneItemData(Character boxer)
    {
        if (_addOneCostumeData is not { } costume)
            return;

        var names = Look(boxer.GetPartsNames());
        if (costume.costumeType is CostumeType.MAKEUP or CostumeType.FACE)
        {
            var body = CharacterBuildUtility.GetBodyData([new() { id = costume.itemID }], _faceID);
            PartsAsset.SetPartsName(ref names, CostumeType.FACE, body?.FaceAssetName ?? "");
            Wear(boxer, names!, costume.costumeType == CostumeType.MAKEUP ? boxer.BodyShape : body?.BodyShapeName);
            return;
        }

        PartsAsset.SetPartsName(ref names, costume.costumeType, costume.partsName);
        Wear(boxer, names!, boxer.BodyShape);
    }

    protected void EquipSilhouetteItemData(Character boxer)
    {
        var look = CharacterBuildUtility.GetSilhouetteCostumeAssetNames();
        look[CostumeType.GLOVES] = CharacterBuildUtility.GetGloveAssetName(new() { id = (int)ConstantTable.Instance.Get(ConstantsType.SilhouetteGlove) }, null);
        Wear(boxer, look, null, CharacterBuildUtility.GetBodyData(CharacterBuildUtility.GetSilhouetteCostumes(), 0)?.BodyShapeName);
        if (CharacterBuildUtility.instance.SilhouetteMaterial is not { } dark)
            return;

        boxer.silhouette = new(boxer, dark);
        boxer.silhouette.SetMaterialChange();
    }

    /// <summary>Skills, stats, gear, masteries, sponsor and costumes: all that makes him strong.</summary>
    protected virtual void SetOptionData(Character boxer)
    {
        if (_playerData is not { } player || _characterData is not { } data)
            return;

        boxer.characterData = data;
        boxer.statSystem ??= new();
        boxer.statSystem.ApplySystem(player.StatSystem);
        boxer.BotSkillSystem?.ResetSkillData();
        boxer.BotSkillSystem?.AddSkillRange((player as AIPlayerData)?.BotSkillDataList);
        boxer.skillSystem?.RemoveAll();
        boxer.skillSystem?.SetSkills(eSkillGroup.Default, data.GetFightSkills());
        boxer.staminaSystem?.SetUsedStaminaOptions();
        boxer.ApplyGearOptions(data.ID, [.. data.GetEquippedAllGearItemList()], data.EquippedOmegaSet, player.GearPotentialList);
        if (player is AIPlayerData)
            boxer.MasterySystem?.ApplyMasteryData(player.PublicCharEquippedMasteryIDList);
        else if (player == AccountDataManager.UserData)
            boxer.MasterySystem?.ApplyMasteryData(data.ID, isForceApplyData: true);
        else
            boxer.MasterySystem?.ApplyMasteryData([.. player.EquippedMasteryInfoList.Where(mastery => mastery.character_id == data.ID)]);
        if (GameManager.matchType != MatchType.TUTORIAL)
            SuperComboManager.instance.Activate(boxer, player);
        if (_costumes != null)
            boxer.costumeOptionSystem?.BuildItemOptions(_costumes.Select(costume => costume.id), _faceID);
    }

    /// <summary>Gloves of a show win over those of the gear, except where the player looks after his gear.</summary>
    protected string GlovePart() => GameManager.curGameMode is not GearScreenMode && PerformanceCoordinationManager.Instance.GetItemResourceName(_gloveCostumeID) is { Length: > 0 } look
        ? look
        : CharacterBuildUtility.GetGloveAssetName(_mainGlove ?? _equipGears?.FirstOrDefault(gear => gear != null), _equipGears);

    protected void Wear(Character boxer, Dictionary<CostumeType, string> look, string[]? from, string? shape)
    {
        var names = from == null ? null : Look(from);
        foreach (var (type, part) in look)
            PartsAsset.SetPartsName(ref names, type, part);
        Wear(boxer, names!, shape);
    }

    void Wear(Character boxer, string[] names, string? shape)
    {
        var isDyed = _costumes != null && boxer.TakeColors(CharacterBuildUtility.GetPartsColors(_costumes));
        boxer.silhouette?.RestoreMaterial();
        boxer.silhouette = null;
        if (isDyed || !CharacterBuildUtility.CompareAssetName(boxer, names, shape))
            boxer.Equip(names, shape);
    }

    static string[]? Look(string[] names) => names.Length > 0 ? [.. names] : null;
}
