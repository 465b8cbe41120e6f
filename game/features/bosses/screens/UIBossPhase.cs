namespace Game.Features.Bosses.Screens;

/// <summary>What a boss does from one of his falls on.</summary>
public sealed class UIBossPhase : SceneComponent
{
    public UILabel _number = null!, _title = null!, _desc = null!;

    /// <summary>What is new in each phase. Nobody tells of one that the player has not seen.</summary>
    internal static void ShowAll(UIBossPhase[] phases, BossBattleStageGroupData stage)
    {
        var known = new HashSet<int>();
        for (var i = 0; i < phases.Length; i++)
        {
            var row = BossBattleTable.Instance.GetBossCharacterData(stage.bossCharacterIDList.ElementAtOrDefault(i));
            var skill = row?.bossSkillSetIDList.Where(known.Add).Select(BotSkillTable.Instance.GetBotSkill).FirstOrDefault(one => one?.IsShowState == true);
            phases[i].sceneObject.active = row != null;
            phases[i].Set(i + 1, i < BossBattleManager.PhasesSeen(stage.ID) ? skill : null);
        }
    }

    /// <param name="skill">None while the player has not seen it.</param>
    public void Set(int number, BotSkillData? skill)
    {
        _number.text = number.ToString(CultureInfo.InvariantCulture);
        _title.SetTextWithId(skill?.SkillName ?? "Scene_BossBattle_Phase_Unseen");
        _desc.SetTextWithId(skill?.SkillDesc ?? "Scene_BossBattle_Phase_Unseen_Desc");
    }
}
