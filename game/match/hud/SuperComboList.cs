using static Rules.Fight.Skills.eSuperComboSkillCommandType;

namespace Game.Match.Hud;

/// <summary>The commands of the player's super combo in their order. What has come is lit, and a bar runs out until the next must come.</summary>
public sealed class SuperComboList : SceneComponent
{
    /// <summary>As many as fit beside the ring.</summary>
    const int LeastCommands = 2;

    /// <summary>How clearly they show while the combo rests.</summary>
    const float RestingAlpha = 0.5f;

    ShownNumber _seconds;
    SuperComboSkillData? _combo;

    public SceneObject list = null!;
    public Widget row = null!;
    public ComboCommand[] commands = [];

    /// <summary>Behind three commands, and behind four.</summary>
    public SceneObject ground = null!, longGround = null!;
    public ProgressBar pause = null!;
    public UILabel coolDown = null!;

    /// <summary>Flashes when the last command came.</summary>
    public SceneObject success = null!;

    /// <summary>Strikes out the moves that a match forbids. Nobody ends a combo that needs one of them.</summary>
    public void ProhibitedSuperCombo(Func<CommandID, bool> isForbidden)
    {
        var moves = GameManager.player.OrNull()?.SuperComboSystem?.commands ?? [];
        for (var i = 0; i < commands.Length; i++)
            commands[i].forbidden.active = i < moves.Count && isForbidden(CommandID.Jab_L + (int)moves[i]);
    }

    protected override void EachFrame()
    {
        var system = GameManager.player.OrNull()?.SuperComboSystem;
        var count = system?.commands.Count ?? 0;
        list.active = count >= LeastCommands && count <= commands.Length;
        if (system == null || !list.active)
            return;

        if (_combo != system.CurrentEquippedSuperComboSkillData)
            Show(system);

        for (var i = 0; i < count; i++)
            commands[i].lit.active = i < system.entered;
        pause.value = system.pauseLeft;
        pause.sceneObject.active = system.pauseLeft > 0 && !system.IsComboSuccess;
        success.active = system.IsComboSuccess;

        var isResting = system.coolDown > 0;
        row.alpha = isResting ? RestingAlpha : 1;
        coolDown.enabled = isResting;
        if (isResting)
            _seconds.Show(coolDown, (int)MathF.Ceiling(system.coolDown));
    }

    void Show(SuperComboSystem system)
    {
        _combo = system.CurrentEquippedSuperComboSkillData;
        commands.Fill(system.commands, static (item, command) => item.Show(command));
        longGround.active = system.commands.Count == commands.Length;
        ground.active = !longGround.active;
    }
}
