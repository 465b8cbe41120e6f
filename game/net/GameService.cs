namespace Game.Net;

/// <summary>The player's account: who is logged in, and what a later start needs for it.</summary>
public sealed partial class GameService : ServiceBase
{
    /// <summary>The account; 0 while nobody is logged in.</summary>
    public static long memberIdx { get; private set; }

    public static long sessionKey { get; private set; }

    public static bool isLogin => memberIdx != 0;

    /// <summary>Forgets the session, not the account.</summary>
    public static void OnReset()
    {
        memberIdx = 0;
        sessionKey = 0;
    }
}
