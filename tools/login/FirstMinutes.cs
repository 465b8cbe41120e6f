namespace LoginTool;

/// <summary>What a new player does first, and what must be there when he comes back.</summary>
static class FirstMinutes
{
    public static void Play(ConsoleClient client, bool isAgain)
    {
        if (isAgain)
            client.Get("Login with the kept token", GameService.Login);
        else
            client.Get("Login as a new guest", done => GameService.Login(PlatformType.GUEST, done));

        var player = client.Get<Intent>("Game data", done => GameService.LoadGameData(0, null, (result, it) => done(result, it)));
        Print(player);
    }

    static void Print(Intent player)
    {
        var profile = player.GetValue<ProfileData>("USER_DATA")!;
        Console.WriteLine($"  member {profile.MemberIdx}, '{profile.UserName}', level {profile.Level}");
    }
}
