namespace Game.Features.Boxers;

/// <summary>Makes a stat system out of one source, for screens that show or compare a boxer, and puts further tables in the place of its own.</summary>
public sealed class UserStatSystemBuilder
{
    readonly UserStatSystem _system = new();

    /// <summary>An empty system.</summary>
    public UserStatSystemBuilder()
    {
    }

    public UserStatSystemBuilder(BaseCharacterData boxer) => _system.InitSystem(boxer);

    public UserStatSystemBuilder(UserProfileData profile) => _system.InitSystem(profile);

    public UserStatSystemBuilder AddData(BaseClientDataTable table)
    {
        _system.SetTable(table);
        return this;
    }

    public UserStatSystem Build() => _system;
}
