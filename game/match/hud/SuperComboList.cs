using static Rules.Fight.Skills.eSuperComboSkillCommandType;

namespace Game.Match.Hud;

/// <summary>The commands of the player's super combo in their order. What has come is lit, and a bar runs out until the next must come.</summary>
public sealed class SuperComboList : SceneComponent
{
    /// <summary>As many as fit beside the ring.</summary>
    const int LeastCommands = 2;

    /// <summary>How clearly they show while the combo rests.</summary>
    public float _commandListCoolDownAlphaValue = 0.5f;

    ShownNumber _seconds;
    SuperComboSkillData? _combo;

    public SceneObject _sequentialInputCommandObject = null!;
    public Widget row = null!;
    public ComboCommand[] _sequentialInputCommandListItems = [];

    public Widget ground = null!;

    /// <summary>Of the ground behind three commands, and behind four.</summary>
    public int shortWidth, longWidth;
    public ProgressBar pause = null!;
    public UILabel _sequentialComboCoolDownTime = null!;

    /// <summary>Flashes over the ground when the last command came, and fades by itself: the combo is not complete for that long.</summary>
    public SceneObject _comboSuccessEffectObject = null!;

    /// <summary>Strikes out the moves that a match forbids. Nobody ends a combo that needs one of them.</summary>
    public void ProhibitedSuperCombo(Func<CommandID, bool> isForbidden)
    {
        var moves = GameManager.player.OrNull()?.SuperComboSystem?.commands ?? [];
        for (var i = 0; i < _sequentialInputCommandListItems.Length; i++)
            _sequentialInputCommandListItems[i].forbidden.active = i < moves.Count && isForbidden(CommandID.Jab_L + (int)moves[i]);
    }

    public void OnFlashed() => _comboSuccessEffectObject.active = false;

    protected override void EachFrame()
    {
        var system = GameManager.player.OrNull()?.SuperComboSystem;
        var count = system?.commands.Count ?? 0;
        _sequentialInputCommandObject.active = count >= LeastCommands && count <= _sequentialInputCommandListItems.Length;
        if (system == null || !_sequentialInputCommandObject.active)
            return;

        if (_combo != system.CurrentEquippedSuperComboSkillData)
            InitCommandLabelList(system);
        RefreshSuperComboCommandList(system.entered, system.IsComboSuccess);
        ShowCommandWaitTime(system.IsComboSuccess ? 0 : system.pauseLeft);
        ShowCoolDownTime((int)MathF.Ceiling(system.coolDown));
    }

    void InitCommandLabelList(SuperComboSystem system)
    {
        _combo = system.CurrentEquippedSuperComboSkillData;
        _sequentialInputCommandListItems.Fill(system.commands, static (item, command) => item.InitCommandImage(command));
        ground.width = system.commands.Count == _sequentialInputCommandListItems.Length ? longWidth : shortWidth;
    }

    void RefreshSuperComboCommandList(int entered, bool isComplete)
    {
        for (var i = 0; i < _sequentialInputCommandListItems.Length; i++)
            _sequentialInputCommandListItems[i].lit.active = i < entered;
        _comboSuccessEffectObject.active |= isComplete;
    }

    /// <param name="left">Share of the time for the next command.</param>
    void ShowCommandWaitTime(float left)
    {
        pause.value = left;
        pause.sceneObject.active = left > 0;
    }

    /// <param name="time">Seconds; 0 while the combo is ready.</param>
    void ShowCoolDownTime(int time)
    {
        row.alpha = time > 0 && !_comboSuccessEffectObject.active ? _commandListCoolDownAlphaValue : 1;
        _sequentialComboCoolDownTime.enabled = time > 0;
        if (time > 0)
            _seconds.Show(_sequentialComboCoolDownTime, time);
    }
}
