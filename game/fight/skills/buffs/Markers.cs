namespace Game.Fight.Skills.Buffs;

// Buffs that only have to be there: whoever decides the thing asks for their main ability.

/// <summary>The computer throws its mega punch by other rules.</summary>
public sealed class AIMegaActiveLogicBuff(BuffArgs args) : BaseBuff(args);

/// <summary>More critical mega punches.</summary>
public sealed class MegaPunchCriticalRateUpBuff(BuffArgs args) : BaseBuff(args);

/// <summary>Stronger critical mega punches.</summary>
public sealed class MegaPunchCriticalDmgUpBuff(BuffArgs args) : BaseBuff(args);

/// <summary>Nothing slows the boxer's punches.</summary>
public sealed class SpeedDownImmuneBuff(BuffArgs args) : BaseBuff(args);

/// <summary>The boxer's rage can't grow.</summary>
public sealed class BlockChargeHyperDebuff(BuffArgs args) : BaseBuff(args);

/// <summary>Hits don't bring the boxer nearer to a groggy warning.</summary>
public sealed class GroggyWarningImmuneBuff(BuffArgs args) : BaseBuff(args);

/// <summary>The boxer recovers less.</summary>
public sealed class HPRecoveryDebuff(BuffArgs args) : BaseBuff(args);

/// <summary>The boxer's rage is over sooner.</summary>
public sealed class IncreaseRagedurationSpeedDebuff(BuffArgs args) : BaseBuff(args);

/// <summary>Punches and dodges cost the boxer more breath.</summary>
public sealed class IncreaseStaminaCostDebuff(BuffArgs args) : BaseBuff(args);

/// <summary>The boxer can't dodge.</summary>
public sealed class DenyWeavingControlDebuff(BuffArgs args) : BaseBuff(args);

/// <summary>The boxer can't clinch.</summary>
public sealed class DenyClinchControlDebuff(BuffArgs args) : BaseBuff(args);

/// <summary>The boxer dodges slowly.</summary>
public sealed class WeavingSpeedDownPctDebuff(BuffArgs args) : BaseBuff(args);

/// <summary>Names the buff that takes its place when a certain skill hits.</summary>
public sealed class ChangingDummyBuff(BuffArgs args) : BaseBuff(args);
