namespace Server;

/// <summary>
/// One feature's side of the wire: the paths that it answers and what it tells at login.
/// </summary>
public interface IFeature : IPart
{
    /// <summary>Says which paths the feature answers.</summary>
    void AddTo(RequestTable table)
    {
    }

    /// <summary>Adds the feature's keys to the answer that brings all of a player's state after the login.</summary>
    void AddGameData(Request request)
    {
    }

    /// <summary>
    /// Called after each handler: adds what the request changed of the feature's record and the client has to know, whoever changed it.
    /// See <see cref="Account.HasChanged"/>, and <see cref="Account.CanTell"/> for what others have changed.
    /// </summary>
    void AddChanges(Request request)
    {
    }

    /// <summary>Gives a new account what it starts with.</summary>
    void StartAccount(Account account, DateTime now)
    {
    }
}

/// <summary>Does what a request asks. What it changes is kept only if it returns.</summary>
public delegate void Handler(Request request);
