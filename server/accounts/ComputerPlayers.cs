namespace Server;

/// <summary>Marks an account that the server plays itself.</summary>
public sealed class ComputerPlayer
{
    /// <summary>From 1, the weakest; 0 for people.</summary>
    [JsonAttrib] public int Rank { get; set; }
}

/// <summary>Players whom nobody plays. With them nobody is alone: they can be found, befriended and fought.</summary>
public static class ComputerPlayers
{
    /// <summary>Levels and star points between two ranks.</summary>
    const int LevelStep = 2, ScoreStep = 75;

    /// <summary>From the weakest to the strongest.</summary>
    static readonly (string Name, string Country, string Greeting)[] Regulars =
    [
        ("FirstBell", "IE", "Just got my gloves!"), ("SleepyJab", "JP", "Only after noon, please."), ("TwoLeftFeet", "NL", "Mind your toes."),
        ("BreadAndButter", "GB", "Jab, jab, cross."), ("MoonDodger", "SE", "Catch me."), ("SaltyDog", "PT", "Back from the sea."),
        ("PaperCrane", "JP", "I fold, but I never break."), ("NightShift", "DE", "Up for a round after work?"), ("ElRapido", "MX", "Blink and you miss it."),
        ("HookLineSinker", "AU", "Watch the left."), ("GranitoRosso", "IT", "Hit me. Go on."), ("QuietStorm", "KR", "..."),
        ("PolarBear", "NO", "I like it cold."), ("TicTacToe", "FR", "Always three ahead."), ("RedKite", "KE", "I train on hills."),
        ("IronLunch", "US", "First I eat, then I fight."), ("SambaFeet", "BR", "Hear the music?"), ("Clockwork", "CH", "Tick, tock."),
        ("WinterCoat", "RU", "You will need one."), ("Thunderhead", "ZA", "Count the seconds."), ("OldMaster", "CN", "Patience wins."),
        ("LastTrain", "GB", "Nobody gets past me."), ("GoldenBell", "KR", "It rings for you."), ("TheLighthouse", "IS", "I see everything."),
    ];

    public static int Count => Regulars.Length;

    public static bool IsComputer(this Account account) => account.Get<ComputerPlayer>().Rank > 0;

    /// <summary>The player of a rank, or none.</summary>
    public static Account? Find(AccountStore accounts, int rank) => accounts.Owner("computer", $"{rank}");

    /// <summary>Somebody about as good as a player with so many star points; none while the gym is empty.</summary>
    public static Account? AnyNear(AccountStore accounts, long score) => Find(accounts, (int)Math.Min(Math.Max(1, score / ScoreStep - 1) + Random.Shared.Next(3), Count));

    /// <summary>Lets them into a gym that has none yet.</summary>
    public static void MoveIn(Request request)
    {
        if (Find(request.Accounts, 1) != null || CharacterCustomizeTable.Instance.GetItem(CostumeType.FACE) is not { Count: > 0 } faces)
            return;

        for (var rank = 1; rank <= Regulars.Length; rank++)
            Make(request, rank, faces[rank % faces.Count].itemId);
    }

    static void Make(Request request, int rank, int face)
    {
        var account = request.Accounts.Create();
        foreach (var feature in request.Features)
            feature.StartAccount(account, request.Now);

        var (name, country, greeting) = Regulars[rank - 1];
        var profile = account.Change<ProfileData>();
        (profile.MemberIdx, profile.Country, profile.IntroMessage) = (account.MemberIdx, country, greeting);
        (profile.Level, profile.Score) = ((short)(1 + (rank - 1) * LevelStep), rank * ScoreStep);
        profile.ProfileImageUrl = ProfileItemTable.Instance.ParsingPath2Url(CostumeItemTable.Instance.Get(face)?.iconName ?? "");
        foreach (var stat in account.Change<StatData>().Values)
            stat.STAT_LEVEL = profile.Level;

        // Somebody may have taken the name before they came.
        profile.UserName = request.Accounts.Owner("name", name) == null ? name : $"{name}{rank}";
        request.Accounts.Claim("name", profile.UserName, account);
        request.Accounts.Claim("computer", $"{rank}", account);
        account.Change<ComputerPlayer>().Rank = rank;
        account.AddBoxer(face, request.Now);
        account.Train(rank);
        Dress(account, CostumeType.BOTTOMS, ConstantsType.DefaultBottom, rank, request.Now);
        Dress(account, CostumeType.SHOES, ConstantsType.DefaultShoes, rank, request.Now);
    }

    /// <summary>They have been here for a while, and nobody takes them for a beginner.</summary>
    static void Dress(Account account, CostumeType part, ConstantsType worn, int rank, DateTime now)
    {
        var choice = CostumeItemTable.Instance.ACTIVEITEMS_BY_TYPES[part].Where(item => item != (int)ConstantTable.Instance[worn]).ToList();
        if (choice.Count > 0 && account.Change<Boxers>().Costumes.Find(slot => slot.costumetype == (byte)part) is { } slot)
            slot.itemSn = account.Change<Bag>().Add(choice[rank % choice.Count], 1, now).sn;
    }
}
