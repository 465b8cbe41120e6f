using static Rules.Boxers.StatType;

namespace Game.Features.Leagues.Opponents;

/// <summary>What the stats of both boxers are added up to, so that they can be compared at a glance.</summary>
public enum StatCategory
{
    Total, Jab, Hook, Uppercut, Defense, JabResist, HookResist, UppercutResist,
}

/// <summary>How a value stands against the other side's: far above, above, equal, below, far below.</summary>
public enum eAdvanceRatio
{
    Soar, Climb, Equal, Sink, Slump,
}

/// <summary>Both boxers' strength side by side, in the numbers of the profile; health is what the ring shows.</summary>
public sealed class OpponentCompare : SceneComponent
{
    /// <summary>One value of one side.</summary>
    /// <param name="extraLevel">The part of it that his gear brings.</param>
    public readonly record struct CompareStatData(long total, long extraLevel);

    static readonly StatType[][] _stats =
    [
        [],
        [COMBINATION_JAB, POWER_JAB, SPEED_JAB],
        [COMBINATION_HOOK, POWER_HOOK, SPEED_HOOK],
        [COMBINATION_UPPERCUT, POWER_UPPERCUT, SPEED_UPPERCUT],
        [HEALTH],
        [RESIST_JAB],
        [RESIST_HOOK],
        [RESIST_UPPERCUT],
    ];

    /// <summary>A row for each category, in their order.</summary>
    public UIOpponentStatListItem[] _normalStatItems = [];

    /// <summary>What the question mark explains.</summary>
    public HelpPopupType help = HelpPopupType.Opponent;

    public void OnHelpBtnClick() => UIPopupUtil.ShowHelpPopup(help);

    /// <summary>All that both can do, stat by stat.</summary>
    public void OnCompareBtnClick() => UICompareStatsPopup.Show(
        GameManager.player?.statSystem, GameManager.enemy?.statSystem, GameManager.player?.CharId ?? 0, GameManager.enemy?.CharId ?? 0, NameOf(isPlayer: true), NameOf(isPlayer: false));

    static string NameOf(bool isPlayer) => GameManager.match?.GetCorner(isPlayer).owner?.Name ?? "";

    public void Init()
    {
        for (var i = 0; i < _normalStatItems.Length; i++)
            _normalStatItems[i].Init(ValueOf(GameManager.player, (StatCategory)i), ValueOf(GameManager.enemy, (StatCategory)i));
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

    static CompareStatData ValueOf(Character? boxer, StatCategory category)
    {
        if (boxer?.statSystem is not { } system)
            return default;

        return category == StatCategory.Total
            ? new(UIStatsPopup.GetPowerOf(boxer), UIStatsPopup.GetUISourceValue(system, boxer.CharId, eClientStatTableType.Gear, eClientStatTableType.BioGear))
            : new(_stats[(int)category].Sum(type => UIStatsPopup.GetStatOf(boxer, type)), _stats[(int)category].Sum(type => UIStatsPopup.GetUIStatShares(system, boxer.CharId, type).gear));
    }
}

/// <summary>One row of the comparison. The stronger side has an arrow, two when it is far ahead. Whoever points at the row reads what gear does for it.</summary>
public sealed class UIOpponentStatListItem : SceneComponent
{
    public UILabel _stat_player = null!, _stat_target = null!;
    public SceneObject? _stat_player_rise, _stat_target_rise, _stat_player_soar, _stat_target_soar;
    public ProgressBar? playerBar, targetBar;
    public UICommonToolTipHelper? more;

    public void Init(OpponentCompare.CompareStatData player, OpponentCompare.CompareStatData target)
    {
        (_stat_player.text, _stat_target.text) = ($"{player.total:N0}", $"{target.total:N0}");
        var (own, other) = (OpponentCompare.GetDeclineRatio(player.total, target.total), OpponentCompare.GetDeclineRatio(target.total, player.total));
        SetStatRise(own, _stat_player_rise, _stat_player_soar);
        SetStatRise(other, _stat_target_rise, _stat_target_soar);
        var most = Math.Max(1f, Math.Max(player.total, target.total));
        playerBar?.value = player.total / most;
        targetBar?.value = target.total / most;
        more?.onOpen = () => UICommonSimpleToolTip.Show(sceneObject, "Scene_MatchReady_StatsValue_with_GloveStats", player.extraLevel, target.extraLevel);
        more?.onClose = UICommonSimpleToolTip.Hide;
    }

    static void SetStatRise(eAdvanceRatio ratio, SceneObject? rise, SceneObject? soar)
    {
        rise?.active = ratio <= eAdvanceRatio.Climb;
        soar?.active = ratio == eAdvanceRatio.Soar;
    }
}
