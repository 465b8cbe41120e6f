namespace Server;

/// <summary>
/// Passes that go once, with what the player is and has: his level, his chips, the winner's boxes that he opened. Their steps open one after
/// another, and nothing in them ends.
/// </summary>
public sealed class StepPasses : IFeature
{
    const string Letter = "Mail_Pass";

    public void AddTo(RequestTable table) => table.On(ZRServiceAddress.SeasonPass.url_requestReceiveStepSeasonPassReward, Take);

    public void AddGameData(Request request)
    {
        request.Tell("STEP_SEASON_LIST", StatesOf(request.Account).ConvertAll(state => new StepSeasaonDec
        {
            pass_status = state, reward_status = request.Account.Get<StepClaims>().Claims.FindAll(claim => claim.pass_id == state.pass_id),
        }));
        TellTickets(request);
    }

    /// <summary>Points follow what the player has, so there is nothing to count.</summary>
    public void AddChanges(Request request)
    {
        if (request.Account.HasChanged<ProfileData>() || request.Account.HasChanged<BioGears>() || request.Account.HasChanged<PlayRecord>()
            || request.Account.HasChanged<StoryStars>())
            request.Tell("CHANGE_STEP_SEASONPASS_LIST", StatesOf(request.Account));
    }

    public static void Open(Request request, int step)
    {
        request.Account.Change<StepClaims>().Bought.Add(step);
        TellTickets(request);
    }

    static void TellTickets(Request request) => request.Tell("STEP_SEASONPASS_PURCHASES",
        request.Account.Get<StepClaims>().Bought.ConvertAll(step => new StepSeasonPassPurchase { member_idx = request.Account.MemberIdx, pass_groupuid = step }));

    static void Take(Request request)
    {
        var (account, level) = (request.Account, request.Int("REWARD_PASS_LEVEL", 1));
        var tracks = (PassTracks)request.Int("REWARD_TYPE", (int)PassTracks.Free, (int)(PassTracks.Free | PassTracks.Paid));
        var pass = StepSeasonPassTable.Instance.GetStepSeasonPass(request.Int("PASS_UID"));
        var step = pass?.GetStepSeasonGroupByStepId(request.Int("PASS_STEP"));
        var row = step?.GetPassRewardData(level);
        request.Require(row != null && IsReached(account, pass!, step!, row), "This level is not reached", ExceptionCodes.ACHIEVEMENT_NOT_NOW);

        var claims = account.Change<StepClaims>();
        if (claims.Find(pass!, step!) is not { } known)
            claims.Claims.Add(known = new() { member_idx = account.MemberIdx, pass_id = pass!.PassUID, step_id = step!.StepId });
        var bit = BitOf(level);
        var packages = new List<int>();
        if (tracks.HasFlag(PassTracks.Free) && (known.free_rwd_status & bit) == 0)
        {
            known.free_rwd_status |= bit;
            packages.Add(row!.FreeRewardPackageID);
        }
        if (tracks.HasFlag(PassTracks.Paid) && (known.paid_rwd_status & bit) == 0 && claims.Bought.Contains(step!.GroupUid))
        {
            known.paid_rwd_status |= bit;
            packages.Add(row!.PaidRewardPackageID);
        }

        request.Require(packages.Count > 0, "This gift was taken, or needs the ticket", ExceptionCodes.ACHIEVEMENT_NOT_NOW);
        PassTimes.Send(account, Letter, packages);
        request.Tell("CHANGE_STEP_SEASONPASS_REWARDS", known);
    }

    /// <summary>The gift for everybody waits.</summary>
    public static bool CanTake(Account account, StepSeasonPassDataGroup pass, StepSeasonGroup step, StepSeasonPassData row) => IsReached(account, pass, step, row)
        && (account.Get<StepClaims>().Find(pass, step) is not { } known || (known.free_rwd_status & BitOf(row.PassLevel)) == 0);

    static long BitOf(int level) => 1L << level - 1;

    static bool IsReached(Account account, StepSeasonPassDataGroup pass, StepSeasonGroup step, StepSeasonPassData row) =>
        IsOpen(account, step) && PointsOf(account, pass) >= step.PreviousStepExp + row.PreviousLevelExpTotal;

    static bool IsOpen(Account account, StepSeasonGroup step) =>
        step.OpenDate <= account.Now && AchievementTable.Instance.Get(step.GroupData.Unlock_AchvID) is { } goal && AchievementProgress.IsReached(account, goal);

    static List<StepSeasonPassStatus> StatesOf(Account account) =>
    [
        .. StepSeasonPassTable.Instance.GetStepSeasonPassList()
            .Select(pass => new StepSeasonPassStatus { member_idx = account.MemberIdx, pass_id = pass.PassUID, pass_exp = PointsOf(account, pass) }),
    ];

    static long PointsOf(Account account, StepSeasonPassDataGroup pass) => pass.SeasonPassType switch
    {
        // The first gift comes with the level that stands on it.
        SeasonPassType.StepLevelUpPass => Math.Max(0, account.Get<ProfileData>().Level - pass.StepGroupList.Values.First().DisplayStartLevel),
        SeasonPassType.StepBioArchiveUpPass => account.Get<BioGears>().Owned.Sum(chip => chip.item_level),
        SeasonPassType.StepVictoryOpenPass => account.Get<PlayRecord>().GetValue(PlayLogType.CrownBoxOpenCount),
        SeasonPassType.StepSubStoryModeStarPass => StepSeasonPassTable.CalcStepSubStoryModeStarPassMissionCount(pass, account.Get<StoryStars>().Earned),
        _ => pass.DefaultExp,
    };
}

/// <summary>What a player has taken and bought of passes that open step by step.</summary>
public sealed class StepClaims
{
    [JsonAttrib] public List<StepSeasonPassRewardStatus> Claims { get; set; } = [];

    /// <summary>Steps with a ticket.</summary>
    [JsonAttrib] public List<int> Bought { get; set; } = [];

    public StepSeasonPassRewardStatus? Find(StepSeasonPassDataGroup pass, StepSeasonGroup step) => Claims.Find(claim => claim.pass_id == pass.PassUID && claim.step_id == step.StepId);
}
