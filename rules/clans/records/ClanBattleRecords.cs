namespace Rules.Clans.Records;

/// <summary>How a defending boxer lost; 0 while he stands.</summary>
public enum eLoseRound
{
    none, round1lose, round2lose, round3lose, roundtko,
}

/// <summary>With what a member goes into a battle: a vehicle and three boxers. 0 is none.</summary>
public sealed class ClanMatchPresetInfo
{
    [JsonAttrib] public int vehicle_id { get; set; }
    [JsonAttrib] public int match_character01_id { get; set; }
    [JsonAttrib] public int match_character02_id { get; set; }
    [JsonAttrib] public int match_character03_id { get; set; }

    /// <summary>The boxer of a slot, from 1.</summary>
    public int this[int slot]
    {
        get => slot switch { 1 => match_character01_id, 2 => match_character02_id, 3 => match_character03_id, _ => -1 };
        set
        {
            switch (slot)
            {
                case 1: match_character01_id = value; break;
                case 2: match_character02_id = value; break;
                case 3: match_character03_id = value; break;
            }
        }
    }

    public bool IsWhole => vehicle_id > 0 && match_character01_id > 0 && match_character02_id > 0 && match_character03_id > 0;
}

/// <summary>Somebody who waits for the battle.</summary>
public sealed class ClanMatchQueueMember
{
    [JsonAttrib] public long ClanIdx { get; set; }
    [JsonAttrib] public long MemberIdx { get; set; }
    [JsonAttrib(Name = "member_name", NameOf = nameof(MemberIdx))] public string name { get; set; } = "";

    /// <summary>His place in the line-up, from 1.</summary>
    [JsonAttrib(Name = "battle_number")] public int Battle_Number { get; set; }
    [JsonAttrib] public int Tier { get; set; }
    [JsonAttrib(Name = "vehicle_id")] public int Vehicle_id { get; set; }
    [JsonAttrib] public int frame_id { get; set; }
    [JsonAttrib] public int nick_id { get; set; }
}

/// <summary>A battle that runs.</summary>
public sealed class ClanMatchVersusTotalInfo
{
    [JsonAttrib] public ClanMatchVersusInfo? versus_info { get; set; }

    /// <summary>Of both clans.</summary>
    [JsonAttrib] public List<ClanMatchVersusMember> member_list { get; set; } = [];
    [JsonAttrib(Name = "ClanGrowth_List")] public List<ClanGrowth> clangrowth_list { get; set; } = [];
}

/// <summary>Who meets whom, until when, and how it stands. Either side may be the player's.</summary>
public sealed class ClanMatchVersusInfo
{
    [JsonAttrib] public long match_idx { get; set; }
    [JsonAttrib] public int team_max_member_count { get; set; }
    [JsonAttrib] public long clan_idx_1 { get; set; }
    [JsonAttrib] public string clan_Name_1 { get; set; } = "";
    [JsonAttrib] public string clan_SymbolMarkId_1 { get; set; } = "";
    [JsonAttrib] public int clan_star_1 { get; set; }
    [JsonAttrib] public long clan_idx_2 { get; set; }
    [JsonAttrib] public string clan_Name_2 { get; set; } = "";
    [JsonAttrib] public string clan_SymbolMarkId_2 { get; set; } = "";
    [JsonAttrib] public int clan_star_2 { get; set; }
    [JsonAttrib] public DateTime waiting_end_date { get; set; }
    [JsonAttrib] public DateTime matching_end_date { get; set; }
}

/// <summary>How a member's three defenders, and his own attacks, stand.</summary>
public sealed class ClanMatchVersusMember
{
    /// <summary>Attacks that he may make.</summary>
    public const int clan_match_max_count = 3;

    [JsonAttrib] public long ClanIdx { get; set; }
    [JsonAttrib] public long MemberIdx { get; set; }
    [JsonAttrib(Name = "member_name", NameOf = nameof(MemberIdx))] public string name { get; set; } = "";
    [JsonAttrib(Name = "battle_number")] public int Battle_Number { get; set; }
    [JsonAttrib] public int Tier { get; set; }
    [JsonAttrib(Name = "vehicle_id")] public int Vehicle_id { get; set; }

