namespace Game.Fight.Skills.Buffs.Control;

/// <summary>A shock: the boxer can neither guard nor punch, and a guard that he holds breaks.</summary>
public sealed class ConcussionBuff(BuffArgs args) : BaseBuff(args)
{
    protected override void Enter()
    {
        RefreshButtons();
        if (_target.CheckQueueCommand(CommandID.Block))
            _target.ClearQueuedCommands();
        if (_target.curState == BoxerState.Block)
            _target.BlockBroken();

        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnDisableAttack(_target));
        HelpOpponent();
        if (GameManager.IsEnemy(_target))
            EventModeMissionManager.Instance.UpdateProgress(eMissionType.WinningShock, 1);
    }

    protected override void Left()
    {
        RefreshButtons();
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnEnableAttack(_target));
        Opponent?.BuffStats()?.Reset(GearOptionType.COMBINATION_INCREASE_ON_ENEMYSHOKED);
    }

    /// <summary>His gear may make combinations on a shocked boxer stronger.</summary>
    void HelpOpponent()
    {
        const GearOptionType Option = GearOptionType.COMBINATION_INCREASE_ON_ENEMYSHOKED;
        if (Opponent is not { } boxer || boxer.Gear() is not { } gear)
            return;

        foreach (var key in gear.GetParamKeys(boxer.CharId, Option) ?? [])
            boxer.BuffStats()?.SetValue(Option, key, gear.GetValue(boxer.CharId, Option, key));
    }
}
