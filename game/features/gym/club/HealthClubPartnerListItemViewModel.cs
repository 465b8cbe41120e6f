namespace Game.Features.Gym.Club;

/// <summary>Somebody who could train along.</summary>
/// <param name="charIndex">0 for nobody.</param>
public sealed class HealthClubPartnerListItemViewModel(int charIndex)
{
    public int CharIndex => charIndex;
    public string SpriteName { get; } = CharacterTable.Instance.GetSelectableCommonData(charIndex)?.IconName ?? "";

    /// <summary>Today he learns more.</summary>
    public bool IsPartner { get; } = HealthClubManager.ISPartnerCharDayOfWeek(CommonUtil.UTCNow.DayOfWeek, charIndex);

    public int PartnerTrainingEfficiency { get; } = HealthClubManager.GetTrainingEfficiencyPercent(charIndex);

    /// <summary>The player hasn't hired him.</summary>
    public bool IsLocked { get; } = charIndex > 0 && AccountDataManager.UserData?.GetCharacterData(charIndex) == null;
}
