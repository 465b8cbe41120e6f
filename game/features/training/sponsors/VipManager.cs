namespace Game.Features.Training.Sponsors;

/// <summary>Whole sets of a sponsor's gear: each pays once for whoever has owned all its pieces.</summary>
public sealed class VipManager : MonoSingleton<VipManager>
{
    static AchievementManager Achievements => AchievementManager.instance;

    public static string GetGradeName(VipGradeType grade) => StringTable.Instance.GetItem($"Common_GradeDescForIcon_{grade}");

    public static List<GearItemData> PiecesOf(SponsorSetData set)
    {
        var list = int.TryParse(AchievementTable.Instance.Get(set.AchievementId)?.AchievementValue, CultureInfo.InvariantCulture, out var id) ? AchievementTable.Instance.GetItemCollection(id) : null;
        return [.. (list?.CollectList ?? []).Select(piece => GearItemTable.Instance.Get(piece)).OfType<GearItemData>()];
    }

    /// <summary>All pieces were his, and he has not been paid.</summary>
    public static bool IsCompletable(SponsorSetData set) => Achievements.CanComplete(set.AchievementId) && !Achievements.IsRewarded(set.AchievementId);

    public static bool IsWaiting(int sponsorId) => VipTable.Instance.GetSets(sponsorId).Exists(IsCompletable);

    public void RequestCompleteSet(SponsorSetData set, Action<QuorinsResult, List<GameItemReward>?> callback) =>
        Achievements.RequestComplete(set.AchievementId, (result, _, rewards) => callback(result, rewards));
}
