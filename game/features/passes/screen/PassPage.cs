/*
 * Brings three sources of pass data into one shape for a screen: levels with two gifts each,
 * tasks, tickets, points and an end. PassPage sets the contract and its fallbacks, and the
 * subclasses compute their answers from managers, tables or view models at each read. What they
 * return is therefore a snapshot, to be read again after a take, a skip or a load. A Goal carries
 * its own Take, which sends the request and reports success to a callback. Part is what a caller
 * sets; it selects the group whose Tasks show, or the step behind the levels and tickets of a step
 * pass.
 */
namespace Game.Features.Passes.Screen;

/// <summary>A level of a pass, with its gift for everybody and the one that needs a ticket.</summary>
public sealed record PassLevel(int Number, bool IsReached, Goal Free, Goal Paid);

/// <summary>What opens the second gifts of a pass.</summary>
/// <param name="Now">A package that comes at once; 0 for none.</param>
public sealed record PassTicket(int Product, string Name, string Desc, int Now, bool IsBought);

/// <summary>A pass on the screen of the passes: all look the same, whatever fills them.</summary>
public abstract class PassPage
{
    public abstract int Id { get; }

    /// <summary>Keys: its tab, its name, and what brings its points.</summary>
    public abstract string Tab { get; }
    public abstract string Title { get; }
    public abstract string Help { get; }

    public abstract int Level { get; }

    /// <summary>Within the level. Nothing is needed beyond the last one.</summary>
    public abstract (long Have, int Need) Points { get; }

    /// <summary>Never, for some.</summary>
    public virtual DateTime? End => null;

    /// <summary>0: this level can't be skipped.</summary>
    public virtual int SkipPrice => 0;

    public abstract IReadOnlyList<PassLevel> Levels { get; }

    /// <summary>Its weeks or steps, by their names.</summary>
    public virtual IReadOnlyList<string> Parts => [];

    /// <summary>Which of them shows.</summary>
    public int Part { get; set; }

    /// <summary>What the player can do for it, in the part that shows.</summary>
    public virtual IReadOnlyList<Goal> Tasks => [];

    /// <summary>All that can be taken now, in this order. What comes of one may make the next one ready.</summary>
    public virtual IEnumerable<Goal> Waiting => Levels.SelectMany(level => new[] { level.Free, level.Paid }).Where(gift => gift.IsReady);

    /// <summary>The cheaper one first.</summary>
    public abstract IReadOnlyList<PassTicket> Tickets { get; }

    /// <summary>
    /// One bought ticket is enough, even if the pass sells a second one.
    /// </summary>
    public bool HasTicket => Tickets.Any(ticket => ticket.IsBought);

    public virtual bool IsNew(int part) => false;

    /// <summary>The player looks at it.</summary>
    public virtual void See()
    {
    }

    /// <summary>
    /// A page without skipping still answers, with false, so a caller that waits for done isn't
    /// left hanging.
    /// </summary>
    public virtual void Skip(Action<bool> done) => done(false);

    public virtual void Load(Action done) => done();

    /// <summary>A gift that was reached or not.</summary>
    protected static Goal Gift(int package, bool isReady, bool isTaken, Action<Action<bool>> take) =>
        new("", isReady || isTaken ? 1 : 0, 1, RewardTable.Instance.GetPackageItem(package) ?? []) { Number = package, IsTaken = isTaken, Take = take };
}

/// <summary>Missions fill it; a group of them opens each week.</summary>
public sealed class TrainingPassPage : PassPage
{
    public override int Id => Manager.SeasonPassID;
    public override string Tab => "Pass_Training";
    public override string Title => Manager.MissionPassList?.SeasonPassTitleText ?? "";
    public override string Help => Manager.MissionPassList?.SeasonPassHelpPopupDescText ?? "";
    public override int Level => Manager.MissionPassLevel;
    public override (long Have, int Need) Points => Manager.Points;
    public override DateTime? End => Manager.MissionPassList?.SeasonPassEndDate;
    /// <summary>
    /// The list counts from 0, so index Level is the row after the first Level rows: at level 3 it
    /// is the fourth. After the last row there is no element, and the price becomes 0, which means
    /// no skipping. SeasonPassPage takes its price from the row before that one.
    /// </summary>
    public override int SkipPrice => Manager.Levels.ElementAtOrDefault(Level) is { SkipLevelPriceSwitch: true } next ? next.SkipLevelPrice : 0;

