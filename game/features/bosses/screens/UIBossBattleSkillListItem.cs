namespace Game.Features.Bosses.Screens;

/// <summary>Something that a boss can, as an icon. Whoever rests on it reads what it does.</summary>
public sealed class UIBossBattleSkillListItem : SceneComponent
{
    public UISprite _icon = null!;
    public UICommonToolTipHelper _skillToolTip = null!;

    public void SetBossSkillListItem(BotSkillData skill)
    {
        _icon.spriteName = skill.IconName;
        (_skillToolTip._titieKey, _skillToolTip._descriptionKey) = (skill.SkillName, skill.SkillDesc);
        _skillToolTip.CONVERT_DESC = skill.CoolDown < 1 ? null
            : key => $"{StringTable.Instance.GetItem(key)}\n{StringTable.Instance.Format("Scene_BossBattleSelectChar_PC_SkillCoolTime", skill.CoolDown)}";
    }
}

/// <summary>All that the player has seen of a boss, in the order of his phases.</summary>
public sealed class UIBossSkillInfo : SceneComponent
{
    public UIBossBattleSkillListItem[] _skillIconList = [];

    public void Init(BossBattleStageGroupData? stage)
    {
        var skills = stage == null ? [] : SkillsOf(stage).Take(BossBattleManager.BossSkillListMaxCount).ToList();
        sceneObject.active = skills.Count > 0;
        _skillIconList.Fill(skills, (icon, skill) => icon.SetBossSkillListItem(skill));
    }

    /// <summary>Nobody tells of a phase that the player has not met.</summary>
    internal static IEnumerable<BotSkillData> SkillsOf(BossBattleStageGroupData stage) => stage.bossCharacterIDList.Take(BossBattleManager.PhasesSeen(stage.ID))
        .Select(BossBattleTable.Instance.GetBossCharacterData).SelectMany(phase => phase?.bossSkillSetIDList ?? []).Distinct()
        .Select(BotSkillTable.Instance.GetBotSkill).OfType<BotSkillData>().Where(skill => skill.IsShowState);
}
