namespace Game.UI.Framework.Popups.Common;

/// <summary>What a sweep brings: the box of an earlier result, with its grade and score. The box opens by a touch.</summary>
public sealed class UICommonSweepRewardIcon : SceneComponent
{
    public UILabel _rank = null!, _score = null!, _scoreGuide = null!, _payment = null!;
    public UICommonRewardIcon _boxIcon = null!;

    public void Set(TagMatchRewardData? rewardData)
    {
        if (rewardData != null)
            Show(rewardData.PackageID, rewardData.RewardRank, rewardData.RewardGuide, "Popup_TagMatchSweep_PreviousScoreValue", TagMatchManager.instance.CurrentUIInfo.playerInfo?.score ?? 0);
    }

    /// <param name="userScore">The damage that the player did.</param>
    public void Set(ClanBossPlayRewardData? rewardData, long userScore)
    {
        if (rewardData != null)
            Show(rewardData.RewardPackageID, rewardData.RewardRank, rewardData.RewardGuide, "Popup_ClanBossSweep_PreviousDamageValue", userScore);
    }

    void Show(int package, string rank, string guide, string key, long score)
    {
        _boxIcon.SetPackage(package);
        _rank.text = UITagMatchRewardListItem.TextOf(rank);
        _score.SetTextWithId(key, [score]);
        _scoreGuide.SetTextWithId(key.Replace("Value", "Guide"));
        _payment.sceneObject.active = guide.Length > 0;
        _payment.SetTextWithId(guide);
    }
}
