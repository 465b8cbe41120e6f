namespace Game.Match;

/// <summary>Who thinks for the boxers.</summary>
public abstract partial class FightMode
{
    /// <summary>The computer drives the player's boxer now.</summary>
    public virtual bool isAutoPlaying => AiManager.available && AiManager.instance.GetAgentEnable(GameManager.player);

    public virtual bool CanAutoMode() => AutoModeTable.Instance.CheckUse(matchType);

    /// <summary>The player wants the computer to fight for him.</summary>
    public virtual bool CheckAutoMode() => false;

    /// <summary>Each press changes what is to be seen, whatever was chosen in an earlier match.</summary>
    public virtual void ToggleAutoMode()
    {
        if (CanAutoMode())
            GameManager.SetAutoMode(!GameManager.autoMode);
    }

    public virtual void OnAutoModeChange()
    {
        if (AiManager.available)
            AiManager.instance.SetAgentEnabled(GameManager.player, CheckAutoMode());
    }

    /// <summary>The row of the table of computer boxers by which this one fights; 0 takes the usual one.</summary>
    public virtual int GetAiId(Character boxer) => 0;

    /// <summary>
    /// The row of reaction times for this boxer: the player's own boxer reacts as his trophies say. 0 leaves the choice to the boxer's
    /// way to fight.
    /// </summary>
    public virtual int GetCommandDelayId(Character boxer) =>
        GameManager.IsPlayer(boxer) ? (int)Math.Min(AccountDataManager.UserData?.LeaderScore ?? 0, int.MaxValue) : 0;

    /// <summary>The player fights himself, the computer for the other one.</summary>
    protected virtual void ApplyAi()
    {
        if (!AiManager.available)
            return;

        foreach (var boxer in GameManager.Boxers())
        {
            AiManager.instance.SelectAi(boxer, GetAiId(boxer));
            AiManager.instance.SetAgentEnabled(boxer, !GameManager.IsPlayer(boxer));
        }
    }
}
