using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Match.Hud;

public partial class UIRoundPanel
{
    /// <summary>How clearly the picture of a forbidden move still shows.</summary>
    const float ForbiddenAlpha = 0.4f;

    public UISprite _leftEvadeIcon = null!, _rightEvadeIcon = null!, _guardIcon = null!, _clinchGlowIcon = null!;

    // Bars across the pictures of what can't be done.
    public SceneObject _leftEvadeButtonDisable = null!, _rightEvadeButtonDisable = null!, _leftGuardDisableIcon = null!, _clinchDisableIcon = null!, _megaPunchDisable = null!;

    /// <summary>They blink while the boxer is confused.</summary>
    public SceneObject _leftConfusion = null!, _rightConfusion = null!;

    /// <summary>Left out where a lesson has no place for it.</summary>
    public SuperComboList? superCombo;

    public void DenyMegaPunch(Character boxer, bool isDenied)
    {
        if (GameManager.IsPlayer(boxer) && boxer.HasMegaPunch)
            _megaPunchDisable.active = isDenied || IsMegaPunchDenied;
    }

    /// <summary>Evade buttons show which side is closed, and that a confused boxer goes to the other one.</summary>
    public void OnEventChangeWeavingSprite()
    {
        var buffs = Player?.GetActivatedBuffList() ?? [];
        var isClosed = buffs.Exists(buff => buff.MainAbilityType is DEBUFF_DENY_WEAVING_CONTROL or MEGAPUNCH_WEAVING_BLOCK);
        var isConfused = buffs.Exists(buff => buff.MainAbilityType == DEBUFF_CONFUSION);
        (_leftEvadeIcon.flip, _rightEvadeIcon.flip) = isConfused ? (Flip.Horizontally, Flip.None) : (Flip.None, Flip.Horizontally);
        (_leftConfusion.active, _rightConfusion.active) = (isConfused, isConfused);
        Forbid(_leftEvadeIcon, _leftEvadeButtonDisable, isClosed || !LeadsToOpenSide(left: true) || IsAgainstRules(CommandID.Evade_L));
        Forbid(_rightEvadeIcon, _rightEvadeButtonDisable, isClosed || !LeadsToOpenSide(left: false) || IsAgainstRules(CommandID.Evade_R));
    }

    /// <summary>Nothing that lies on him holds him back. It counts from its first frame on, before he himself feels it.</summary>
    static bool IsFreeToEvade(Character player) => !player.GetActivatedBuffList().Exists(static buff => Character.ForbidsEvasion(buff.MainAbilityType));

    /// <summary>A confused boxer goes to the other side than his button says, from the frame on in which he is.</summary>
    static bool LeadsToOpenSide(bool left) =>
        Player is not { } player || (left != player.GetActivatedBuff(DEBUFF_CONFUSION, out _) ? player.canLeftEvade : player.canRightEvade);

    void OnEventChangeGuardSprite(bool isDenied) => Forbid(_guardIcon, _leftGuardDisableIcon, isDenied || IsAgainstRules(CommandID.Block));

    void OnEventChangeClinchIconState(bool isDenied) => Forbid(_clinchGlowIcon, _clinchDisableIcon, isDenied || IsAgainstRules(CommandID.Clinch));

    void ListenToDenials()
    {
        ears.On<eInGameEvent.OnEnableConfusion>(_ => OnEventChangeWeavingSprite());
        ears.On<eInGameEvent.OnDisableConfusion>(_ => OnEventChangeWeavingSprite());
        ears.On<eInGameEvent.OnEnableWeaving>(_ => OnEventChangeWeavingSprite());
        ears.On<eInGameEvent.OnDisableWeaving>(_ => OnEventChangeWeavingSprite());
        ears.On<eInGameEvent.OnRefreshActionButtonStates>(_ => RefreshActionButtonStates());
        ears.On<eInGameEvent.OnBuffChange>(e => OnBuffChange(e.Boxer, e.Buff, e.IsAdded));
    }

    /// <summary>What lies on the player now counts, and what the match forbids in this round; nothing of an earlier one.</summary>
    void ProhibiteAction()
    {
        OnEventChangeGuardSprite(Player?.CheckBuffActivated(DEBUFF_DENY_GURARD_CONTROL) == true);
        OnEventChangeClinchIconState(Player?.CheckBuffActivated(DEBUFF_DENY_CLINCH_CONTROL) == true);
        _megaPunchDisable.active = IsMegaPunchDenied;
        superCombo?.ProhibitedSuperCombo(IsAgainstRules);
        OnEventChangeWeavingSprite();
    }

    static bool IsMegaPunchDenied => Player?.CheckBuffActivated(DEBUFF_DENY_MEGAPUNCH) == true || IsAgainstRules(CommandID.MegaPunch);

    static bool IsAgainstRules(CommandID command) => !IsException && GameManager.match?.GetRefusal(command) != null;

    void OnBuffChange(Character boxer, BuffItemData buff, bool isAdded)
    {
        if (!GameManager.IsPlayer(boxer))
            return;

        switch (buff.MainAbilityType)
        {
            case var type when type is DEBUFF_CONFUSION or DEBUFF_DENY_RANDOM_DIRECTION_WEAVING || Character.ForbidsEvasion(type):
                OnEventChangeWeavingSprite();
                RefreshActionButtonStates();
                break;
            case DEBUFF_DENY_CLINCH_CONTROL:
                OnEventChangeClinchIconState(isAdded);
                break;
            case DEBUFF_DENY_GURARD_CONTROL:
                OnEventChangeGuardSprite(isAdded);
                break;
            case DEBUFF_DENY_MEGAPUNCH:
                DenyMegaPunch(boxer, isAdded);
                OnMegaPunchButtonEnable(!isAdded && boxer.CanUseMegaPunch);
                break;
        }
    }

    internal static void Forbid(UISprite icon, SceneObject bar, bool isForbidden)
    {
        icon.alpha = isForbidden ? ForbiddenAlpha : 1;
        bar.active = isForbidden;
    }
}
