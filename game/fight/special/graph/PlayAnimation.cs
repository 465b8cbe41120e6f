/*
 * Plays the named clip after the base has found the helper, without which Play only finishes the
 * action.
 */
namespace Game.Fight.Special.Graph;

public sealed class PlayAnimation : BaseAnimationHelperAction
{
    [Chief] public GraphValue<string> animName;

    public override void OnEnter()
    {
        base.OnEnter();
        Play(animName.value);
    }
}
