namespace Game.Fight.Rules;

/// <summary>Keys by the names of <c>content/input.yaml</c>. Names with " (NPC)" would steer the opponent: good for trying things out.</summary>
public sealed partial class InputManager
{
    static readonly string[] _inputKeyArray = ["Jab", "Hook", "Uppercut", "Evade", "Block", "Clinch", "MegaPunch"];

    public void CheckInputs(Character? target, string keyPostfix)
    {
        if (target == null || ReadKeys(target, keyPostfix) is not { } command || !IsAllowed(command))
            return;

        Obey(target, Confuse(command));
    }

    /// <summary>Whoever lets go of the guard lowers it.</summary>
    static CommandID? ReadKeys(Character target, string keyPostfix)
    {
        if (NamedButtons.Up("Block" + keyPostfix))
            return target.CheckState(BoxerState.Block) ? CommandID.Idle : null;

        if (Array.Find(_inputKeyArray, key => NamedButtons.Down(key + keyPostfix)) is not { } name)
            return null;

        if (Enum.TryParse<CommandID>(name, out var command))
            return command;

        // The side is new in this frame, so the soft axis may not show it yet.
        var isRight = NamedButtons.RawAxis(name + keyPostfix) > 0;
        NamedButtons.ResetAxes();
        return Enum.TryParse(isRight ? $"{name}_R" : $"{name}_L", out command) ? command : null;
    }
}
