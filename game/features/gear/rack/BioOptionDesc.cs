namespace Game.Features.Gear.Rack;

/// <summary>A kind of help that the archive gives: how much it is together, and unfolded what each step brings.</summary>
public sealed class BioOptionDesc : SceneComponent
{
    const float Header = 76, Gap = 8, _benefitDescGroupItemHeight = 26;

    Action<BioOptionDesc>? _onToggle;
    int _steps;

    public UILabel _titleLabel = null!, _levelLabel = null!, _optionLabel = null!;
    public Widget _tableBackground = null!;
    public SceneObject _toggle = null!, _table = null!;

    /// <summary>A line for each step.</summary>
    public BioOptionDescListItem[] _listItem = [];

    [Runtime] public bool onActive { get; private set; }

    public float Height => Header + Gap + (onActive ? (_steps * _benefitDescGroupItemHeight) + Gap : 0);

    public void Init(int groupID, Action<BioOptionDesc> onToggle)
    {
        _onToggle = onToggle;
        sceneObject.name = $"Group{groupID}";
        var (manager, row) = (BioGearCollectionManager.instance, BioGearCollectionTable.Instance.GetBioGearCollectionAbilityGroupData(groupID)!);
        var (total, first) = (manager.GetActiveGroupAbliltyMainValue(groupID), BioGearCollectionTable.Instance.GetAbilityListByGroup(groupID)![0]);
        _titleLabel.SetTextWithId("Scene_BioCollectionPanel_AbilityList_AbilityGroupName_Color", StringTable.Instance.GetItem(row.GroupName));
        if (total > 0)
            _levelLabel.SetTextWithId("Scene_BioCollectionPanel_AbilityList_TotalMainAbilityValue_ActiveColor", StringTable.Instance.Format(first.StringDisplayValueMain, total));
        else
            _levelLabel.SetTextWithId("Scene_BioCollectionPanel_AbilityList_TotalMainAbilityValue_InActiveColor");
        _optionLabel.text = manager.GetActiveGroupAbliltyDetailValueList(groupID) is { Count: > 0 } values
            ? BioGearCollectionManager.GetDetailValueString(StringTable.Instance.GetItem(row.ActiveGroupDesc), values) : StringTable.Instance.GetItem(row.InActiveGroupDesc);

        var steps = BioGearCollectionManager.GetAbilityListByGroup(groupID).ToList();
        _steps = Math.Min(steps.Count, _listItem.Length);
        for (var i = 0; i < _listItem.Length; i++)
        {
            _listItem[i].sceneObject.active = i < steps.Count;
            if (i >= steps.Count)
                continue;

            var (level, ability) = (steps[i].Key, BioGearCollectionTable.Instance.GetBioGearCollectionAbilityData(steps[i].Value)!);
            var isActive = level <= manager.BioChipTotalLevel;
            var value = StringTable.Instance.Format(isActive ? ability.StringDisplayValueMain : ability.StringDisplayValueMainInActive, ability.DisplayValueMain);
            _listItem[i].Set(StringTable.Instance.Format(isActive ? "Scene_BioCollectionPanel_AbilityList_DetailList_MainAbilityValue_ActiveColor"
                : "Scene_BioCollectionPanel_AbilityList_DetailList_MainAbilityValue_InActiveColor", level, value) ?? "",
                BioGearCollectionManager.GetAbilityDetailString(ability, isActive));
        }

        SetToggle(false);
    }

    /// <summary>Bound to the whole row.</summary>
    public void OnToggle()
    {
        SetToggle(!onActive);
        _onToggle?.Invoke(this);
    }

    public void SetToggle(bool toggle)
    {
        (onActive, _table.active) = (toggle, toggle);
        _toggle.transform.localRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, toggle ? MathF.PI : 0);
        _tableBackground.height = (int)(Height - Gap);
    }

    public static string GroupName(BioGearCollectionAbilityData? ability) =>
        StringTable.Instance.GetItem(BioGearCollectionTable.Instance.GetBioGearCollectionAbilityGroupData(ability?.AbilityGroupID ?? 0)?.GroupName ?? "");

    public static string MainValue(BioGearCollectionAbilityData? ability) => ability == null ? "" : StringTable.Instance.Format(ability.StringDisplayValueMain, ability.DisplayValueMain) ?? "";
}
