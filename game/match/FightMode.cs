namespace Game.Match;

/// <summary>One match, from the walk to the ring to its result. Its graph drives it; the game manager tells the graph what happens.</summary>
public abstract partial class FightMode(GameType modeId = GameType.Invalid) : GameMode(modeId)
{
    /// <summary>The graph of the match.</summary>
    public StateGraph? fsm;

    public override bool isShowEnemy => true;

    public override bool isCheckTutorial => false;

    public override bool showToastOnEnterMode => false;

    /// <summary>The match is being prepared.</summary>
    [Runtime] public bool isLoading { get; protected set; }

    public virtual MatchType matchType => MatchType.ARCADE;

    /// <summary>The computer drives the player's boxer now.</summary>
    public virtual bool isAutoPlaying => false;

    public virtual void OnFight() => SendFsmEvent(eFsmEvent.fight);

    public virtual void RoundResumeEvent() => SendFsmEvent(eFsmEvent.resume);

    public virtual void RoundEndEvent() => SendFsmEvent(eFsmEvent.roundEnd);

    public virtual void RoundContinueEvent() => SendFsmEvent(eFsmEvent.@continue);

    public virtual void IntroNpcContinueEvent() => SendFsmEvent(eFsmEvent.@continue);

    public virtual void MegapunchEvent() => SendFsmEvent(eFsmEvent.megapunch);

    public virtual void DownEvent(Character fallen) => SendFsmEvent(eFsmEvent.down);

    public virtual void KOEvent() => SendFsmEvent(eFsmEvent.ko);

    public virtual void BreakTimeEvent() => SendFsmEvent(eFsmEvent.breakTime);

    public virtual void GameResultEvent() => SendFsmEvent(eFsmEvent.gameResult);

    /// <summary>Who won, as the match stands now.</summary>
    public virtual bool CalcPlayerWin() => GameManager.enemy is { isDown: true };

    public virtual bool CanAutoMode() => true;

    public virtual void ToggleAutoMode() => GameManager.SetAutoMode(!GameManager.useAutoMode);

    public virtual void OnAutoModeChange()
    {
    }

    protected void SendFsmEvent(eFsmEvent e) => fsm?.SendEvent($"{e}".Replace('_', ' '));
}
