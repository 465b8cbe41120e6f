namespace Game.Fight.Skills;

/// <summary>Its icon tells what it does in percent, not how often it lies on the boxer.</summary>
public interface IPersentExpressionBuff
{
    float GetEffectValue();
}
