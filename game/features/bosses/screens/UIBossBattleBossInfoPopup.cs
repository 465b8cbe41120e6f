namespace Game.Features.Bosses.Screens;

/// <summary>Who a boss is, and all that the player has seen of him.</summary>
public sealed class UIBossBattleBossInfoPopup : UIPopupActivity
{
    public const string NAME = "BossBattleBossInfoPopup";

    /// <summary>The boss whom one is about to meet, unless another is given.</summary>
    public static readonly IntentKey<BossAIPlayerData> BOSS_CHARACTER_DATA = new("BOSS_CHARACTER_DATA");

    List<BotSkillData> _skillInfos = [];

    public UILabel _bossNameLabel = null!, _bossSecondNameLabel = null!, _bossStoryTellingLabel = null!, _advice = null!;
    public UISprite _bossImage = null!;
    public UIRecyclingScrollView _bossSkillScrollView = null!;

    public override void OnCreate(Intent it)
    {
        if ((it.Get(BOSS_CHARACTER_DATA) ?? BossBattleManager.instance.CurrentBossAIPlayerData) is not { Row: var row })
            return;

        _bossNameLabel.SetTextWithId(row.Name);
        _bossSecondNameLabel.SetTextWithId(row.SecondName);
        _bossStoryTellingLabel.SetTextWithId(row.StorytellingText);
        _bossImage.spriteName = row.ProfileIMG;
        _advice.text = $"“{StringTable.Instance.GetItem(row.Name.Replace("_Name", "_Advice", StringComparison.Ordinal))}”";

        var (boss, seen) = (row.ID / BossCharacterData.IdsOfBoss, new HashSet<int>());
        var stage = BossBattleTable.Instance.GetStageGroupDataList(boss)?.FirstOrDefault();
        _skillInfos = [.. (stage?.bossCharacterIDList ?? []).Take(BossBattleManager.PhasesSeen(boss)).Select(BossBattleTable.Instance.GetBossCharacterData)
            .SelectMany(phase => phase?.bossSkillSetIDList ?? []).Where(seen.Add).Select(BotSkillTable.Instance.GetBotSkill).OfType<BotSkillData>().Where(skill => skill.IsShowState)];
        _bossSkillScrollView.Initialization(_skillInfos.Count, OnScrollBossScrollView);
    }

    public override void OnClose()
    {
    }

    public void OnScrollBossScrollView(UIRecyclingListItem item, int index) => item.GetComponent<UIBossBattleBossInfoSkillListItem>()?.Refresh(_skillInfos[index]);
}

/// <summary>One thing that a boss can.</summary>
public sealed class UIBossBattleBossInfoSkillListItem : SceneComponent
{
    public UISprite _skillSprite = null!;
    public UILabel _skillNameLabel = null!, _skillDescriptionLabel = null!;

    public void Refresh(BotSkillData skill)
    {
        _skillSprite.spriteName = skill.IconName;
        _skillNameLabel.SetTextWithId(skill.SkillName);
        _skillDescriptionLabel.SetTextWithId(skill.SkillDesc);
    }
}
