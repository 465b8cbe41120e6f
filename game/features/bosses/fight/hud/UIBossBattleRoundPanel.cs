using Game.Features.Bosses.Fight.Prompts;
using Game.Features.Matches.Practice;
using Game.Match.Hud;

namespace Game.Features.Bosses.Fight.Hud;

/// <summary>Over the ring while the player's boxers meet a boss: who is left on both sides, the boss's balance and words, and what the player may not do.</summary>
public class UIBossBattleRoundPanel : UIRoundPanel, IBossHud
{
    readonly Dictionary<int, UIPlayerCharacterItem> _playerIconDict = [];
    readonly Stack<UIBossCharacterItem> _bossIconStack = [];

    public SceneObject _playerCharacterItem = null!, _bossCharacterItem = null!;
    public UIGrid _playerCharacterItemGrid = null!, _bossCharacterItemGrid = null!;
    public UIPosture _uiPosture = null!;
    public UIActiveSkillIcon _playerActiveSkillIcon = null!;
    /// <summary>Only in practice, where there is time to read.</summary>
    public UIAttackInfoTooltip lastBlow = null!;
    public UIInGameDialogController_BossBattle? _bossBattleDialogController;

    /// <summary>In the order of <see cref="eDisabledOrder"/>.</summary>
    public SceneObject[] disableControlObjs = [];
    public UICoolDown _clinchCooldown = null!;

    enum eDisabledOrder { Megapunch, LeftEvade, RightEvade, LeftGuard, Clinch }

    protected static BossBattleManager bosses => BossBattleManager.instance;

    static Character? Player => GameManager.player.OrNull();

    static Character? Boss => GameManager.enemy.OrNull();

    public override void OnEnter()
    {
        base.OnEnter();
        InitUI();
    }

    public override void OnExit()
    {
        base.OnExit();
        lastBlow.Exit();
        if (QuickTimeEventManager.available)
            QuickTimeEventManager.instance.OnReset();
    }

    protected virtual void InitUI()
    {
        if (bosses.CurrentStageGroupData is not { } stage)
        {
            GameManager.Goto(GameSceneType.Menu);
            return;
        }

        SetCharacterInfoUI();
        _playerActiveSkillIcon.Set(stage.SuperCombo is { Count: > 0 } ? null : bosses.PlayerActiveSkillData);
        SetRestrictUI();
        if (bosses.IsPracticeMode && GameManager.matchType == MatchType.BOSS_BATTLE)
            lastBlow.Enter();
    }

    public override void OnRoundStart()
    {
        base.OnRoundStart();
        _uiPosture.Refresh();
        SetRestrictUI();
    }

    /// <summary>Whoever fell is replaced, and the fight goes on.</summary>
    public override void OnBoxerChanged(bool isPlayer)
    {
        base.OnBoxerChanged(isPlayer);
        _uiPosture.Init(Boss);

        // The one before has clinched, not he.
        if (isPlayer)
            _clinchCooldown.ResetTimer();
    }

    /// <summary>What the boss said before would lie over the fall.</summary>
    public virtual void OnCharacterDown(Character sender)
    {
        _bossBattleDialogController?.Hide();
        if (GameManager.IsPlayer(sender))
            _playerIconDict.GetValueOrDefault(sender.characterData is { } boxer ? KeyOf(boxer) : 0)?.SetEnable(false);
        else if (_bossIconStack.TryPop(out var lit))
            lit.Set(false);
    }

    /// <summary>His last words would lie over his fall.</summary>
    public override void OnMatchDecided()
    {
        base.OnMatchDecided();
        _bossBattleDialogController?.Hide();
    }

    public void OnScene(bool isPlaying) => IsShowUI = !isPlaying;

    public void OnPromptOver(int id) => _bossBattleDialogController?.OnPromptOver(id);

    /// <summary>Scenes let him speak.</summary>
    public void Say(string textId) => _bossBattleDialogController?.Say(textId);

    public void OnClickPlayerActiveSkill()
    {
        InputManager.OnButtonPressed();
        if (!GameManager.rounding || bosses.PlayerActiveSkillData is not { } skill || !_playerActiveSkillIcon.IsReady)
            return;

        Player?.BotSkillSystem?.ExecuteActiveSkill(skill);
        _playerActiveSkillIcon.SetCoolDown(skill.CoolDown);
    }

    public override void OnLeftEvadePress() => Unless(eInputLockState.WeavingDisabled, base.OnLeftEvadePress);

    public override void OnRightEvadePress() => Unless(eInputLockState.WeavingDisabled, base.OnRightEvadePress);

    public override void OnGuardPress() => Unless(eInputLockState.GuardDisabled, base.OnGuardPress);

