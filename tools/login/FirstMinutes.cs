namespace LoginTool;

/// <summary>What a new player does first, and what must be there when he comes back.</summary>
static class FirstMinutes
{
    const int Face = 1000;

    public static void Play(ConsoleClient client, bool isAgain)
    {
        if (isAgain)
            client.Get("Login with the kept token", GameService.Login);
        else
            client.Get("Login as a new guest", done => GameService.Login(PlatformType.GUEST, done));

        LoadPlayer(client);
        if (!AccountDataManager.isCreated)
        {
            var name = client.Get<string>("A free name", CharacterService.RequestRecommentNickname);
            client.Get<int>("New boxer", done => CharacterService.RequestCreateCharacter(name, "Ready!", "KR", Face, done));
            LoadPlayer(client);
        }

        Print();
    }

    static void LoadPlayer(ConsoleClient client)
    {
        var it = client.Get<Intent>("Game data", done => GameService.LoadGameData(0, null, (result, it) => done(result, it)));
        AccountDataManager.instance.Init(it);
    }

    static void Print()
    {
        var player = AccountDataManager.UserData!;
        Console.WriteLine($"  {player.Name} from {player.Country}, member {GameService.memberIdx}");
    }
}
