namespace Desktop;

/// <summary>Sponsors, staff and everything that makes a boxer better.</summary>
public sealed class TrainingSamples : IScreenSamples
{
    const int Sponsor = 50001;

    public IEnumerable<(string Name, Intent Data)> Samples
    {
        get
        {
            var group = VipTable.Instance.Groups[Sponsor];
            var (before, now) = (group.MakeSponsorOption(4), group.MakeSponsorOption(5));
            return
            [
                ("SponsorEffectDetialPopup", new() { { SponsorManager.USER_SPONSOR_OPTION_KEY, now } }),
                ("SponsorRewardListPopup", new() { { SponsorManager.USER_SPONSOR_OPTION_KEY, now } }),
                ("SponsorExpGuidePopup", new() { { UISponsorExperienceGroupPopup.EXP_TYPE_GROUP_KEY, group.ExperienceDatas.CaseGroupCollections[0] } }),
                ("SponsorUpgradePopup", new() { { UISponsorUpgradePopup.PREV_SPONSOR_OPTION_KEY, before }, { UISponsorUpgradePopup.CURRENT_SPONSOR_OPTION_KEY, now } }),
                ("SkillCoachLevelupPopup", new() { { UISkillCoachLevelUpPopup.VALUE, 4 } }),
            ];
        }
    }
}
