namespace Server;

/// <summary>What the people of this world are called, in all languages.</summary>
static class PeopleNames
{
    const int Longest = 16;

    /// <summary>Everybody knows them. From the weakest to the strongest.</summary>
    public static readonly (string Name, string Country, string Greeting)[] Regulars =
    [
        ("FirstBell", "IE", "Just got my gloves!"), ("SleepyJab", "JP", "Only after noon, please."), ("TwoLeftFeet", "NL", "Mind your toes."),
        ("BreadAndButter", "GB", "Jab, jab, cross."), ("MoonDodger", "SE", "Catch me."), ("SaltyDog", "PT", "Back from the sea."),
        ("PaperCrane", "JP", "I fold, but I never break."), ("NightShift", "DE", "Up for a round after work?"), ("ElRapido", "MX", "Blink and you miss it."),
        ("HookLineSinker", "AU", "Watch the left."), ("GranitoRosso", "IT", "Hit me. Go on."), ("QuietStorm", "KR", "..."),
        ("PolarBear", "NO", "I like it cold."), ("TicTacToe", "FR", "Always three ahead."), ("RedKite", "KE", "I train on hills."),
        ("IronLunch", "US", "First I eat, then I fight."), ("SambaFeet", "BR", "Hear the music?"), ("Clockwork", "CH", "Tick, tock."),
        ("WinterCoat", "RU", "You will need one."), ("Thunderhead", "ZA", "Count the seconds."), ("OldMaster", "CN", "Patience wins."),
        ("LastTrain", "GB", "Nobody gets past me."), ("GoldenBell", "KR", "It rings for you."), ("TheLighthouse", "DK", "I see everything."),
    ];

    static readonly string[] First =
    [
        "Iron", "Swift", "Stone", "Golden", "Quiet", "Wild", "Lucky", "Red", "Steel", "Thunder", "Silver", "Midnight", "Rusty", "Velvet", "Little",
        "Big", "Smoky", "Frozen", "Salty", "Lazy", "Copper", "Desert", "Harbor", "Mighty", "Humble", "Early", "Late", "Crooked", "Gentle", "Electric",
        "Second", "Seventh", "Northern", "Southern", "Granite", "Paper", "Sunday", "Winter", "Summer", "Neon",
    ];

    static readonly string[] Second =
    [
        "Fist", "Jab", "Hook", "Bear", "Wolf", "Hammer", "Falcon", "Tiger", "Corner", "Bell", "Otter", "Badger", "Comet", "Anvil", "Engine", "Shadow",
        "Rocket", "Mule", "Heron", "Lantern", "Dancer", "Baker", "Sailor", "Doctor", "Teacher", "Plumber", "Pilot", "Cobra", "Gecko", "Walrus",
        "Sparrow", "Bull", "Fox", "Goose", "Storm", "Wave", "Brick", "Spoon", "Kettle", "Boots",
    ];

    static readonly string[] Given =
    [
        "Marta", "Jonas", "Ines", "Tomek", "Aiko", "Bruno", "Carla", "Deniz", "Elif", "Farid", "Greta", "Hana", "Igor", "Jana", "Kofi", "Lena", "Mateo",
        "Nadia", "Omar", "Petra", "Quim", "Rosa", "Sven", "Tessa", "Ugo", "Vera", "Wanda", "Ximena", "Yuna", "Zoe", "Amir", "Bea", "Chidi", "Dara",
        "Emil", "Freya", "Gino", "Hugo", "Iris", "Jaro", "Katja", "Luca", "Mina", "Noor", "Oskar", "Paola", "Rafa", "Sofia", "Timo", "Yara",
    ];

    /// <summary>A name for each of so many people, none twice.</summary>
    public static string[] MakeAll(int count)
    {
        var taken = Regulars.Select(regular => regular.Name).ToHashSet(StringComparer.OrdinalIgnoreCase);
        var names = new string[count];
        for (var n = 0; n < count; n++)
        {
            var luck = Chance.Of("name", n);
            do
                names[n] = Make(luck);
            while (names[n].Length > Longest || !taken.Add(names[n]));
        }

        return names;
    }

    static string Make(Random luck)
    {
        var (first, second, given) = (First[luck.Next(First.Length)], Second[luck.Next(Second.Length)], Given[luck.Next(Given.Length)]);
        return luck.Next(8) switch
        {
            0 or 1 => first + second,
            2 => given + second,
            3 => first + given,
            4 => $"{given}{luck.Next(10, 100)}",
            5 => $"{given}_{second}".ToLowerInvariant(),
            6 => $"{second}{luck.Next(2, 1000)}",
            _ => $"{first.ToLowerInvariant()}.{given.ToLowerInvariant()}",
        };
    }
}
