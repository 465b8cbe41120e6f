namespace Server;

/// <summary>What players may be called, and what they are called until they choose.</summary>
static class Naming
{
    const int Tries = 50;

    /// <summary>What only one player can have.</summary>
    public const string Name = "name";

    const string Look = "look of a name";

    /// <summary>Of players whose country is not known.</summary>
    const string Nowhere = "ZZ";

    static readonly (string English, string Korean)[] Titles =
    [
        ("Iron", "강철"), ("Swift", "날쌘"), ("Stone", "바위"), ("Golden", "황금"), ("Quiet", "조용한"), ("Wild", "거친"), ("Lucky", "행운의"), ("Red", "붉은"), ("Steel", "무쇠"), ("Thunder", "천둥"),
    ];

    static readonly (string English, string Korean)[] Names =
    [
        ("Fist", "주먹"), ("Jab", "잽"), ("Hook", "훅"), ("Bear", "곰"), ("Wolf", "늑대"), ("Hammer", "망치"), ("Falcon", "송골매"), ("Tiger", "호랑이"), ("Corner", "코너"), ("Bell", "종"),
    ];

    public static void CheckName(Request request, string name)
    {
        request.Require(PlayerNames.IsFine(name), "The name is not allowed", ExceptionCodes.INVALID_CHARACTER_NAME);
        request.Require(!BannedWordTable.Instance.ContainsBannedWord(name), "The name offends", ExceptionCodes.SPAM_CHARACTER_NAME);
        request.Require(name != request.Account.Get<ProfileData>().UserName, "He has that name", ExceptionCodes.OWN_CHARACTER_NAME);
        request.Require(IsFree(request, name), "The name is taken", ExceptionCodes.DUPLICATED_CHARACTER_NAME);
    }

    public static string CheckCountry(Request request, string country)
    {
        request.Require(country == Nowhere || CountryTable.Instance.Get(country) != null, "There is no such country");
        return country;
    }

    /// <summary>A name in the player's language that nobody has; empty when too many are taken.</summary>
    public static string Propose(Request request)
    {
        var isKorean = request.Accounts.Language == $"{LangId.ko_KR}";
        return Enumerable.Range(0, Tries).Select(_ => $"{Word(Titles)}{Word(Names)}{Chance.Next(10, 1000)}").FirstOrDefault(name => IsFree(request, name), "");

        string Word((string English, string Korean)[] words) => Chance.Pick(words) is var (english, korean) && isKorean ? korean : english;
    }

    /// <summary>Nobody else has it, nor one that looks the same.</summary>
    static bool IsFree(Request request, string name) => request.People.Named(name) is null
        && (request.Accounts.Owner(Name, name) ?? request.Accounts.Owner(Look, PlayerNames.LookOf(name)) ?? request.Account) == request.Account;

    /// <summary>Gives him a name, in place of the one that he had.</summary>
    public static void Take(Request request, string name)
    {
        request.Accounts.Unclaim(Name, request.Account);
        request.Accounts.Unclaim(Look, request.Account);
        request.Accounts.Claim(Name, name, request.Account);
        request.Accounts.Claim(Look, PlayerNames.LookOf(name), request.Account);
        request.Account.Change<ProfileData>().UserName = name;
    }

    /// <summary>After a damage somebody may be called by two names. Others may have all but the one that he reads.</summary>
    public static void FreeOthers(Account account)
    {
        var name = account.Get<ProfileData>().UserName;
        account.Home.Unclaim(Name, account, but: name);
        account.Home.Unclaim(Look, account, but: PlayerNames.LookOf(name));
    }
}
