namespace Game.Fight.Special.Graph;

public sealed class PlayRandomAnimation : BaseAnimationHelperAction
{
    [Chief] public string[] animations = [];
    public float[] weights = [];

    public override void OnEnter()
    {
        base.OnEnter();
        var index = animations.Length > 0 ? RandomSource.looks.GetRandomWeightedIndex(weights) : -1;
        if (animations.ElementAtOrDefault(index) is { Length: > 0 } name)
        {
            Play(name);
            return;
        }
        Warn("Missing animName!");
        Finish();
    }
}
