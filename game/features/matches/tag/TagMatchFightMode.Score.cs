namespace Game.Features.Matches.Tag;

public partial class TagMatchFightMode
{
    readonly InGameEars _ears = new();
    int _baseScore, _accEvadeScore;
    float _accAttackScore;
    TagMatchAnalytics? _record;

    public int Beaten { get; private set; }

    /// <summary>As it stands now. The last bell adds what time and health are worth.</summary>
    public int TotalScore => _baseScore + _accEvadeScore + (int)_accAttackScore;

    /// <summary>The last bell ends a good run, too: with the ladder's next boxer in the ring it is no defeat.</summary>
    protected override bool isProud => base.isProud || !GameManager.isKO && Beaten > 0;

    /// <summary>Harm that no punch has done counts as well.</summary>
    public override void EtcDamage(float damage) => AddAttackScore(damage);

    /// <summary>Damage, worth more the higher on the ladder.</summary>
    public static int CalcAttackScore(float damage, int order) => (int)MathF.Floor((Value(ConstantsType.TagMatchScore_Coefficient_IngameDamage) * (order - 1) + 1) * damage);

    /// <summary>What the opponent tried and the player evaded.</summary>
    public static int CalcEvadeScore(bool isMegaPunch, AttackType type, int order) => (int)MathF.Floor((Value(ConstantsType.TagMatchScore_Coefficient_IngameEvade) * (order - 1) + 1) * (isMegaPunch
        ? Value(ConstantsType.TagMatchScore_MegaBasicScore_IngameEvade)
        : type switch
        {
            AttackType.Jab => Value(ConstantsType.TagMatchScore_JabBasicScore_IngameEvade),
            AttackType.Hook => Value(ConstantsType.TagMatchScore_HookBasicScore_IngameEvade),
            AttackType.Uppercut => Value(ConstantsType.TagMatchScore_UpperBasicScore_IngameEvade),
            _ => 0,
        }));

    /// <summary>Whoever began in time still counts.</summary>
    public override void OnGameResult()
    {
        if (_season is { } season && CommonUtil.IsExpired(season.rank_time))
        {
            GameManager.ForceStopFight();
            TagMatchManager.ShowSeasonOffPopup();
        }
        else
            base.OnGameResult();
    }

    /// <summary>Built once: when no answer came, the same record goes out again.</summary>
    protected override void RequestGameResult()
    {
        if (_season is not { } season)
            return;

        var seconds = (int)GameTime.totalRoundTime;
        TagMatchService.RequestGameResult(_record ??= MakeRecord(season.season_id, seconds), EnemyOrder, OnRequestGameResultError, (score, rank) =>
        {
            _record = null;
            Laboratory.ForgetRanking(season.season_id);
            PrepareGameResult(new()
            {
                { TagMatchResultPanel.BATTLE_RESULT_INFO, score }, { TagMatchResultPanel.TAGMATCH_PLAY_TIME, seconds }, { TagMatchResultPanel.TAGMATCH_REWARD_RANK, rank },
                { TagMatchResultPanel.BEATEN, Beaten },
            });
        });
    }

    void ResetScore() => (_baseScore, _accEvadeScore, Beaten, _accAttackScore, _record) = (Laboratory.quickScore, 0, 0, 0, null);

    void ListenToScores()
    {
        _ears.Clear();
        _ears.On<eInGameEvent.OnAttackResult>(e =>
        {
            var result = e.Result;
            if (GameManager.IsPlayer(result.hitter))
                AddAttackScore(result.damageDP);
            else if (result.type == AttackResultType.Miss)
                _accEvadeScore += CalcEvadeScore(result.isMegaPunchAttack, result.hitter.curAttack?.type ?? AttackType.Jab, EnemyOrder);
        });
    }

    void AddAttackScore(float damage) => _accAttackScore += damage > 0 ? CalcAttackScore(damage, EnemyOrder) : 0;

    /// <summary>Time counts for whoever has beaten them all, health also for whoever heard the bell.</summary>
    protected TagMatchAnalytics MakeRecord(int season, int seconds)
    {
        var team = CloseRecord();
        var hasGivenUp = team.isSurrender;
        var (isWon, isTimeOver) = (GameManager.isPlayerWin && !hasGivenUp, GameTime.leftRoundTime <= 0);
        var left = !hasGivenUp && (isWon || isTimeOver) ? _tagCharacters.Sum(boxer => boxer.curDP) + (GameManager.player.OrNull()?.curDP ?? 0) : 0;
        var forTime = Value(ConstantsType.TagMatchScore_Coefficient_GameResultRemainTimeBasic) * EnemyOrder * Value(ConstantsType.TagMatchScore_Coefficient_GameResultRemainTime);
        return new()
        {
            PlayerAnalytics = team, GameAttackData = MatchService.GetAttackData(), SeasonID = season, Last_Character_ID = _opponent?.BotID ?? 0, PlayedRoundTime = seconds,
            Winner = MatchService.WinnerOf(team),
            BASIC_ATTACK_HIT_SCORE = (int)_accAttackScore, EVASION_SCORE = _accEvadeScore, QUICK_TIME_EVENT_SCORE = _baseScore,
            GAME_TIME_SCORE = isWon ? (int)(Math.Max(0, rules.seconds - seconds) * forTime) : 0,
            HP_SCORE = (int)(left * EnemyOrder * Value(ConstantsType.TagMatchScore_RemainBasicScore_GameResullt)),
        };
    }

    static float Value(ConstantsType type) => (float)ConstantTable.Instance[type];
}
