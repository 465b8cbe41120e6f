namespace Game.Features.Boxers;

/// <summary>Makes a stat system out of one source, for screens that show or compare a boxer, and puts further tables in the place of its own.</summary>
public sealed class UserStatSystemBuilder
{
    readonly Queue<BaseClientDataTable> _dataQueue = [];
    readonly Action<UserStatSystem>? _source;

    /// <summary>An empty system.</summary>
    public UserStatSystemBuilder()
    {
    }

    public UserStatSystemBuilder(BaseCharacterData boxer) => _source = system => system.InitSystem(boxer);

    public UserStatSystemBuilder(UserProfileData profile) => _source = system => system.InitSystem(profile);

    public UserStatSystemBuilder AddData(BaseClientDataTable table)
    {
        _dataQueue.Enqueue(table);
        return this;
    }

    /// <summary>The tables added go into this system only.</summary>
    public UserStatSystem Build()
    {
        var system = new UserStatSystem();
        _source?.Invoke(system);
        while (_dataQueue.TryDequeue(out var table))
            system.SetTable(table);

        return system;
    }
}
