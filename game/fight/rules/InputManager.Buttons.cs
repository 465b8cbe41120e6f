namespace Game.Fight.Rules;

/// <summary>The buttons of the round panel. One counts in a frame, and no touch of the ring beside it.</summary>
public sealed partial class InputManager
{
    /// <summary>With less left of the round a mega punch would be cut off.</summary>
    const float MegaPunchSeconds = 1;

    bool buttonInput;
    float buttonInputTime;

    /// <summary>A button was pressed in this frame.</summary>
    public bool ignoreTouchInputs => buttonInput && Clock.time <= buttonInputTime;

    /// <summary>The bell would end it, and the rage that it took would be gone.</summary>
    public static bool IsTooLateForMegaPunch => GameTime.leftRoundTime < MegaPunchSeconds;

    /// <summary>For buttons that command nothing too: a finger that went down on one never becomes a punch.</summary>
    public static void OnButtonPressed()
    {
        instance.buttonInput = true;
        instance.buttonInputTime = Clock.time;
        instance.ResetTouchPositions();
    }

    public static void OnEvadeButtonPressed(bool left)
    {
        if (!Press(out var player) || IsRefused(left ? CommandID.Evade_L : CommandID.Evade_R))
            return;

        if (player.isGroggy)
            player.RecoveryGroggy();
        else
            DoCommand(Confuse(left ? CommandID.Evade_L : CommandID.Evade_R), player);
    }

    public static bool OnClinchButtonPressed()
    {
        if (GameManager.player.OrNull()?.isGroggy != false || !Press(out var player) || IsRefused(CommandID.Clinch))
            return false;

        DoCommand(CommandID.Clinch, player);
        return true;
    }

    public static bool OnMegaPunchButtonPressed()
    {
        if (GameManager.boxers.Any(boxer => boxer.OrNull()?.isClinching == true) || !Press(out var player) || IsRefused(CommandID.MegaPunch))
            return false;

        Obey(player, CommandID.MegaPunch);
        return true;
    }

    static bool Press([NotNullWhen(true)] out Character? player)
    {
        player = GameManager.player.OrNull();
        if (player == null || instance.ignoreTouchInputs)
            return false;

        OnButtonPressed();
        return true;
    }
}
