namespace Game.Features.Clans.Battle;

/// <summary>All attacks of a battle, most of them to be watched again, and what each clan and each fighter did.</summary>
public sealed class UIClanBattleRecordPopup : UIPopupActivity
{
    public const string PREFAB_NAME = "ClanBattleRecordPopup";

    /// <summary>Of the battle that runs; else of the last one.</summary>
    public static readonly IntentKey<bool> CURRENT_CLAN_BATTLE_RECORD = new();
    public static readonly IntentKey<ClanMatchBattleInfo> BATTLE = new();

    Intent _opened = [];
    List<ClanMatchReplayInfo> _attacks = [];

    public UITabButton events = null!, stats = null!;
    public SceneObject eventsPage = null!, statsPage = null!, empty = null!;
    public UIRecyclingScrollView _scrollView = null!;
    public UILabel _myName = null!, _enemyName = null!, score = null!;
    public UIResourceTexture _myMark = null!, _enemyMark = null!;

    /// <summary>What both clans did, line by line.</summary>
    public UILabel own = null!, enemy = null!;

    /// <summary>The same of their fighters.</summary>
    public UILabel ownFighters = null!, enemyFighters = null!;

    static ClanManager Clans => ClanManager.instance;

    public override void OnCreate(Intent it)
    {
        _opened = it;
        events.onTrigger = _ => SetTab(isEvents: true);
        stats.onTrigger = _ => SetTab(isEvents: false);
        SetTab(isEvents: true);
        var isCurrent = it.Get(CURRENT_CLAN_BATTLE_RECORD);
        if (isCurrent && Clans.ClanBattleVersusTotalInfo is { versus_info: { } battle } all)
        {
            var isFirst = Clans.isMyClan(battle.clan_idx_1);
            var (one, two) = ((battle.clan_Name_1, battle.clan_SymbolMarkId_1, battle.clan_star_1), (battle.clan_Name_2, battle.clan_SymbolMarkId_2, battle.clan_star_2));
            ShowHead(isFirst ? one : two, isFirst ? two : one);
            ShowNumbers(all.member_list);
        }
        else if (it.Get(BATTLE) is { } last)
        {
            ShowHead((last.name, last.symbol_mark_id, last.clan_point), (last.enemy_name, last.enemy_symbol_mark_id, last.enemy_clan_point));
            ClanService.RequestClanBattleHistory(Clans.ClanIdx, (_, numbers) => ShowNumbers(numbers));
        }
        Clans.SendClanMatchReplayInfo(isRecent: !isCurrent, attacks =>
        {
            // What can be watched stands first.
            _attacks = [.. attacks.OrderByDescending(attack => attack.replay_url.Length > 0).ThenByDescending(attack => attack.match_date)];
            empty.active = attacks.Count == 0;
            _scrollView.Initialization(_attacks.Count, (entry, index) =>
            {
                if (index < _attacks.Count)
                    entry.GetComponent<ClanBattleEventListItem>()?.SetEventListItem(_attacks[index]);
            });
        });
    }

    public override void OnClose() { }

    /// <summary>Whoever watched an attack comes back here.</summary>
    public override Intent Backup() => _opened;

    void SetTab(bool isEvents) => (events.isChecked, stats.isChecked, eventsPage.active, statsPage.active) = (isEvents, !isEvents, isEvents, !isEvents);

    void ShowHead((string Name, string Mark, int Points) mine, (string Name, string Mark, int Points) theirs)
    {
        (_myName.text, _enemyName.text, score.text) = (mine.Name, theirs.Name, $"{mine.Points} : {theirs.Points}");
        (_myMark.textureAssetPath, _enemyMark.textureAssetPath) = (ClanManager.ClanMarkPath + mine.Mark, ClanManager.ClanMarkPath + theirs.Mark);
    }

    void ShowNumbers(List<ClanMatchVersusMember> fighters)
    {
        own.text = SumOf(fighters.FindAll(fighter => Clans.isMyClan(fighter.ClanIdx)));
        enemy.text = SumOf(fighters.FindAll(fighter => !Clans.isMyClan(fighter.ClanIdx)));
        ShowFighters(fighters.ConvertAll(fighter => new ClanMatchVersusMemberSimple
        {
            mamber_name = fighter.name, number = fighter.Battle_Number, attack_count = fighter.attack_count, clan_point = fighter.get_point, enemy = !Clans.isMyClan(fighter.ClanIdx),
        }));

        static string SumOf(List<ClanMatchVersusMember> side) => Lines(side.Sum(one => one.attack_count), side.Sum(one => one.GetAttackChanceCount()), side.Sum(one => one.won_1r__count),
            side.Sum(one => one.won_2r__count), side.Sum(one => one.won_3r__count), side.Sum(one => one.def_count), side.Sum(one => one.allkill_count));
    }

    void ShowNumbers(ClanMatchDetailInfo? numbers)
    {
        if (isGone || numbers?.clanmatch_history is not { } sum)
            return;
        own.text = Lines(sum.atks_used, sum.atks_remaining, sum.r_won1, sum.r_won2, sum.r_won3, sum.def_won, sum.all_kill);
        enemy.text = Lines(sum.enemy_atks_used, sum.enemy_atks_remaining, sum.enemy_r_won1, sum.enemy_r_won2, sum.enemy_r_won3, sum.enemy_def_won, sum.enemy_all_kill);
        ShowFighters(numbers.member_list_simple);
    }

    void ShowFighters(List<ClanMatchVersusMemberSimple> fighters)
    {
        ownFighters.text = List(isEnemy: false);
        enemyFighters.text = List(isEnemy: true);

        string List(bool isEnemy) => string.Join('\n', fighters.Where(fighter => fighter.enemy == isEnemy).OrderBy(fighter => fighter.number)
            .Select(fighter => StringTable.Instance.Format("Clan_Battle_Record_Fighter", fighter.number, fighter.mamber_name, fighter.clan_point, fighter.attack_count)));
    }

    static string Lines(params ReadOnlySpan<int> numbers) => string.Join('\n', numbers.ToArray());
}

/// <summary>An attack, as the player's clan sees it.</summary>
public sealed class ClanBattleEventListItem : SceneComponent
{
    public UILabelHelper mine = null!, theirs = null!, time = null!, ago = null!;
    public SceneObject attackWon = null!, attackLost = null!, defenceHeld = null!, defenceLost = null!;
    public UIReplayButton replay = null!;

    public void SetEventListItem(ClanMatchReplayInfo fight)
    {
        mine.DoRefresh([fight.match_number, fight.name]);
        theirs.DoRefresh([fight.enemy_match_number, fight.enemy_name]);
        var length = (int)ConstantTable.Instance[ConstantsType.RoundTime];
        var round = Math.Clamp((fight.match_play_time - 1) / length + 1, 1, (int)ConstantTable.Instance[ConstantsType.RoundCount]);
        time.DoRefresh([round, Math.Min(length, fight.match_play_time - (round - 1) * length)]);
        ago.DoRefresh([(CommonUtil.UTCNow - fight.match_date).ToString(1)]);
        (attackWon.active, attackLost.active, defenceHeld.active, defenceLost.active) =
            (fight.is_attack && fight.win, fight.is_attack && !fight.win, !fight.is_attack && fight.win, !fight.is_attack && !fight.win);
        replay.Show(fight.replay_url, fight.match_date, () => NewReplayManager.instance.LoadReplay(fight.replay_url));
    }
}
