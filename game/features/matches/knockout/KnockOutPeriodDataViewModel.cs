namespace Game.Features.Matches.Knockout;

/// <summary>A rule of the week: something that is worth more, or something that makes the run harder if the player wants it.</summary>
public sealed class KnockOutPeriodDataViewModel
{
    readonly KnockOutSeasonData _data;
    readonly Func<bool>? _onEventCheckCondition;

    /// <summary>Boxer, gloves and skill are those that fight now; the others stand since the run began.</summary>
    public KnockOutPeriodDataViewModel(KnockOutSeasonData data)
    {
        _data = data;
        _onEventCheckCondition = data.SubType switch
        {
            eKnockOutSeasonSubType.Character => () => IdList.Contains(Run.CurrentCharacterID),
            eKnockOutSeasonSubType.Gear => () => Boxer?.GetEquippedAllGearItemList().Exists(gear => gear.GearItemData is { } row && IdList.Contains(row.UniqueUpgradeID)) == true,
            eKnockOutSeasonSubType.Skill => () => Boxer is { } boxer && IdList.Any(boxer.OwnedSkillDict.ContainsKey),
            eKnockOutSeasonSubType.Mode => () => Run.IsHardMode,
            eKnockOutSeasonSubType.DmgDown => () => Run.IsDmgDown,
            eKnockOutSeasonSubType.Unrecoverable => () => Run.IsUnrecoverable,
            _ => null,
        };
    }

    public eKnockOutSeasonType Type => _data.Type;
    public eKnockOutSeasonSubType SubType => _data.SubType;
    public int Order => _data.Order;
    public IReadOnlyList<int> IdList => _data.IdList;

    /// <summary>Percent that a victory brings more.</summary>
    public int BuffValue => _data.Value;
    public string ImageName => _data.Image;
    public string Name => StringTable.Instance.GetItem(_data.Name);
    public string Desc => StringTable.Instance.GetItem(_data.Desc);

    /// <summary>More of it; where boxers are welcome, who they are.</summary>
    public string SubDesc => SubType == eKnockOutSeasonSubType.Character
        ? StringTable.Instance.Format(_data.SubDesc, string.Join(", ", IdList.Select(id => StringTable.Instance.GetItem($"Common_FACE_Name_{id}")))) ?? ""
        : StringTable.Instance.GetItem(_data.SubDesc);

    /// <summary>It is met, or the player wants it.</summary>
    public bool IS_SELECTED { get; private set; }

    static KnockoutManager Run => KnockoutManager.instance;

    static AccountCharacterData? Boxer => AccountDataManager.UserData?.GetCharacterData(Run.CurrentCharacterID);

    public bool UpdateCondition() => _onEventCheckCondition?.Invoke() == true;

    public int GetBonus() => UpdateCondition() ? BuffValue : 0;

    public int GetSelectedBonus() => IS_SELECTED ? BuffValue : 0;

    public bool ResetSelectState() => IS_SELECTED = UpdateCondition();

    /// <summary>Only what makes the run harder can be chosen.</summary>
    public bool ToggleSelectState() =>
        Type == eKnockOutSeasonType.Challenge && SubType != eKnockOutSeasonSubType.Update && (IS_SELECTED = !IS_SELECTED);
}
