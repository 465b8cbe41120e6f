namespace Game.Match.Waiting;

/// <summary>One row of the comparison. The stronger side has an arrow, two when it is far ahead. Whoever points at the row reads what gear does for it.</summary>
public sealed class UIOpponentStatListItem : SceneComponent
{
    OpponentCompare.CompareStatData _playerStat, _targetStat;

    public StatCategory category;
    public UILabel title = null!, _stat_player = null!, _stat_target = null!;
    public SceneObject? _stat_player_rise, _stat_target_rise, _stat_player_soar, _stat_target_soar;
    public ProgressBar? playerBar, targetBar;
    public UICommonToolTipHelper more = null!;

    public void Init(OpponentCompare.CompareStatData player, OpponentCompare.CompareStatData target)
    {
        (_playerStat, _targetStat) = (player, target);
        var (playerRatio, targetRatio) = (GetDeclineRatio(player.total, target.total), GetDeclineRatio(target.total, player.total));
        title.text = OpponentCompare.GetCategoryText(category);
        (_stat_player.text, _stat_target.text) = (GetStatText(player, playerRatio), GetStatText(target, targetRatio));
        SetStatRise(playerRatio, _stat_player_rise, _stat_player_soar);
        SetStatRise(targetRatio, _stat_target_rise, _stat_target_soar);

        var most = Math.Max(1f, Math.Max(player.total, target.total));
        playerBar?.value = player.total / most;
        targetBar?.value = target.total / most;
    }

    public static eAdvanceRatio GetDeclineRatio(long own, long other)
    {
        var rate = (int)ConstantTable.Instance[ConstantsType.OpponentStatCompareRate];
        return own.CompareTo(other) switch
        {
            0 => eAdvanceRatio.Equal,
            > 0 => own / Math.Max(1, other) <= rate ? eAdvanceRatio.Climb : eAdvanceRatio.Soar,
            _ => other / Math.Max(1, own) <= rate ? eAdvanceRatio.Sink : eAdvanceRatio.Slump,
        };
    }

    protected override void Created()
    {
        more.onOpen = Explain;
        more.onClose = UICommonSimpleToolTip.Hide;
    }

    /// <summary>What gear does for both; of hooks and uppercuts also how quick they are against each other.</summary>
    void Explain()
    {
        var (own, other) = (OpponentCompare.SpeedOf(GameManager.player, GameManager.enemy, category), OpponentCompare.SpeedOf(GameManager.enemy, GameManager.player, category));
        UICommonSimpleToolTip.Show(sceneObject, own == null ? "Scene_MatchReady_StatsValue_with_GloveStats" : "Scene_MatchReady_StatsValue_with_Speed",
            _playerStat.extraLevel, _targetStat.extraLevel, own, other);
    }

    /// <summary>What they are worth in all keeps the colours of the corners.</summary>
    string GetStatText(OpponentCompare.CompareStatData stat, eAdvanceRatio ratio)
    {
        var color = category == StatCategory.Total ? "Scene_MatchReady_StatsValue_Color_Equal" : ratio switch
        {
            eAdvanceRatio.Soar or eAdvanceRatio.Climb => "Scene_MatchReady_StatsValue_Color_High",
            eAdvanceRatio.Equal => "Scene_MatchReady_StatsValue_Color_Equal",
            _ => "Scene_MatchReady_StatsValue_Color_Low",
        };
        return StringTable.Instance.Format(color, StringTable.Instance.Format("Scene_MatchReady_StatsValue", stat.total)) ?? "";
    }

    static void SetStatRise(eAdvanceRatio ratio, SceneObject? rise, SceneObject? soar)
    {
        rise?.active = ratio <= eAdvanceRatio.Climb;
        soar?.active = ratio == eAdvanceRatio.Soar;
    }
}