    public override IReadOnlyList<PassLevel> Levels => Manager.Levels.ConvertAll(row => new PassLevel(row.SeasonPassLevel, row.SeasonPassLevel <= Level, Of(row, true), Of(row, false)));

    public override IReadOnlyList<string> Parts => [.. Manager.Groups.Select(group => group.GroupNameString)];

    /// <summary>
    /// A Part outside the groups gives an empty list instead of an error.
    /// </summary>
    public override IReadOnlyList<Goal> Tasks => Manager.Groups.ElementAtOrDefault(Part) is { } group ? TasksOf(group) : [];

    /// <summary>
    /// Missions come first, because their points may lift the level and make more gifts ready; then
    /// the gifts of the levels, then the bonus beyond the last level. Whether that bonus is there
    /// is decided when the property is read, so read Waiting again after each take instead of going
    /// on with an old sequence. NextBeyond is used only after GetCanOverLevelReward has agreed.
    /// </summary>
    public override IEnumerable<Goal> Waiting => Manager.Groups.SelectMany(TasksOf).Where(task => task.IsReady).Concat(base.Waiting)
        .Concat(Manager.GetCanOverLevelReward() ? [Gift(Manager.NextBeyond!.Set_PackageID_OverLvBonus, true, false, Manager.RequestOverLevelReward)] : []);

    /// <summary>
    /// The purchase level counts the tickets from the first one on: at 1 only place 0 is bought, at
    /// 2 places 0 and 1 are.
    /// </summary>
    public override IReadOnlyList<PassTicket> Tickets => SeasonPassPage.TicketsOf(Manager.SeasonPassID, place => place < Manager.MissionPassPurchaseLevel);

    static MissionPassManager Manager => MissionPassManager.instance;

    public override bool IsNew(int part) => Manager.Groups.ElementAtOrDefault(part) is { } group && Manager.IsNew(group);

    /// <summary>
    /// Marks both the pass and the group that shows, so the other groups stay new until their part
    /// is opened.
    /// </summary>
    public override void See()
    {
        Manager.See();
        if (Manager.Groups.ElementAtOrDefault(Part) is { } group)
            Manager.See(group);
    }

    /// <summary>
    /// Asks for the level to be reached, one above the present one, while SeasonPassPage sends the
    /// present level.
    /// </summary>
    public override void Skip(Action<bool> done) => PassService.RequestMissionPassExpPurchase(Manager.SeasonPassID, Level + 1, done);

    public override void Load(Action done) => Manager.ResetPassInfoAndMissionInfo(done);

    static IReadOnlyList<Goal> TasksOf(MissionPassGroupData group) =>
        [.. (MissionPassTable.Instance.GetMissionList(group.MissionGroupID) ?? []).OrderBy(row => row.ListOrder).Select(Of)];

    /// <summary>
    /// Makes a task of a mission that can be repeated up to LimitCntToAchieve times, and shows only
    /// the round that is running.
    /// </summary>
    static Goal Of(MissionData row)
    {
        var (mission, hasTicket) = (Manager.GetMissionInfo(row), Manager.MissionPassPurchaseLevel > 0);
        var (isReady, isDone) = (Manager.CanTake(row), mission.free_reward_count >= row.LimitCntToAchieve);
        // The rounds already paid are taken off: with 5 needed, a value of 8 and 1 round rewarded,
        // 8 - 1 * 5 leaves 3 of 5. A mission that is ready or done shows a full count instead.
        var count = isReady || isDone ? row.RequireCntToAchieve : mission.value - mission.free_reward_count * row.RequireCntToAchieve;
        return new(StringTable.Instance.Format(row.MissionDescString, row.RequireCntToAchieve) ?? "", count, row.RequireCntToAchieve,
            hasTicket ? RewardTable.Instance.GetPackageItem(row.Set_PackageID_Extra) ?? [] : [])
        {
            IsTaken = isDone && !isReady, Way = row.Set_DestinationTractionID, Take = done => PassService.RequestMissionPassExpReward(Manager.SeasonPassID, row, done),
        };
    }

