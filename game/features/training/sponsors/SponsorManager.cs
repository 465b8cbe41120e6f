namespace Game.Features.Training.Sponsors;

/// <summary>The player's sponsors: who is ready for more, who backs whom, and what that does in a match.</summary>
public sealed class SponsorManager : MonoSingleton<SponsorManager>, IAnswerReader
{
    public static readonly IntentKey<UserSponsorOption> USER_SPONSOR_OPTION_KEY = new();

    readonly FilteredRandomChance _randomChance = new();

    /// <summary>As they were before an answer that nobody heard of yet.</summary>
    UserSponsorOptionGroup? _before;

    /// <summary>Tells of the player's sponsors before and after.</summary>
    public event Action<UserSponsorOptionGroup, UserSponsorOptionGroup>? onLevelUp, onExpChange;

    /// <summary>The player's own.</summary>
    public static UserSponsorOptionGroup UserSponsorDataGroup => new(AccountDataManager.UserData?.PlayerVip);

    /// <summary>Whoever backs a boxer: a player's, an opponent's, or one of a replay. None for a sponsor who doesn't know him.</summary>
    public static UserSponsorOption? GetUserSponsorOption(EquppiedVIP? worn) =>
        worn is { VIPLevel: > 0 } && VipTable.Instance.GetSponsorDataGroup(worn.VIPID) is { } group ? group.MakeSponsorOption(worn.VIPLevel) : null;

    /// <summary>What a boxer's sponsor does for him in a match.</summary>
    public static VipOption? GetVipOption(Character boxer) =>
        boxer.characterData?.EquippedSponsorOption is { } option ? new(option) : null;

    /// <summary>How many of them know the player that well.</summary>
    public static int GetTargetLevelSponsorCount(int level) => UserSponsorDataGroup.All.Count(option => option.Level >= level);

    public static bool IsExistSponsorToLevelUp() => UserSponsorDataGroup.All.Any(option => option.ExpFactor >= 1);

    public static bool IsCurrentSponsorToLevelUp(int vipId) => UserSponsorDataGroup.GetUserSponsrOption(vipId)?.ExpFactor >= 1;

    /// <summary>He would do more for the player, or pays for a whole set of his gear.</summary>
    public static bool IsReady(int vipId) => IsCurrentSponsorToLevelUp(vipId) || VipManager.IsWaiting(vipId);

    /// <summary>Whom a list of them opens with: one who is ready, since the player may have been led to him.</summary>
    /// <param name="worn">Whoever backs the boxer. He comes before his equals.</param>
    public static int GetFirst(int worn) => UserSponsorDataGroup.All.Select(option => option.VipId).Where(IsReady).OrderBy(id => id != worn).FirstOrDefault(worn);

    /// <summary>While the next step is to wear a badge: the one of who knows the player best. The first sponsor gives way to his equals.</summary>
    public static bool IsIndicatorTarget(int vipId)
    {
        List<UserSponsorOption> mine = [.. UserSponsorDataGroup.All];
        return CoreTaskIndicatorManager.instance.IsIndicated(CoreTaskIndicatorSetListData.eConditionType.SponsorSlotEmpty)
            && mine.Skip(1).Concat(mine.Take(1)).MaxBy(option => option.Level)?.VipId == vipId;
    }

    /// <summary>Leads to where experience with a sponsor is earned.</summary>
    public static void GoToSponsorExpContents(int destinationId) => DestinationTractionDataManager.instance.DoGuide(destinationId);

    public static void GotoSponsorDetailView(UserSponsorOption option) =>
        GameManager.Goto(GameSceneType.SponsorInfo, new() { { USER_SPONSOR_OPTION_KEY, option } });

    /// <summary>The player's chance has no long runs, an opponent's is plain.</summary>
    /// <param name="chance01">0 to 1.</param>
    public bool Random(Character target, float chance01) =>
        GameManager.IsPlayer(target) ? _randomChance.Next(chance01) : chance01 >= 1 || RandomSource.main.Range(0f, 1f) < chance01;

    /// <param name="vipId">0 takes the badge off.</param>
    public void Equip(int charId, int vipId, Action<QuorinsResult>? onResult = null) => VipService.RequestEquip(charId, vipId, result =>
    {
        if (result.isSuccess)
            CoreTaskIndicatorManager.instance.CheckCoreTaskCondition();
        onResult?.Invoke(result);
    });

    /// <summary>He does more from now on or, after his last level, sends a gift.</summary>
    /// <param name="onResult">Only called when he does.</param>
    public void RequestLevelComplete(UserSponsorOption option, Action<UserSponsorOptionGroup> onResult)
    {
        var before = UserSponsorDataGroup;
        VipService.RequestLevelUp(option.VipId, () =>
        {
            onLevelUp?.Invoke(before, UserSponsorDataGroup);
            onResult(UserSponsorDataGroup);
        });
    }

    public static void ReadAnswer(JsonData answer)
    {
        if (answer.ToObject<PlayerVip>("PLAYER_VIP") is { } sponsors)
            instance.ChangeUserSponsorOptionGroup(sponsors);
    }

    /// <summary>An answer told of the sponsors.</summary>
    public void ChangeUserSponsorOptionGroup(PlayerVip now)
    {
        if (AccountDataManager.UserData is not { } player)
            return;
        _before ??= UserSponsorDataGroup;
        player.InitAllVipInfo(now);
    }

    /// <summary>
    /// Says what the last answer changed, and when one of them is ready for more. Whoever asked has shown his answer by now: a box that
    /// opens hears of it, and holds the news back until one has seen what is in it.
    /// </summary>
    public void TellExpChange()
    {
        if (_before is not { } before)
            return;
        _before = null;
        if (!ContentsUnlock.IsUnlock("Sponsors"))
            return;

        onExpChange?.Invoke(before, UserSponsorDataGroup);
        if (UserSponsorDataGroup.All.FirstOrDefault(option => option.ExpFactor >= 1 && before.GetUserSponsrOption(option.VipId)?.ExpFactor < 1) is { } ready)
            "FeedbackToast_SponsorReady".ShowAsNews(StringTable.Instance.GetItem(ready.Name));
    }

    public override void Init(Intent it) => onExpChange = UISponsorExpGetAlert.OnChangeExp;

    /// <summary>The next game data replace everything, and no box is open any more.</summary>
    public override void OnReset() => (_before, UISponsorExpGetAlert.Wait) = (null, false);
}
