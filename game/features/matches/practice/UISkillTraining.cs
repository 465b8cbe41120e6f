namespace Game.Features.Matches.Practice;

/// <summary>A panel over a lesson in the ring, with buttons to evade and to guard.</summary>
public abstract class UISkillTraining : UIPanelActivity
{
    int guardPressCount;

    public override void OnEnter()
    {
        base.OnEnter();
        guardPressCount = 0;
    }

    public void OnLeftEvadePress() => Evade(left: true);

    public void OnRightEvadePress() => Evade(left: false);

    /// <summary>Two fingers may hold the guard; it stays up until both let go.</summary>
    public void OnGuardPress()
    {
        InputManager.OnButtonPressed();
        if (guardPressCount > 1 || !InputManager.IsAllowed(CommandID.Block))
            return;

        guardPressCount++;
        GameManager.player.OrNull()?.Command(CommandID.Block);
    }

    public void OnGuardRelease()
    {
        guardPressCount = Math.Max(guardPressCount - 1, 0);
        if (guardPressCount == 0)
            GameManager.player.OrNull()?.LetGoOfGuard();
    }

    static void Evade(bool left)
    {
        if (InputManager.IsAllowed(left ? CommandID.Evade_L : CommandID.Evade_R))
            InputManager.OnEvadeButtonPressed(left);
        else
            InputManager.OnButtonPressed();
    }
}
