/*
 * Finds the state of the clip that the boxer plays now, by his curAnimName, and gives it the
 * event's speed and wrap mode; a speed of 0 makes it stand still.
 */
namespace Game.Fight.Special.Events;

/// <summary>Freezes what a boxer plays at present, or gives it another speed.</summary>
public sealed class USFreezeAnimEvent : USPlayAnimEvent2
{
    ClipState? selectedState;

    public bool IsPlayer;

    /// <summary>
    /// Null makes the inherited Process do nothing, so no clip is simulated over the frozen one.
    /// </summary>
    public override Clip? animClip => null;

    public override void Fire()
    {
        if (GetAnimation() is not { } player || (IsPlayer ? GameManager.player : GameManager.enemy) is not { } boxer
            || player[boxer.curAnimName] is not { } state)
            return;
        selectedState = state;
        onFireEvent?.Invoke();
        SetSpeed(state.name, playbackSpeed);
        SetWrapMode(state.name, wrapMode);
        if (!state.enabled)
            player.Play(state.name);
        InvalidateCurrentAnimation(state.name);
    }
}
