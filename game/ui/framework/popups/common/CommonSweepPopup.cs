namespace Game.UI.Framework.Popups.Common;

/// <summary>
/// Takes a reward again without a fight: that of a tag match on the strength of the best score, or that of a clan's boss on the strength
/// of the last one. It stays open until the server agreed.
/// </summary>
public sealed class CommonSweepPopup : UIPopupActivity
{
    public static readonly IntentKey<ClanBossInfo> CLANBOSS_INFO = new();
    public static readonly IntentKey<ClanMemberInfoEx> CLANBOSS_MEMBER_INFO = new();

    public const string POPUP_NAME = "CommonSweepPopup";

    enum eSweepType { TagMatch, ClanBossBattle }

    eSweepType _currentType;
    ClanBossInfo? _bossInfo;
    int _packageId;

    public UILabel _labelTitle = null!, _labelDesc = null!, _labelButton = null!, _rank = null!;

    /// <summary>Its text has places for the chances that are left, and for all.</summary>
    public UILabelHelper _remainCount = null!;
    public UICommonRewardIcon _rewardIcon = null!;

    string Name => _currentType == eSweepType.TagMatch ? "TagMatchSweep" : "ClanBossSweep";

    public override void OnCreate(Intent it)
    {
        SetOnOK(it);
        _bossInfo = it.Get(CLANBOSS_INFO);
        _currentType = _bossInfo == null ? eSweepType.TagMatch : eSweepType.ClanBossBattle;
        _labelTitle.SetTextWithId($"Popup_{Name}_Title");
        _labelDesc.SetTextWithId($"Popup_{Name}_Desc");
        _labelButton.SetTextWithId($"Popup_{Name}_SweepButton");
        if (_bossInfo == null)
            SetTagMatchUI();
        else
            SetClanBossUI(_bossInfo, it.Get(CLANBOSS_MEMBER_INFO) ?? new());
    }

    public override void OnClose()
    {
    }

    public override void OnOK()
    {
        if (_bossInfo != null)
            BossBattleService.RequestClanBossQuickResult(_bossInfo.BossIdx, OnSwept);
        else if (TagMatchManager.instance.CurrentUIInfo is { } shown)
            TagMatchManager.instance.RequestGameSweep(shown.season.season_id, OnSwept);
    }

    void SetTagMatchUI()
    {
        if (TagMatchManager.instance.CurrentUIInfo is not { } shown)
            return;
        var (season, player) = shown;
        _remainCount.SetTextWithId("Popup_TagMatchSweep_PlayCount", [Math.Max(0, season.play_reward_count - player.reward_count), season.play_reward_count]);
        if (TagMatchTable.Instance.GetPlayReward(season.mode_id, player.score) is { } reward)
            ShowReward(reward.PackageID, reward.RewardRank);
    }

    void SetClanBossUI(ClanBossInfo boss, ClanMemberInfoEx member)
    {
        _remainCount.SetTextWithId("Scene_ClanBossBattleMain_PlayCount", [Math.Max(0, member.boss_playcount), (int)ConstantTable.Instance[ConstantsType.ClanBossAppearPlayCount]]);
        if (BossBattleTable.Instance.GetClanBossPlayReward(boss.BossIdx, member.last_boss_score, isBreak: false) is { } reward)
            ShowReward(reward.RewardPackageID, reward.RewardRank);
    }

    void ShowReward(int packageId, string rank)
    {
        _packageId = packageId;
        _rewardIcon.SetPackage(packageId);
        _rank.text = rank;
    }

    void OnSwept()
    {
        var toast = ToastCommonRewardIcon.Create(RewardTable.Instance.GetPackageItem(_packageId) ?? []);
        toast.SetTitle($"FeedbackToast_{Name}_Complete");
        toast.SetText(StringTable.Instance.GetItem("FeedbackToast_RewardGetToMail"));
        toast.ShowCommonRewardIcon();
        if (!isGone)
            base.OnOK();
    }
}
