namespace Game.UI.Framework.Popups.Common;

/// <summary>What a sweep brings: the box of an earlier result, with its grade and score. The box opens by a touch.</summary>
public sealed class UICommonSweepRewardIcon : SceneComponent
{
    const string TAG_MATCH_SCORE_VALUE = "Popup_TagMatchSweep_PreviousScoreValue", TAG_MATCH_SCORE_GUIDE = "Popup_TagMatchSweep_PreviousScoreGuide";
    const string CLAN_BOSS_SCORE_VALUE = "Popup_ClanBossSweep_PreviousDamageValue", CLAN_BOSS_SCORE_GUIDE = "Popup_ClanBossSweep_PreviousDamageGuide";

    public UIGrade _rankRating = null!;
    public UILabel _score = null!, _scoreGuide = null!, _payment = null!;
    public UICommonRewardIcon_ScrollListItem _boxIcon = null!;

    public void Set(TagMatchRewardData? rewardData)
    {
        if (rewardData != null)
            Show(rewardData.PackageID, rewardData.RewardRank, rewardData.RewardGuide, TAG_MATCH_SCORE_GUIDE, TAG_MATCH_SCORE_VALUE, TagMatchManager.instance.CurrentUIInfo.playerInfo?.score ?? 0);
    }

    /// <param name="userScore">The damage that the player did.</param>
    public void Set(ClanBossPlayRewardData? rewardData, long userScore)
    {
        if (rewardData != null)
            Show(rewardData.RewardPackageID, rewardData.RewardRank, rewardData.RewardGuide, CLAN_BOSS_SCORE_GUIDE, CLAN_BOSS_SCORE_VALUE, userScore);
    }

    void Show(int package, string rank, string guide, string scoreGuide, string scoreValue, long score)
    {
        _boxIcon.SetPackage(package);
        _rankRating.SetRewardRank(rank);
        _score.SetTextWithId(scoreValue, [score]);
        _scoreGuide.SetTextWithId(scoreGuide);
        _payment.sceneObject.active = guide.Length > 0;
        _payment.SetTextWithId(guide);
    }
}