    // Each defender: who he is, how often he was attacked and won, an eLoseRound, until when somebody is at him, and his health in percent.
    [JsonAttrib] public int character_01_character_id { get; set; }
    [JsonAttrib] public int character_01_defence_count { get; set; }
    [JsonAttrib] public int character_01_defence_win_count { get; set; }
    [JsonAttrib] public int character_01_defence_lose_round { get; set; }
    [JsonAttrib] public DateTime character_01_play_end_date { get; set; }
    [JsonAttrib] public int character_01_hp { get; set; }
    [JsonAttrib] public int character_02_character_id { get; set; }
    [JsonAttrib] public int character_02_defence_count { get; set; }
    [JsonAttrib] public int character_02_defence_win_count { get; set; }
    [JsonAttrib] public int character_02_defence_lose_round { get; set; }
    [JsonAttrib] public DateTime character_02_play_end_date { get; set; }
    [JsonAttrib] public int character_02_hp { get; set; }
    [JsonAttrib] public int character_03_character_id { get; set; }
    [JsonAttrib] public int character_03_defence_count { get; set; }
    [JsonAttrib] public int character_03_defence_win_count { get; set; }
    [JsonAttrib] public int character_03_defence_lose_round { get; set; }
    [JsonAttrib] public DateTime character_03_play_end_date { get; set; }
    [JsonAttrib] public int character_03_hp { get; set; }

    // The boxers with whom he has attacked; 0 for an attack that he still has.
    [JsonAttrib] public int attack_character_id_1 { get; set; }
    [JsonAttrib] public int attack_character_id_2 { get; set; }
    [JsonAttrib] public int attack_character_id_3 { get; set; }

    [JsonAttrib] public int attack_count { get; set; }
    [JsonAttrib] public int won_1r__count { get; set; }
    [JsonAttrib] public int won_2r__count { get; set; }
    [JsonAttrib] public int won_3r__count { get; set; }
    [JsonAttrib] public int def_count { get; set; }
    [JsonAttrib] public int allkill_count { get; set; }
    [JsonAttrib] public int get_point { get; set; }

    // Who beat a defender, and who first saw one that was hidden.
    [JsonAttrib] public string r1_ko_member_name { get; set; } = "";
    [JsonAttrib] public string r2_ko_member_name { get; set; } = "";
    [JsonAttrib] public string r2_blind_member_name { get; set; } = "";
    [JsonAttrib] public string r3_ko_member_name { get; set; } = "";
    [JsonAttrib] public string r3_blind_member_name { get; set; } = "";

    public int GetAttackChanceCount() => clan_match_max_count - AttackedWith.Count();

    public int GetLoseCount() => Enumerable.Range(0, 3).Count(slot => Defender(slot).LoseRound != 0);

    public IEnumerable<int> AttackedWith => new[] { attack_character_id_1, attack_character_id_2, attack_character_id_3 }.Where(id => id != 0);

    /// <summary>One of the three, from 0.</summary>
    public ClanDefender Defender(int slot) => slot switch
    {
        0 => new(character_01_character_id, character_01_defence_count, character_01_defence_win_count, character_01_defence_lose_round, character_01_play_end_date,
            character_01_hp, r1_ko_member_name, ""),
        1 => new(character_02_character_id, character_02_defence_count, character_02_defence_win_count, character_02_defence_lose_round, character_02_play_end_date,
            character_02_hp, r2_ko_member_name, r2_blind_member_name),
        _ => new(character_03_character_id, character_03_defence_count, character_03_defence_win_count, character_03_defence_lose_round, character_03_play_end_date,
            character_03_hp, r3_ko_member_name, r3_blind_member_name),
    };

    public void SetDefender(int slot, ClanDefender defender)
    {
        switch (slot)
        {
            case 0:
                (character_01_character_id, character_01_defence_count, character_01_defence_win_count, character_01_defence_lose_round, character_01_play_end_date, character_01_hp,
                    r1_ko_member_name, _) = defender;
                break;
            case 1:
                (character_02_character_id, character_02_defence_count, character_02_defence_win_count, character_02_defence_lose_round, character_02_play_end_date, character_02_hp,
                    r2_ko_member_name, r2_blind_member_name) = defender;
                break;
            case 2:
                (character_03_character_id, character_03_defence_count, character_03_defence_win_count, character_03_defence_lose_round, character_03_play_end_date, character_03_hp,
                    r3_ko_member_name, r3_blind_member_name) = defender;
                break;
        }
    }
}

