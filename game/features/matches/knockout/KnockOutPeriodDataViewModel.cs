namespace Game.Features.Matches.Knockout;

/// <summary>A rule of the week: something that is worth more, or something that makes the run harder if the player wants it.</summary>
public sealed class KnockOutPeriodDataViewModel(KnockOutSeasonData data)
{
    public eKnockOutSeasonType Type => data.Type;
    public eKnockOutSeasonSubType SubType => data.SubType;
    public int Order => data.Order;
    public IReadOnlyList<int> IdList => data.IdList;

    /// <summary>Percent that a victory brings more.</summary>
    public int BuffValue => data.Value;
    public string ImageName => data.Image;
    public string Name => StringTable.Instance.GetItem(data.Name);
    public string Desc => StringTable.Instance.GetItem(data.Desc);

    /// <summary>It is met, or the player wants it.</summary>
    public bool IS_SELECTED { get; private set; }

    static KnockoutManager Run => KnockoutManager.instance;

    /// <summary>Boxer, gloves and skill are those that fight now; the others stand since the run began.</summary>
    public bool UpdateCondition() => SubType switch
    {
        eKnockOutSeasonSubType.Character => IdList.Contains(Run.CurrentCharacterID),
        eKnockOutSeasonSubType.Gear => Boxer?.GetEquippedAllGearItemList().Exists(gear => gear.GearItemData is { } row && IdList.Contains(row.UniqueUpgradeID)) == true,
        eKnockOutSeasonSubType.Skill => Boxer is { } boxer && IdList.Any(boxer.OwnedSkillDict.ContainsKey),
        eKnockOutSeasonSubType.Mode => Run.IsHardMode,
        eKnockOutSeasonSubType.DmgDown => Run.IsDmgDown,
        eKnockOutSeasonSubType.Unrecoverable => Run.IsUnrecoverable,
        _ => false,
    };

    public int GetBonus() => UpdateCondition() ? BuffValue : 0;

    public int GetSelectedBonus() => IS_SELECTED ? BuffValue : 0;

    public bool ResetSelectState() => IS_SELECTED = UpdateCondition();

    /// <summary>Only what makes the run harder can be chosen.</summary>
    public bool ToggleSelectState() =>
        Type == eKnockOutSeasonType.Challenge && SubType != eKnockOutSeasonSubType.Update && (IS_SELECTED = !IS_SELECTED);

    static AccountCharacterData? Boxer => AccountDataManager.UserData?.GetCharacterData(Run.CurrentCharacterID);
}
