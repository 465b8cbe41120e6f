namespace Game.Fight.Special.MegaPunch;

/// <summary>A mega punch that is all production: its scenes and steps carry it on, no blow is judged.</summary>
public sealed class MegaPunchControl(Character boxer) : MegaPunchHandler(boxer);
