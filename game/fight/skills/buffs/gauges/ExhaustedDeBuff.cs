namespace Game.Fight.Skills.Buffs.Gauges;

/// <summary>A boss stands exhausted.</summary>
public sealed class ExhaustedDeBuff(BuffArgs args) : BaseBuff(args)
{
    bool _isDeBuffSet;

    public override void OnUpdate()
    {
        if (Paused)
            return;

        if (!_isDeBuffSet)
        {
            _isDeBuffSet = true;
            _target.groggySystem?.ChangeState(GroggyState.Exhausted);
        }

        Run(GameTime.deltaRoundTime);
        if (!_target.isBossGroggy || IsOver)
            OnExit();
    }
}
