namespace Game.Fight.Boxer;

/// <summary>What a match tells the panel that lies over the ring. Each kind of match may have a panel of its own.</summary>
public interface IRoundHud : IBuffHud
{
    void RefreshNewRound();

    void UpdateRoundText();

    void OnRoundStart();

    void OnRoundEnd();

    /// <summary>Somebody is counted.</summary>
    void OnDownEvent();

    void OnRoundResume();

    void OnMatchDecided();

    /// <summary>Another boxer of this side stands in the ring.</summary>
    void OnBoxerChanged(bool isPlayer);

    /// <summary>Takes off the icons of one side.</summary>
    void ClearBuff(bool isPlayer);

    void OnBreakTimeStart();

    void OnBreakTimeEnd();

    /// <summary>The help of one corner works now.</summary>
    void OnValidateMessage(Character boxer);

    /// <summary>The referee's large letters.</summary>
    void ShowRoundEffect(string name);

    void WriteSystemMessage(SystemMessage message);

    void OnEnableButtons(bool isOn);

    void OnClinchButtonEnable(bool isEnable);

    void OnMegaPunchButtonEnable(bool isEnable);

    /// <summary>The player's mega punch came, went or changed.</summary>
    void SetMegaPunchButton();

    void DenyMegaPunch(Character boxer, bool isDenied);

    void OnEventUpdatePauseButtonState();

    void OnAutoModeChange();

    void OnActiveBuff(bool active);

    /// <summary>Takes off what a clinch or a skill shakes off.</summary>
    bool RemoveDebuffByGear(Character target);

    /// <summary>A number flies off a boxer.</summary>
    void ShowDamageLabel(bool isPlayer, int damage, AttackFlag flag, SkillAbilityType ability);

    void OnBoxerRecovery(Character target);

    void OnPlayerDownRecoveryStart();

    /// <param name="percent">How near the player is to standing.</param>
    void OnDownRecoveryPointChange(float percent);

    void OnPlayerDownRecoveryFinish();

    void OnSetSkippableSequenceInfoActive(bool active);

    void OnToggleSkippableSequenceUsing(bool isUsing);
}

/// <summary>Shows an icon for each buff of both boxers.</summary>
public interface IBuffHud
{
    void OnAddBuff(BuffObject buff);

    void OnRemoveBuff(BuffObject? buff);
}
