using C = Rules.Constants.ConstantsType;

namespace Game.Data;

/// <summary>Values of the constant table, in the types in which the game uses them. A constant that the table lacks reads 0.</summary>
public sealed partial class Constants
{
    public int roundCount => Int(C.RoundCount);
    public int ChallengMatchRequireAp => Int(C.ChallengeMatchRequireAp);
    public int RevengeMatchRequireAp => Int(C.RevengeMatchRequireAp);
    public int RankerMatchRequireAp => Int(C.RankerMatchRequireAp);
    public int SocialMatchRequireAp => Int(C.SocialMatchRequireAp);
    public int SocialMatchTerm => Int(C.SocialMatchTerm);
    public int SocialMatchFriendPointMaxValue => Int(C.SocialMatchFriendPointMaxValue);
    public int SuperRich_Vehicle_ReduceTime => Int(C.SuperRich_Vehicle_ReduceTime);
    public int SuperRich_Dummy_House => Int(C.SuperRich_Dummy_House);
    public int SuperRich_Dummy_Staff => Int(C.SuperRich_Dummy_Staff);
    public int LastChatMessageMaintainTime => Int(C.LastChatMessageMaintainTime);
    public int MaxCostumeTicket => Int(C.MaxCostumeTicket);
    public int GymPointMaxValue => Int(C.GymPointMaxValue);
    public int StaffIncreaseDefenceEvasionValue => Int(C.StaffIncreaseDefenceEvasionValue);
    public int StaffEnergyBarFreeValue => Int(C.StaffEnergyBarFreeValue);
    public int StaffHyperBoostFreeValue => Int(C.StaffHyperBoostFreeValue);
    public int StaffIncreaseTireEffect => Int(C.StaffIncreaseTireEffect);
    public int StaffSponsorActiveEasyValue => Int(C.StaffSponsorActiveEasyValue);
    public int Staff_CommissionValue_Hard => Int(C.Staff_CommissionValue_Hard);
    public int Staff_CommissionValue_Soft => Int(C.Staff_CommissionValue_Soft);
    public int Staff_CommissionValue_Ad => Int(C.Staff_CommissionValue_Ad);
    public int StaffCommissionPointMaxValue => Int(C.StaffCommissionPointMaxValue);
    public int KnockoutOppoGroupCount => Int(C.KnockoutOppoGroupCount);
    public int KnockoutCharContinueLimit => Int(C.KnockoutCharContinueLimit);
    public int KnonkoutRankingResetTerm => Int(C.KnonkoutRankingResetTerm);
    public int KnonkoutUserDPSaveTerm => Int(C.KnonkoutUserDPSaveTerm);
    public int TagMatchRankingResetTerm => Int(C.BattleLaboratoryRankingResetTerm);
    public int TagMatchRetryPrice => Int(C.TagMatchRetryPrice);
    public int AllStaff_HCHire_Cost => Int(C.AllStaff_HCHire_Cost);
    public int AllStaff_HCHire_DiscountValue => Int(C.AllStaff_HCHire_DiscountValue);
    public int AllStaff_HCHire_PeriodMin => Int(C.AllStaff_HCHire_PeriodMin);
    public int TodayStaff_FreeHire_PeriodMin => Int(C.TodayStaff_FreeHire_PeriodMin);
    public int FriendInvite_WelcomeMission_AchivID => Int(C.FriendInvite_WelcomeMission_AchivID);

    public static float chocolateBarDPRecoveryRate => Float(C.ChocolateBarDPRecoveryRate);
    public static float chocolateBarHPRecoveryRate => Float(C.ChocolateBarHPRecoveryRate);
    public static float injuryRecoveryRate => Float(C.InjuryRecoveryRate);
    public static float rageRecoveryValue => Float(C.RageRecoveryValue);
    public static float clinchSuccessBaseDpRecoverRate => Float(C.ClinchSuccessBaseDpRecoverRate);
    public static float clinchButtonOccurConditionOneDamageRate => Float(C.ClinchButtonOccurConditionOneDamageRate);
    public float AiPlayDataFakeChanceBase => Float(C.AiPlayDataFakeChanceBase);
    public float AiPlayDataFakeChanceHandler => Float(C.AiPlayDataFakeChanceHandler);
    public static float staminaBurningActiveValue => Float(C.StaminaBurningActiveValue);
    public float KnockoutDefaultDPRecovery => Float(C.KnockoutDefaultDPRecovery);
    public float KnockoutDPRecoveryWeight => Float(C.KnockoutDPRecoveryWeight);
    public static float leagueSearchDelayDelta => Float(C.LeagueSearchDelayDelta);
    public static float leagueSearchDelayMax => Float(C.LeagueSearchDelayMax);
    public static float damageDownPercentSkillHandler => Float(C.DAMAGE_DOWNPERCENT_SKILL_HANDLER);

    // -1 while the table lacks the constant or was not built yet.

    public int GetFriendPointRewardGachaPeriod() => IntOr(C.FriendPointRewardGachaPeriod, -1);
    public int GetSocialFriendsLimit() => IntOr(C.SocialFriendsLimit, -1);
    public int GetSocialGiftSendLimit() => IntOr(C.SocialGiftSendLimit, -1);
    public int GetSocialMatchLimit() => IntOr(C.SocialMatchLimit, -1);
    public int GetSocialBreakUpLimit() => IntOr(C.SocialBreakUpLimit, -1);
}