    /// <summary>
    /// The free gift needs only the level; the paid one also needs a purchase level above 0.
    /// </summary>
    static Goal Of(SeasonPassData row, bool isFree)
    {
        var isTaken = Manager.IsTaken(row, isFree);
        return Gift(isFree ? row.FreeRewardPackageID : row.PaidRewardPackageID,
            !isTaken && row.SeasonPassLevel <= Manager.MissionPassLevel && (isFree || Manager.MissionPassPurchaseLevel > 0), isTaken,
            done => PassService.RequestMissionPassreward(Manager.SeasonPassID, row.SeasonPassLevel, isFree, done));
    }
}

/// <summary>One kind of deed fills it. For a while after its end its gifts still wait.</summary>
public sealed class SeasonPassPage(SeasonPassList pass) : PassPage
{
    public override int Id => pass.SeasonPassID;
    public override string Tab => pass.SeasonPassTapName;
    public override string Title => pass.SeasonPassTitleText;
    public override string Help => pass.SeasonPassHelpPopupDescText;
    public override int Level => State.pass_level;
    /// <summary>
    /// The row of the present level holds what it takes to leave it: at level 3 that is Rows[2]. On
    /// the last level the need is 0. Level has to be at least 1 here, or the index would fall below
    /// the list.
    /// </summary>
    public override (long Have, int Need) Points => (State.pass_exp, Level < Rows.Count ? Rows[Level - 1].RequiredPoint : 0);
    /// <summary>
    /// Once the pass has expired, the end with the stay period is asked for, so the clock counts
    /// down the time in which gifts can still be taken.
    /// </summary>
    public override DateTime? End => Manager.GetSeasonPassEnd(Id, withStayPeriod: Manager.IsSeasonPassExpired(Id));
    /// <summary>
    /// An expired pass can't be skipped, nor can its last level.
    /// </summary>
    public override int SkipPrice => !Manager.IsSeasonPassExpired(Id) && Level < Rows.Count && Rows[Level - 1] is { SkipLevelPriceSwitch: true } row ? row.SkipLevelPrice : 0;
    public override IReadOnlyList<PassLevel> Levels => Rows.ConvertAll(row => new PassLevel(row.SeasonPassLevel, row.SeasonPassLevel <= Level, Of(row, true), Of(row, false)));
    /// <summary>
    /// After the end nothing more is offered to a player without the ticket. Who bought it keeps it
    /// in the list, so HasTicket stays true and the paid gifts remain open.
    /// </summary>
    public override IReadOnlyList<PassTicket> Tickets => Manager.IsSeasonPassExpired(Id) && !Manager.IsSeasonPassPurchased(Id) ? [] : TicketsOf(Id, _ => Manager.IsSeasonPassPurchased(Id));

    static SeasonPassManager Manager => SeasonPassManager.instance;

    List<SeasonPassData> Rows => SeasonPassTable.Instance.GetSeasonPassDataList(Id) ?? [];
    /// <summary>
    /// A player with no entry yet starts at level 1 rather than 0, which Points and SkipPrice rely
    /// on when they look up Level - 1.
    /// </summary>
    SeasonPassMemberInfo State => Manager.CurrentSeasonPassMemberInfoDictionary.GetValueOrDefault(Id) ?? new() { pass_level = 1 };

    /// <summary>
    /// The place handed to isBought counts only the products of this pass, in the order of the
    /// table; it is not a product id. TrainingPassPage compares it with its purchase level, while a
    /// season pass ignores it and has one answer for all.
    /// </summary>
    public static IReadOnlyList<PassTicket> TicketsOf(int pass, Func<int, bool> isBought) =>
        [.. SeasonPassProductTable.Items.Values.Where(row => row.TargetSeasonPassID == pass)
            .Select((row, place) => new PassTicket(row.productID, row.ProductName, row.ProductDesc, row.Set_InstantRewardPackageID, isBought(place)))];