/// <summary>How one of three defenders stands.</summary>
/// <param name="LoseRound">A number of <see cref="eLoseRound"/>.</param>
/// <param name="PlaysUntil">Until then somebody is at him.</param>
/// <param name="Health">In percent.</param>
/// <param name="BeatenBy">A name; empty while he stands.</param>
/// <param name="SeenBy">Whoever met him first while he was hidden.</param>
public readonly record struct ClanDefender(int Boxer, int Attacks, int Held, int LoseRound, DateTime PlaysUntil, int Health, string BeatenBy, string SeenBy)
{
    /// <summary>The first boxer shows himself. The others do once somebody has fought them.</summary>
    /// <param name="slot">From 0.</param>
    public bool IsHidden(int slot) => slot > 0 && Attacks == 0;
}

/// <summary>An attack of a battle, as the player's clan sees it.</summary>
public sealed class ClanMatchReplayInfo
{
    // The own member.
    [JsonAttrib] public int match_number { get; set; }
    [JsonAttrib] public long member_idx { get; set; }
    [JsonAttrib(NameOf = nameof(member_idx))] public string name { get; set; } = "";
    [JsonAttrib] public string nation_id { get; set; } = "";
    [JsonAttrib] public string profile_imgurl { get; set; } = "";
    [JsonAttrib] public bool win { get; set; }
    [JsonAttrib] public long enemy_member_idx { get; set; }
    [JsonAttrib] public int enemy_match_number { get; set; }
    [JsonAttrib(NameOf = nameof(enemy_member_idx))] public string enemy_name { get; set; } = "";
    [JsonAttrib] public string enemy_nation_id { get; set; } = "";
    [JsonAttrib] public string enemy_profile_imgurl { get; set; } = "";

    /// <summary>Seconds of rounds.</summary>
    [JsonAttrib] public int match_play_time { get; set; }

    /// <summary>Empty where nothing was recorded.</summary>
    [JsonAttrib] public string replay_url { get; set; } = "";
    [JsonAttrib] public DateTime match_date { get; set; }

    /// <summary>The own member attacked; else he defended.</summary>
    [JsonAttrib] public bool is_attack { get; set; }

    // Frame and title have traded their keys, on both sides.
    [JsonAttrib(Name = "NICK_ID")] public int FRAME_ID { get; set; }
    [JsonAttrib(Name = "FRAME_ID")] public int NICK_ID { get; set; }
    [JsonAttrib(Name = "ENEMY_NICK_ID")] public int ENEMY_FRAME_ID { get; set; }
    [JsonAttrib(Name = "ENEMY_FRAME_ID")] public int ENEMY_NICK_ID { get; set; }
}

/// <summary>How the last battle ended, and what it brought.</summary>
public sealed class ClanMatchResultSimple
{
    [JsonAttrib] public int clan_point { get; set; }
    [JsonAttrib] public string enemy_name { get; set; } = "";
    [JsonAttrib] public string enemy_symbol_mark_id { get; set; } = "";
    [JsonAttrib] public int enemy_clan_point { get; set; }

    // Coins for the battle, and for what the player did in it.
    [JsonAttrib] public int reward_basic_coin { get; set; }
    [JsonAttrib] public int reward_play_coin { get; set; }
    [JsonAttrib] public int reward_throphy { get; set; }
}

/// <summary>The last battle in numbers.</summary>
public sealed class ClanMatchDetailInfo
{
    [JsonAttrib(Name = "clan_history")] public ClanMatchdetail? clanmatch_history { get; set; }
    [JsonAttrib] public List<ClanMatchVersusMemberSimple> member_list_simple { get; set; } = [];
}

/// <summary>What both clans did.</summary>
public sealed class ClanMatchdetail
{
    [JsonAttrib] public long clan_idx { get; set; }
    [JsonAttrib] public int clan_point { get; set; }
    [JsonAttrib] public int atks_used { get; set; }
    [JsonAttrib] public int atks_remaining { get; set; }
    [JsonAttrib] public int r_won1 { get; set; }
    [JsonAttrib] public int r_won2 { get; set; }
    [JsonAttrib] public int r_won3 { get; set; }
    [JsonAttrib] public int def_won { get; set; }
    [JsonAttrib] public int all_kill { get; set; }
    [JsonAttrib] public long enemy_clan_idx { get; set; }
    [JsonAttrib] public int enemy_clan_point { get; set; }
    [JsonAttrib] public int enemy_atks_used { get; set; }
    [JsonAttrib] public int enemy_atks_remaining { get; set; }
    [JsonAttrib] public int enemy_r_won1 { get; set; }
    [JsonAttrib] public int enemy_r_won2 { get; set; }
    [JsonAttrib] public int enemy_r_won3 { get; set; }
    [JsonAttrib] public int enemy_def_won { get; set; }
    [JsonAttrib] public int enemy_all_kill { get; set; }
}

