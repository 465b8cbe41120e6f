namespace Game.Features.Houses;

/// <summary>What the household asks for, as a page of the missions: of the day, which can be exchanged, or of the week.</summary>
public sealed record RegularMissionPage(ePeriodType Period)
    : GoalPage(Period == ePeriodType.DailyRegularMission ? "Missions_HouseholdDay" : "Missions_HouseholdWeek", "home")
{
    const string Film = "DailyMissionRotate";

    public override bool IsOpen => SuperrichMissionManager.IsUnlockContents && (Period == ePeriodType.DailyRegularMission || Group.Missions.Count > 0);

    public override IReadOnlyList<Goal> Goals => [.. Group.Missions.Select(ToGoal)];

    public override DateTime? Ends => Period == ePeriodType.DailyRegularMission
        ? CommonUtil.UTCNow.Date.AddDays(1) : CommonUtil.UTCNow.Date.AddDays(7 - ((int)CommonUtil.UTCNow.DayOfWeek + 6) % 7);

    public override string Note => Group.IsEventProcessing ? "Missions_DoublePay" : "";

    public override IReadOnlyList<GoalOffer> Offers
    {
        get
        {
            if (Period != ePeriodType.DailyRegularMission || Group.Missions.Count == 0)
                return [];

            var canExchange = SuperrichMissionManager.instance.DailyMissionGroup.CanRefreshMissionInfo;
            var price = SuperRichRegularMissionTable.Instance.GetRotateData(DivisionLeagueManager.instance.curRanking?.Tier ?? 1);
            var forCoins = new GoalOffer(
                StringTable.Instance.Format("Missions_Exchange", StringTable.Instance.Format("Common_RewardExpressWay_SpiritGold", price?.ItemValue ?? 0)) ?? "",
                canExchange && price != null && AccountDataManager.WealthData?.CanPurchase(price.ItemType, price.ItemValue, 0) == true, () => Exchange(null));
            return AdManager.instance.IsReady(Film) && AdTable.Instance.Get(Film) is { } film
                ? [new(StringTable.Instance.GetItem("Missions_ExchangeFilm"), canExchange, () => Watch(film.ID)), forCoins] : [forCoins];
        }
    }

    SuperRichMissionGroup Group => SuperrichMissionManager.instance.GroupOf(Period);

    public override void Load(Action done) => SuperrichMissionManager.instance.RequestRefreshMissionStatus(force: true, done);

    static void Watch(int film) => AdManager.instance.Show(isWatched =>
    {
        if (isWatched)
            Exchange(film);
    }, Film);

    static void Exchange(int? film) => SuperrichMissionManager.RequestRefreshDailyMission(film, result =>
    {
        if (result.isSuccess)
            Toast.Create(StringTable.Instance.GetItem("Missions_Exchanged"), "home", Toast.eBgColorType.Blue).Show();
        UIPanelManager.instance.TellCurrent<AchievementsPanel>(panel => panel.Refresh());
    });

    Goal ToGoal(MissionInfo mission) => new(
        StringTable.Instance.Format(mission.Row.Mission_Desc, mission.Row.RegularMissionValue) ?? "", Math.Min(mission.Current.Value, mission.Row.RegularMissionValue),
        mission.Row.RegularMissionValue, RewardTable.Instance.GetPackageItem(Group.GetMissionReward(mission)) ?? [])
    {
        IsTaken = mission.Current.IsRewarded, Way = mission.TractionId,
        Take = done => SuperrichMissionManager.RequestReward(Period, mission, (result, _) => done(result.isSuccess)),
    };
}
