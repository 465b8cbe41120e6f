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

    public UILabel _labelTitle = null!, _labelDesc = null!, _labelButton = null!;

    /// <summary>Its text has places for the chances that are left, and for all.</summary>
    public UILabelHelper _remainCount = null!;
    public UICommonSweepRewardIcon _rewardIcon = null!;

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

    public override void OnOK()
    {
        if (_bossInfo != null)
            BossBattleService.RequestClanBossQuickResult(_bossInfo.BossIdx, package =>
            {
                // Others may have struck him since the popup opened, and the last blow pays best.
                _packageId = package;
                OnSwept();
            });
        else if (TagMatchManager.instance.CurrentUIInfo.laboratoryInfo is { } season)
            TagMatchManager.instance.RequestGameSweep(season.season_id, OnSwept);
    }

    void SetTagMatchUI()
    {
        var shown = TagMatchManager.instance.CurrentUIInfo;
        _remainCount.SetTextWithId("Popup_TagMatchSweep_PlayCount", [shown.LeftRewards, shown.laboratoryInfo?.play_reward_count ?? 0]);
        var reward = TagMatchTable.Instance.GetPlayReward(shown.laboratoryInfo?.mode_id ?? 0, shown.playerInfo?.score ?? 0);
        _packageId = reward?.PackageID ?? 0;
        _rewardIcon.Set(reward);
    }

    void SetClanBossUI(ClanBossInfo boss, ClanMemberInfoEx member)
    {
        _remainCount.SetTextWithId("Scene_ClanBossBattleMain_PlayCount", [Math.Max(0, member.boss_playcount), (int)ConstantTable.Instance[ConstantsType.ClanBossAppearPlayCount]]);

        // A fight like the last one may take all that he has left, and that pays best.
        var isBreak = boss.BossRemainHp > 0 && member.last_boss_score >= boss.BossRemainHp;
        var reward = BossBattleTable.Instance.GetClanBossPlayReward(boss.BossIdx, member.last_boss_score, isBreak);
        _packageId = reward?.RewardPackageID ?? 0;
        _rewardIcon.Set(reward, member.last_boss_score);
    }

    void OnSwept()
    {
        var toast = ToastCommonRewardIcon.Create(RewardTable.Instance.GetPackageItem(_packageId) ?? []);
        toast.SetTitle($"FeedbackToast_{Name}_Complete");
        // What a boss pays is there at once, and the toast names it.
        if (_currentType == eSweepType.TagMatch)
            toast.SetText(StringTable.Instance.GetItem("FeedbackToast_RewardGetToMail"));
        toast.ShowCommonRewardIcon();
        if (!isGone)
            base.OnOK();
    }
}
