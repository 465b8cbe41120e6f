using Game.Features.Matches.Bosses.Result;

namespace Game.Features.Bosses.Screens;

/// <summary>Somebody of the clan has found a boss.</summary>
public sealed class UIClanBossBattleDiscoverPopup : UIPopupActivity
{
    public const string NAME = "ClanBossBattleDiscoverPopup";

    public UILabel _userNameLabel = null!, _bossNameLabel = null!, _currentBossHPPersent = null!;
    public UISprite _bossImage = null!;
    public ProgressBar _bossHPSlider = null!;

    public override void OnCreate(Intent it)
    {
        if (it.Get(BossBattleManager.CLANBOSS_INFO) is not { } boss)
            return;

        var row = BossBattleTable.Instance.GetFirstBoss(BossBattleTable.Instance.GetStageGroupData(boss.BossIdx, 1));
        _userNameLabel.SetTextWithId("Popup_ClanBossBattleDiscover_Who", boss.GetFinderJsonToObject()?.MemberName ?? "");
        _bossNameLabel.SetTextWithId(row?.Name ?? "");
        _bossImage.spriteName = row?.ProfileIMG ?? "";
        ClanBossHealth.Show(boss, _bossHPSlider, _currentBossHPPersent);
    }

    public override void OnClose()
    {
    }

    public void OnClickPlayButton()
    {
        UIPopupManager.instance.CloseAllPopup();
        GameManager.Goto(GameSceneType.ClanBossBattleMain);
    }
}

/// <summary>He is gone: how much of him the clan has taken, and what that brings each of them.</summary>
public sealed class UIClanBossBattleEndRewardPopup : UIPopupActivity
{
    public const string POPUP_NAME = "ClanBossBattleEndRewardPopup";

    public static readonly IntentKey<int> PACKAGE_ID = new("PACKAGE_ID"), BREAK_PERCENT = new("BREAK_PERCENT");

    public UILabel _percent = null!;
    public UIArcadeRewardContainer _reward = null!;

    public override void OnCreate(Intent it)
    {
        _percent.SetTextWithId("Popup_ClanBossBattleEnd_Percent", it.Get(BREAK_PERCENT));
        _reward.Set(RewardTable.Instance.GetPackageItem(it.Get(PACKAGE_ID)));
    }

    public override void OnClose()
    {
    }
}

/// <summary>What the boss of the clan pays: for a fight, and in the end.</summary>
public sealed class UIClanBossBattleRewardPopup : UIPopupActivity
{
    public const string NAME = "ClanBossBattleRewardPopup";

    List<ClanBossBreakRewardData> _breakRewardList = [];
    List<ClanBossPlayRewardData> _playRewardList = [];

    public UIRecyclingScrollView _breakRewardScrollView = null!, _playRewardScrollView = null!;

    /// <summary>The best first.</summary>
    public override void OnCreate(Intent it)
    {
        var boss = BossBattleManager.instance.CurrentStageGroupData?.ID ?? 0;
        _breakRewardList = [.. (BossBattleTable.Instance.GetClanBossBreakRewardList(boss) ?? []).AsEnumerable().Reverse()];
        _playRewardList = [.. (BossBattleTable.Instance.GetClanBossPlayRewardDataList(boss) ?? []).AsEnumerable().Reverse()];
        _breakRewardScrollView.Initialization(_breakRewardList.Count, (item, i) => item.GetComponent<UIClanBossBattleRewardItem>()?.SetBreakReward(_breakRewardList[i]));
        _playRewardScrollView.Initialization(_playRewardList.Count, (item, i) => item.GetComponent<UIClanBossBattleRewardItem>()?.SetPlayReward(_playRewardList[i]));
    }

    public override void OnClose()
    {
    }
}

/// <summary>What something of the clan's boss asks for, and what it pays.</summary>
public sealed class UIClanBossBattleRewardItem : SceneComponent
{
    public UILabel _requiredScore = null!;
    public UIArcadeRewardContainer _rewardIcon = null!;

    public void SetPlayReward(ClanBossPlayRewardData row) => Set("Popup_ClanBossBattleReward_Play", row.MinScore, row.RewardPackageID);

    public void SetBreakReward(ClanBossBreakRewardData row) => Set("Popup_ClanBossBattleReward_Break", row.MinHP, row.RewardPackageID);

    void Set(string text, long asked, int package)
    {
        _requiredScore.SetTextWithId(text, asked);
        _rewardIcon.Set(RewardTable.Instance.GetPackageItem(package));
    }
}
