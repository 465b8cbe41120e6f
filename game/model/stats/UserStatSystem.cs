namespace Game.Model.Stats;

/// <summary>The stat system of a player.</summary>
public sealed class UserStatSystem(string name) : UserStatSystemBase(name)
{
    protected override int CalcMaxHP(int charId) => throw new NotImplementedException();
}
