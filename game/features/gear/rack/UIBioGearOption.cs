namespace Game.Features.Gear.Rack;

/// <summary>Whom a chip suits, and the two options that it gives him.</summary>
public sealed class UIBioGearOption : SceneComponent
{
    public enum eOptionType
    {
        MAIN_OPTION = 0, FIXED_OPTION,
    }

    /// <summary>None where the text around it says whom it suits.</summary>
    public UILabel? _wearableLabel;
    public BioGearOption[] _Options = [];

    /// <inheritdoc cref="BioGearManager.GetBioGearOptionDesc"/>
    public void RefreshOptions(BioGearItemData bioData, int bioLevel, bool isColorChange, string? setColorString, bool isMaxLevel) => Refresh(bioData, id =>
        BioGearManager.instance.GetBioGearOptionDesc(bioData, id, Math.Max(1, bioLevel), out var desc, out var value, isColorChange, setColorString, isMaxLevel) ? (desc, value) : null);

    public void RefreshUpgradeResultOptions(BioGearItemData bioData, int bioLevel, string setColorString) => Refresh(bioData, id =>
        BioGearManager.GetBioGearUpgradeResultOptionDesc(bioData, id, bioLevel, out var desc, out var value, setColorString) ? (desc, value) : null);

    void Refresh(BioGearItemData row, Func<int, (string desc, string value)?> read)
    {
        _wearableLabel?.text = StringTable.Instance.GetItem(row.BioGearEquipCondition > (int)eTargetBody.all_Body
            ? $"Common_FACE_Name_{row.BioGearEquipCondition}" : $"BioGearEquipCondition_{row.BioGearEquipCondition}");
        foreach (var line in _Options)
            line.SetOption(read(line._optionType == eOptionType.MAIN_OPTION ? row.BioGearMainOptionID : row.BioGearFixedOptionID));
    }

    /// <summary>One of the two. Hidden where the chip has none.</summary>
    public sealed class BioGearOption : SceneComponent
    {
        public eOptionType _optionType;
        public UILabel _optionName = null!, _optionDesc = null!;

        public void SetOption((string desc, string value)? option)
        {
            sceneObject.active = option != null;
            var kind = _optionType == eOptionType.MAIN_OPTION ? "BioGearMainOption" : "BioGearFixedOption";
            _optionName.SetTextWithId($"{kind}_Title");
            _optionDesc.SetTextWithId($"{kind}_Desc", option?.desc, option?.value);
        }
    }
}
