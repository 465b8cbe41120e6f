using Server;

namespace Bouts;

/// <summary>The game's server on some day, with all the people whom nobody plays.</summary>
sealed class World : IDisposable
{
    DirectoryInfo? _home;
    GameServer? _server;
    DateTime _now;

    /// <summary>Another day closes the one before.</summary>
    /// <param name="began">Its first day; long ago by itself, so that all have grown up.</param>
    public AccountStore On(DateTime now, DateTime began = default)
    {
        if (_server != null && _now == now)
            return _server.Accounts;

        Dispose();
        (_home, _now) = (Directory.CreateTempSubdirectory("bouts"), now);
        _server = new(new(_home.FullName, Seed: 1), new Day(now));
        if (began != default)
            _server.Accounts.ChangeWorld<WorldTime>().Began = began;
        return _server.Accounts;
    }

    public void Dispose()
    {
        _server?.Dispose();
        _home?.Delete(recursive: true);
        (_server, _home) = (null, null);
    }

    sealed class Day(DateTime now) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => now;
    }
}