    public override void Skip(Action<bool> done) => PassService.RequestSeasonPassLevelup(Id, Level, done);

    Goal Of(SeasonPassData row, bool isFree)
    {
        // A missing pass or level among the claims means that nothing was taken there yet.
        var claims = Manager.CurrentSeasonPassRewardProgressDictionary.GetValueOrDefault(Id)?.GetValueOrDefault(row.SeasonPassLevel);
        var isTaken = isFree ? claims?.is_rewarded_free == true : claims?.is_rewarded_paid == true;
        return Gift(isFree ? row.FreeRewardPackageID : row.PaidRewardPackageID, !isTaken && row.SeasonPassLevel <= Level && (isFree || Manager.IsSeasonPassPurchased(Id)), isTaken,
            done => PassService.RequestReceiveSeasonPassReward(Id, row.SeasonPassLevel, isFree, done));
    }
}

/// <summary>Goes once, with the player himself, step by step.</summary>
public sealed class StepPassPage(StepSeasonPassModel pass) : PassPage
{
    public override int Id => pass.Key;
    public override string Tab => pass.Data.PassData.TapName;
    public override string Title => Step.Data.GroupData.StepPassName;
    public override string Help => Step.IsLocked() ? Step.Data.GroupData.UnLockConditonDesc : Step.Data.GroupData.StepPassDesc;
    /// <summary>
    /// Takes the last reached level in the list, so the list has to ascend. With none reached it is
    /// 0.
    /// </summary>
    public override int Level => Levels.LastOrDefault(level => level.IsReached)?.Number ?? 0;
    /// <summary>
    /// The experience runs on through all steps, so what the earlier ones used is taken off: 250
    /// with 200 before this step shows as 50. The need of 0 makes the panel hide its bar.
    /// </summary>
    public override (long Have, int Need) Points => (pass.PassExp - Step.Data.PreviousStepExp, 0);
    public override IReadOnlyList<string> Parts => Open.ConvertAll(step => step.Data.GroupData.TapName);
    public override IReadOnlyList<PassLevel> Levels => Step.ViewModelList.ConvertAll(level => new PassLevel(level.DisplayLevel, level.IsReached, Of(level, true), Of(level, false)));

    /// <summary>For the step that shows.</summary>
    public override IReadOnlyList<PassTicket> Tickets => StepSeasonPassProductTable.Items.GetValueOrDefault(Step.ProductId) is { } row && !Step.IsLocked()
        ? [new(row.productID, Step.Data.GroupData.StepPassName, row.ProductDesc, 0, Step.IS_PURCHASE)] : [];

    List<StepSeasonPassSubTabViewModel> Open => pass.SubTabViewModelList.FindAll(step => step.IS_ACTIVCATE);
    /// <summary>
    /// Part may point past the open steps, as when 5 is asked with three open; the clamp then gives
    /// the last, index 2. At least one step has to be open, since Clamp throws when its upper bound
    /// is below 0.
    /// </summary>
    StepSeasonPassSubTabViewModel Step => Open[Math.Clamp(Part, 0, Open.Count - 1)];

    public override bool IsNew(int part) => Open.ElementAtOrDefault(part)?.ViewModelList.Exists(level => level.CanGetReward()) == true;

    Goal Of(StepSeasonPassProgressViewModel level, bool isFree)
    {
        var isTaken = isFree ? level.IS_REWARED_FREE : level.IS_REWARED_PAID;
        // The paid gift depends on the ticket of the step that shows, not on one for the whole
        // pass.
        return Gift(isFree ? level.Data.FreeRewardPackageID : level.Data.PaidRewardPackageID, !isTaken && level.IsReached && (isFree || Step.IS_PURCHASE), isTaken,
            done => PassService.RequestReceiveStepSeasonPassReward(pass.Key, Step.Data.StepId, level.Data.PassLevel, isFree ? 1 : 2, claims =>
            {
                // Null claims mean that the request failed. Otherwise the level is updated before
                // done is called, because the caller may read Waiting at once and would find the
                // same gift ready again.
                if (claims != null)
                    level.UpdateRewardStatus(claims);
                done(claims != null);
            }));
    }
}
