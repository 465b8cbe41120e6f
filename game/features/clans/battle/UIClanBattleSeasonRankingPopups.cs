namespace Game.Features.Clans.Battle;

/// <summary>What a season of battles pays, by the places of the clans.</summary>
public sealed class UIClanBattleSeasonRankingRewardInfoPopup : UIPopupActivity
{
    public const string NAME = "ClanBattleSeasonRankingRewardInfoPopup";

    /// <summary>The best places first.</summary>
    public UIClanBattleRewardListItem[] rows = [];

    public override void OnCreate(Intent it)
    {
        var (places, first) = (ClanBattleSeasonRewardTable.Instance.GetClanBattleSeasonRewardDataList(ClanManager.instance.ClanBattleSeasonRewardNumber), 1);
        for (var n = 0; n < rows.Length; n++)
        {
            rows[n].sceneObject.active = n < places.Count;
            if (n >= places.Count)
                continue;
            rows[n].Init(first, places[n].Ranking_Range, RewardTable.Instance.GetPackageItem(places[n].Reward_Package_ID));
            first = places[n].Ranking_Range + 1;
        }
    }

    public override void OnClose() { }
}

/// <summary>Some places, and what they bring.</summary>
public sealed class UIClanBattleRewardListItem : SceneComponent
{
    public UILabel ranks = null!;
    public UIArcadeRewardContainer rewards = null!;

    public void Init(int from, int to, IEnumerable<RewardItem>? things)
    {
        ranks.text = (from == to ? StringTable.Instance.Format("Popup_ClanBattleSeasonRankingRewardInfo_RankingRange", from)
            : StringTable.Instance.Format("Popup_ClanBattleSeasonRankingRewardInfo_RankingRange2", from, to)) ?? "";
        rewards.Set(things);
        rewards.Play();
    }
}

/// <summary>How the clan ended the last season, and what that brought the player. Told once.</summary>
public sealed class UIClanBattleSeasonRankingResultPopup : UIPopupActivity
{
    public const string NAME = "ClanBattleSeasonRankingResultPopup";

    public UILabelHelper ranking = null!;
    public UIArcadeRewardContainer rewards = null!;

    public override void OnCreate(Intent it)
    {
        ranking.DoRefresh([ClanManager.instance.ClanSeasonRanking]);
        rewards.Set(ClanManager.instance.ClanSeasonRewardItems);
        rewards.Play();
    }

    public override void OnClose() => ClanManager.instance.SetClanSeasonRankingInfo(null, 0);
}
