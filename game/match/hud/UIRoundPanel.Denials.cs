using static Rules.Fight.SkillAbilityType;

namespace Game.Match.Hud;

public partial class UIRoundPanel
{
    const string Blocked = "lock", Usual = "evadeleft", Confused = "auto";

    public UISprite _leftEvadeIcon = null!, _rightEvadeIcon = null!;

    // Bars across the picture of what can't be done.
    public SceneObject _leftGuardDisableIcon = null!, _clinchDisableIcon = null!, _megaPunchDisable = null!;

    public void DenyMegaPunch(Character boxer, bool isDenied)
    {
        if (GameManager.IsPlayer(boxer) && boxer.HasMegaPunch)
            _megaPunchDisable.active = isDenied;
    }

    /// <summary>Evade buttons show which side is closed, and that a confused boxer goes to the other one.</summary>
    public void OnEventChangeWeavingSprite()
    {
        var buffs = Player?.GetActivatedBuffList() ?? [];
        var isClosed = buffs.Exists(buff => buff.MainAbilityType is DEBUFF_DENY_WEAVING_CONTROL or MEGAPUNCH_WEAVING_BLOCK);
        var isConfused = buffs.Exists(buff => buff.MainAbilityType == DEBUFF_CONFUSION);
        _leftEvadeIcon.spriteName = Picture(Player?.canLeftEvade != false);
        _rightEvadeIcon.spriteName = Picture(Player?.canRightEvade != false);

        string Picture(bool isOpen) => isClosed || !isOpen ? Blocked : isConfused ? Confused : Usual;
    }

    void ListenToDenials()
    {
        foreach (var kind in new[] { eInGameEvent.OnEnableConfusion, eInGameEvent.OnDisableConfusion, eInGameEvent.OnEnableWeaving, eInGameEvent.OnDisableWeaving })
            On(kind, _ => OnEventChangeWeavingSprite());
        On(eInGameEvent.OnRefreshActionButtonStates, _ => RefreshActionButtonStates());
        On(eInGameEvent.OnBuffChange, prms => OnBuffChange((Character)prms[0], (BuffItemData)prms[1], (bool)prms[2]));
    }

    void ResetDenials()
    {
        (_leftGuardDisableIcon.active, _clinchDisableIcon.active, _megaPunchDisable.active) = (false, false, false);
        OnEventChangeWeavingSprite();
    }

    void OnBuffChange(Character boxer, BuffItemData buff, bool isAdded)
    {
        if (!GameManager.IsPlayer(boxer))
            return;

        switch (buff.MainAbilityType)
        {
            case DEBUFF_CONFUSION or DEBUFF_DENY_WEAVING_CONTROL or DEBUFF_DENY_RANDOM_DIRECTION_WEAVING:
                OnEventChangeWeavingSprite();
                RefreshActionButtonStates();
                break;
            case DEBUFF_DENY_CLINCH_CONTROL:
                _clinchDisableIcon.active = isAdded;
                break;
            case DEBUFF_DENY_GURARD_CONTROL:
                _leftGuardDisableIcon.active = isAdded;
                break;
            case DEBUFF_DENY_MEGAPUNCH:
                DenyMegaPunch(boxer, isAdded);
                break;
        }
    }

    void OnMegaPunchDenied(MegaPunchDenial denial)
    {
        if (denial.boxer.OrNull() is { } boxer)
            DenyMegaPunch(boxer, denial.isDenied);
    }
}
