namespace Game.Features.Bosses.Screens;

/// <summary>One of the bosses, and whether it is his time.</summary>
public sealed class UIBossTab : SceneComponent
{
    Action<int>? _onClick;
    int _boss;

    public UISprite _portrait = null!;
    public UILabel _bossTitle = null!, _time = null!;
    public SceneObject _chosen = null!;

    public void Set(int boss, Action<int> onClick)
    {
        (_boss, _onClick) = (boss, onClick);
        var (bosses, row) = (BossBattleManager.instance, BossBattleTable.Instance.GetFirstBoss(BossBattleTable.Instance.GetStageGroupDataList(boss)?.FirstOrDefault()));
        _portrait.spriteName = row?.ProfileIMG ?? "";
        _bossTitle.SetTextWithId(row?.SecondName ?? "");
        _chosen.active = boss == bosses.CurrentEventModeListIndex;
        if (bosses.Season is { } season && season.event_idx == boss)
            _time.SetTextWithId("Scene_BossBattle_TimeLeft", CommonUtil.GetRemainTime(season.end_date).GetCommonRemainTimeString());
        else
            _time.SetTextWithId("Scene_BossBattle_OnlyPractice");
    }

    public void OnClick() => _onClick?.Invoke(_boss);
}

/// <summary>How hard he shall be.</summary>
public sealed class UIBossStageButton : SceneComponent
{
    Action<int>? _onClick;
    int _stage;

    public UILabel _number = null!;
    public SceneObject _chosen = null!, _lock = null!;
    public Color _ink, _inkChosen;

    public void Set(int stage, bool isChosen, Action<int> onClick)
    {
        (_stage, _onClick) = (stage, onClick);
        _number.text = stage.ToString(CultureInfo.InvariantCulture);
        _number.color = isChosen ? _inkChosen : _ink;
        (_chosen.active, _lock.active) = (isChosen, BossBattleManager.IsStageLocked(stage));
    }

    public void OnClick() => _onClick?.Invoke(_stage);
}

/// <summary>A place in the player's team.</summary>
public sealed class UIBossMate : SceneComponent
{
    Action<int>? _onClick;
    int _place;

    public SceneObject _active = null!, _deActive = null!;
    public UISprite _icon = null!;
    public UILabel _name = null!, _statPoint = null!, _order = null!;

    public void Set(int place, AccountCharacterData? boxer, Action<int> onClick)
    {
        (_place, _onClick) = (place, onClick);
        (_active.active, _deActive.active) = (boxer != null, boxer == null);
        _order.text = (place + 1).ToString(CultureInfo.InvariantCulture);
        if (boxer == null)
            return;

        _icon.SetPortrait(boxer.ID);
        _name.text = boxer.Name;
        _statPoint.text = $"{(AccountDataManager.UserData is { } player ? UIStatsPopup.GetUITotalValue(player.StatSystem, boxer.ID) : 0):N0}";
    }

    public void OnClick() => _onClick?.Invoke(_place);
}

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
