namespace Game.Features.Gear.Results;

/// <summary>New gear is shown; only its button leads on.</summary>
[Mode(GameType.GearResultMode)]
public sealed class GearResultMode : MenuMode
{
    public override bool Back() => true;
}
