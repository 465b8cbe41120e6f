namespace Game.Features.Clans.Battle;

/// <summary>Some places of a season, and what they bring.</summary>
/// <param name="reward">Its row. The places begin after those of the row before.</param>
public sealed class AddClanBattleSeasonCycleRewardData(ClanBattleSeasonRewardData reward, int first)
{
    public int rankMin => first;

    public int rankMax => reward.Ranking_Range;

    public bool isOnce => rankMin == rankMax;

    public List<RewardItem>? Rewards => RewardTable.Instance.GetPackageItem(reward.Reward_Package_ID);
}

/// <summary>What a season of battles pays, by the places of the clans.</summary>
public sealed class UIClanBattleSeasonRankingRewardInfoPopup : UIPopupActivity
{
    public const string NAME = "ClanBattleSeasonRankingRewardInfoPopup";

    public UILabelHelper title = null!;

    /// <summary>The best places first.</summary>
    public UIClanBattleRewardListItem[] rows = [];

    public override void OnCreate(Intent it)
    {
        title.DoRefresh([ClanManager.instance.ClanBattleSeasonNumber]);
        var listSeasonRewardData = ClanBattleSeasonRewardTable.Instance.GetClanBattleSeasonRewardDataList(ClanManager.instance.ClanBattleSeasonRewardNumber);
        var listRewardData = listSeasonRewardData.Select((row, place) =>
            new AddClanBattleSeasonCycleRewardData(row, place == 0 ? 1 : listSeasonRewardData[place - 1].Ranking_Range + 1)).ToList();
        foreach (var (place, row) in rows.Index())
        {
            row.sceneObject.active = place < listRewardData.Count;
            if (place < listRewardData.Count)
                row.Init(listRewardData[place], place);
        }
    }
}

public sealed class UIClanBattleRewardListItem : SceneComponent
{
    public UILabel ranks = null!;
    public UIArcadeRewardContainer rewards = null!;

    /// <summary>Marks the row of the first place, and the others.</summary>
    public SceneObject objSingle = null!, objMulti = null!;

    /// <summary>Shown where the player's clan stands.</summary>
    public SceneObject mine = null!;

    public void Init(AddClanBattleSeasonCycleRewardData data, int index)
    {
        (objSingle.active, objMulti.active) = (index == 0, index > 0);
        mine.active = ClanManager.instance.ClanMatchMyRankInfo is { Rank: > 0 and var rank } && rank >= data.rankMin && rank <= data.rankMax;
        ranks.text = (data.isOnce ? StringTable.Instance.Format("Popup_ClanBattleSeasonRankingRewardInfo_RankingRange", data.rankMin)
            : StringTable.Instance.Format("Popup_ClanBattleSeasonRankingRewardInfo_RankingRange2", data.rankMin, data.rankMax)) ?? "";
        rewards.Set(data.Rewards);
        rewards.Play();
    }
}

/// <summary>How the clan ended the last season, and what that brought the player. Told once.</summary>
public sealed class UIClanBattleSeasonRankingResultPopup : UIPopupActivity
{
    public const string NAME = "ClanBattleSeasonRankingResultPopup";

    public UILabelHelper season = null!, ranking = null!;
    public UIArcadeRewardContainer rewards = null!;

    public override void OnCreate(Intent it)
    {
        season.DoRefresh([ClanManager.instance.ClanSeasonNumber]);
        ranking.DoRefresh([ClanManager.instance.ClanSeasonRanking]);
        rewards.Set(ClanManager.instance.ClanSeasonRewardItems);
        rewards.Play();
    }

    public override void OnClose() => ClanManager.instance.SetClanSeasonRankingInfo(null, 0, 0);
}