/// <summary>What a member did.</summary>
public sealed class ClanMatchVersusMemberSimple
{
    [JsonAttrib] public string mamber_name { get; set; } = "";
    [JsonAttrib] public int number { get; set; }
    [JsonAttrib] public int attack_count { get; set; }
    [JsonAttrib] public int clan_point { get; set; }
    [JsonAttrib] public bool enemy { get; set; }
}

/// <summary>A battle that is over.</summary>
public sealed class ClanMatchBattleInfo
{
    [JsonAttrib] public DateTime match_date { get; set; }
    [JsonAttrib] public string name { get; set; } = "";
    [JsonAttrib] public string symbol_mark_id { get; set; } = "";
    [JsonAttrib] public int clan_point { get; set; }

    /// <summary>On each side.</summary>
    [JsonAttrib] public int player_count { get; set; }
    [JsonAttrib] public long enemy_clan_idx { get; set; }
    [JsonAttrib] public string enemy_name { get; set; } = "";
    [JsonAttrib] public string enemy_symbol_mark_id { get; set; } = "";
    [JsonAttrib] public int enemy_clan_point { get; set; }
}

/// <summary>A clan on the board of the season.</summary>
public sealed class ClanMatchClanRankInfo
{
    [JsonAttrib(Name = "RANK")] public int Rank { get; set; }
    [JsonAttrib(Name = "CLAN_IDX")] public long clan_idx { get; set; }
    [JsonAttrib(Name = "CLAN_NAME")] public string clan_name { get; set; } = "";
    [JsonAttrib(Name = "SCORE")] public int score { get; set; }
    [JsonAttrib(Name = "NOTICE")] public string notice { get; set; } = "";
    [JsonAttrib(Name = "SYMBOL_MARK_ID")] public string symbol_mark_id { get; set; } = "";
    [JsonAttrib(Name = "TOTAL_CLAN_CNT")] public int total_clan_cnt { get; set; }
    [JsonAttrib] public int join_condition { get; set; }
    [JsonAttrib] public bool auto_join { get; set; }
    [JsonAttrib] public string master_member_name { get; set; } = "";
    [JsonAttrib] public int clan_member_count { get; set; }
}

/// <summary>What the client tells of an attack.</summary>
public sealed class ClanMatchResultAnalytics
{
    [JsonAttrib(Name = "WINNER")] public eWinnerType Winner { get; set; }
    [JsonAttrib(Name = "MY_CHARACTER_ID")] public int my_character_id { get; set; }
    [JsonAttrib] public int battle_number { get; set; }
    [JsonAttrib(Name = "ENEMY_BATTLE_NUMBER")] public int enemy_battle_number { get; set; }

    /// <summary>What the defender has left, in percent.</summary>
    [JsonAttrib(Name = "ENEMY_CURRENT_HP")] public int enemy_current_hp { get; set; }
    [JsonAttrib(Name = "ENEMY_CLAN_IDX")] public long enemy_clan_inx { get; set; }
    [JsonAttrib(Name = "CLAN_IDX")] public long clan_inx { get; set; }
    [JsonAttrib(Name = "ENEMY_MEMBER_IDX")] public long enemy_member_idx { get; set; }
    [JsonAttrib(Name = "ENEMY_CHARACTER_ID")] public int enemy_character_id { get; set; }
    [JsonAttrib(Name = "PLAY_ROUND")] public int play_round { get; set; }
    [JsonAttrib(Name = "PLAY_SECOND")] public int play_second { get; set; }
    [JsonAttrib(Name = "KO")] public bool ko { get; set; }

    /// <summary>The defender was hidden when the attack began.</summary>
    [JsonAttrib(Name = "BLIND")] public bool blind { get; set; }
    [JsonAttrib(Name = "NEW_REPLAY_DATA")] public NewReplayData? NewReplayData { get; set; }
}