    public override void OnGuardRelease() => Unless(eInputLockState.GuardDisabled, base.OnGuardRelease);

    public override void OnMegaPunchClick() => Unless(eInputLockState.MegapunchDisabled, base.OnMegaPunchClick);

    public override void OnClinchClick() => Unless(eInputLockState.ClinchDisabled, base.OnClinchClick);

    public override void OnClinchButtonEnable(bool isEnable) =>
        base.OnClinchButtonEnable(isEnable || IsDisabledFunction(eInputLockState.AlwaysClinch) || IsDisabledFunction(eInputLockState.ClinchDisabled));

    /// <summary>A boss is always in a rage.</summary>
    protected override void OnRage(Character sender)
    {
        if (!sender.isBossCharacter)
            base.OnRage(sender);
    }

    protected override void OnRageEnd(Character sender)
    {
        if (!sender.isBossCharacter)
            base.OnRageEnd(sender);
    }

    protected override void AttachEventListeners()
    {
        base.AttachEventListeners();

        // From its beginning on: a try that the boss breaks off has no end, and one that never began costs nothing.
        ears.On<eInGameEvent.OnClinchBegin>(e => RestClinch(e.Boxer));
        ears.On<eInGameEvent.OnClinchEnd>(e => RestClinch(e.Boxer));
        ears.On<eInGameEvent.OnGroggyStateChange>(e =>
        {
            if (e.Now < GroggyState.Dangerous)
                OnClinchButtonEnable(Player?.clinchSystem?.isEnabled == true);
            else
                base.OnClinchButtonEnable(false);
        });
    }

    void RestClinch(Character boxer)
    {
        if (GameManager.IsPlayer(boxer) && !IsDisabledFunction(eInputLockState.ClinchDisabled))
            _clinchCooldown.SetCooldown((float)ConstantTable.Instance[ConstantsType.BossBattleClinchBtnCoolTime]);
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        if (!GameManager.paused && NamedButtons.Down("Skill"))
            OnClickPlayerActiveSkill();
    }

    protected void SetCharacterInfoUI()
    {
        Clear(_playerCharacterItemGrid);
        Clear(_bossCharacterItemGrid);
        _playerIconDict.Clear();
        _bossIconStack.Clear();
        if (GameManager.curGameMode is BossBattleFightMode match)
        {
            foreach (var boxer in match.Team)
            {
                var icon = _playerCharacterItem.Copy(_playerCharacterItemGrid.transform).Get<UIPlayerCharacterItem>()!;
                icon.sceneObject.active = true;
                icon.InitUI(boxer.ID);
                _playerIconDict[KeyOf(boxer)] = icon;
            }
            for (var i = 0; i < match.LeftBossCount; i++)
            {
                var icon = _bossCharacterItem.Copy(_bossCharacterItemGrid.transform).Get<UIBossCharacterItem>()!;
                icon.sceneObject.active = true;
                icon.Set(true);
                _bossIconStack.Push(icon);
            }
        }

        _uiPosture.Init(Boss);
        _playerCharacterItemGrid.Reposition();
        _bossCharacterItemGrid.Reposition();
        _bossBattleDialogController?.Init(bosses.CurrentStageGroupData);

        static void Clear(UIGrid grid)
        {
            while (grid.transform.childCount > 0)
                grid.transform[0].sceneObject.DestroyNow();
        }
    }

    /// <summary>Locks lie over what this stage forbids.</summary>
    void SetRestrictUI()
    {
        (eDisabledOrder, eInputLockState)[] locks =
        [
            (eDisabledOrder.Megapunch, eInputLockState.MegapunchDisabled), (eDisabledOrder.LeftEvade, eInputLockState.WeavingDisabled),
            (eDisabledOrder.RightEvade, eInputLockState.WeavingDisabled), (eDisabledOrder.LeftGuard, eInputLockState.GuardDisabled),
            (eDisabledOrder.Clinch, eInputLockState.ClinchDisabled),
        ];
        foreach (var (place, state) in locks)
            disableControlObjs[(int)place].active = IsDisabledFunction(state);
        if (IsDisabledFunction(eInputLockState.AlwaysClinch) || IsDisabledFunction(eInputLockState.ClinchDisabled))
            base.OnClinchButtonEnable(true);
    }

    /// <summary>Of a boxer among those of the player.</summary>
    protected virtual int KeyOf(BaseCharacterData boxer) => boxer.ID;

    static bool IsDisabledFunction(eInputLockState state) => bosses.CurrentStageGroupData?.InGameLockHashSet?.Contains(state) == true;

    static void Unless(eInputLockState state, Action then)
    {
        if (IsDisabledFunction(state))
            InputManager.OnButtonPressed();
        else
            then();
    }
}
