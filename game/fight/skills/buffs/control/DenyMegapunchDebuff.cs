namespace Game.Fight.Skills.Buffs.Control;

/// <summary>The boxer can't throw his mega punch. Without a time of its own it stays.</summary>
public sealed class DenyMegapunchDebuff(BuffArgs args) : BaseBuff(args)
{
    public override float Duration
    {
        get => base.Duration is not 0 and var time ? time : Forever;
        set => base.Duration = value;
    }
}
