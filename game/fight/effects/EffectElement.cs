namespace Game.Fight.Effects;

/// <summary>A part of an effect that fits it to whom it is played on.</summary>
public class EffectElement : SceneComponent, IPreload
{
    [Runtime] public virtual bool isDone { get; set; }

    public virtual void Preload(PreloadData? data) => isDone = true;

    public virtual void Init(SceneObject target)
    {
    }

    /// <summary>In a match the hand that the boxer uses; elsewhere the one that his clip is named after.</summary>
    public virtual SideType GetCurrentSide(Character target)
    {
        var named = GameManager.playing ? SideType.Invalid : GameManager.ParseDirectionFromTypeName(target.curAnimName);
        return named == SideType.Invalid ? target.curSide : named;
    }

    public virtual void Play()
    {
    }

    public virtual void Stop()
    {
    }
}
