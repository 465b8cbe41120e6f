namespace Game.Features.Boxers;

/// <summary>Makes a stat system out of one source, for screens that show or compare a player, and adds further tables to it.</summary>
public sealed class UserStatSystemBuilder
{
    readonly Queue<BaseClientDataTable> _dataQueue = [];
    readonly Action<UserStatSystem>? _source;

    string _name = "";

    /// <summary>An empty system.</summary>
    public UserStatSystemBuilder()
    {
    }

    public UserStatSystemBuilder(BasePlayerData? player) => _source = system => Init(player, system.InitSystem);

    public UserStatSystemBuilder(BaseCharacterData? boxer) => _source = system => Init(boxer, system.InitSystem);

    public UserStatSystemBuilder(UserProfileData? profile) => _source = system => Init(profile, system.InitSystem);

    public UserStatSystemBuilder(MatchUserProfile? profile) => _source = system => Init(profile, system.InitSystem);

    /// <summary>Only a label.</summary>
    public UserStatSystemBuilder SetName(string name)
    {
        _name = name;
        return this;
    }

    public UserStatSystemBuilder AddData(AccountStatTable table) => Add(table);

    public UserStatSystemBuilder AddData(CharacterStatTable table) => Add(table);

    /// <summary>The tables added go into this system only.</summary>
    public UserStatSystem Build()
    {
        var system = new UserStatSystem(_name);
        _source?.Invoke(system);
        while (_dataQueue.TryDequeue(out var table))
            system.SetTable(table);

        return system;
    }

    UserStatSystemBuilder Add(BaseClientDataTable table)
    {
        _dataQueue.Enqueue(table);
        return this;
    }

    static void Init<T>(T? source, Action<T> init) where T : class
    {
        if (source != null)
            init(source);
    }
}

/// <summary>Reads one stat out of the 17 levels that a boxer of the tables has.</summary>
public static class BoxerStatsFunc
{
    public static int GetLevel(StatType type, int[]? levels) => levels is { Length: > 0 } ? levels[(int)type] : 0;
}
