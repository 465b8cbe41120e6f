/*
 * Shows the outcome of a clan boss fight from the package and damage in the intent, and from the
 * boss and member that BossBattleManager holds. ClanBossHealth turns the remaining health into a
 * bar and a percentage. The next button and the way back both go on through the current game mode.
 */
namespace Game.Features.Matches.Bosses.Result;

/// <summary>After a fight against the boss of the clan: what it took of his health, and what it paid.</summary>
public sealed class UIClanBossBattleResultPanel : UIPanelActivity, IBackable
{
    public static readonly IntentKey<int> PACKAGE_ID = new("PACKAGE_ID"), CLANBOSS_DAMAGE = new("CLANBOSS_DAMAGE");

    public UILabel _bossNameGuide = null!, _damage = null!, _rank = null!, _totalScore = null!, _bossHPPersent = null!;
    public ProgressBar _bossHPSlider = null!;
    public SceneObject _bossAlreadyBreakLabel = null!;
    public UIArcadeRewardContainer _reward = null!;

    public override void HandleContext(Intent it)
    {
        var (bosses, package) = (BossBattleManager.instance, it.Get(PACKAGE_ID));
        // Without a boss or a member nothing is set, and the labels keep what they had.
        if (bosses is not { CurrentClanBossInfo: { } boss, ClanBossMember: { } member })
            return;

        _bossNameGuide.SetTextWithId(BossBattleTable.Instance.GetClanBossName(boss.BossIdx));
        _damage.text = $"{it.Get(CLANBOSS_DAMAGE):N0}";
        // Only the end of the name is shown: Result_rankS gives S. A package without a row gives
        // an empty text.
        _rank.text = BossBattleTable.Instance.GetClanBossPlayRewardWithPackageID(boss.BossIdx, package)?.RewardRank.Replace("Result_rank", "", StringComparison.Ordinal) ?? "";
        // A total of 250 against 1000 health gives 25 percent. Math.Max keeps a maximum of 0 from
        // becoming the divisor.
        _totalScore.SetTextWithId("Scene_ClanBossBattleResult_Total", member.boss_totalscore, 100.0 * member.boss_totalscore / Math.Max(1, boss.BossMaxHp));
        ClanBossHealth.Show(boss, _bossHPSlider, _bossHPPersent);
        _bossAlreadyBreakLabel.active = boss.IsBreak;
        _reward.Set(RewardTable.Instance.GetPackageItem(package));
    }

    public void OnClickNext() => GameManager.curGameMode?.Next();

    public bool Back()
    {
        // An open popup keeps the player on this screen; true is returned either way.
        if (!UIPopupManager.instance.hasPopup)
            OnClickNext();
        return true;
    }
}

/// <summary>The health of the clan's boss, the same on all screens.</summary>
public static class ClanBossHealth
{
    public static void Show(ClanBossInfo boss, ProgressBar bar, UILabel percent)
    {
        // The bar takes a share from 0 to 1, the label a percentage with two decimals: 1 of 3
        // gives about 0.3333 and 33.33.
        var share = (float)boss.BossRemainHp / Math.Max(1, boss.BossMaxHp);
        bar.value = share;
        percent.SetTextWithId("Scene_ClanBossBattleMain_Health", MathF.Round(share * 100, 2));
    }
}
