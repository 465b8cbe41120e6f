using System.Net;

namespace Server;

/// <summary>The notices of the gym: a new one each week, and what whoever runs the server has to tell everybody at once.</summary>
static class NoticeBoard
{
    const int Leaders = 5;

    /// <summary>Nobody reads more than a page.</summary>
    const int MostLetters = 4000;

    /// <summary>One for each week, and then from the start.</summary>
    static readonly (string English, string Korean)[] Tips =
    [
        ("Whoever leans away from a blow may strike back at once.", "몸을 젖혀 피하면 바로 반격할 수 있습니다."),
        ("A hook is slow to leave and slow to come back. Answer it with a jab.", "훅은 나갈 때도 돌아올 때도 느립니다. 잽으로 받아치세요."),
        ("Breath wins third rounds. Stop punching before you have none left.", "3라운드는 숨으로 이깁니다. 바닥나기 전에 주먹을 멈추세요."),
        ("The same punch three times in a row is an invitation.", "같은 펀치를 세 번 내면 맞혀 달라는 말입니다."),
        ("A guard holds until it breaks. Move before it does.", "가드는 언젠가 깨집니다. 그 전에 움직이세요."),
        ("Gloves grow fastest on what you no longer wear.", "안 쓰는 장비를 먹이면 글러브가 가장 빨리 자랍니다."),
    ];

    /// <summary>When the newest was written, in seconds: who has read this one has read them all.</summary>
    public static long NewestOf(AccountStore accounts, ServerOptions options) =>
        Math.Max(Seconds(Calendar.At(SeasonKind.League, accounts.Now).Start), UrgentOf(options));

    /// <summary>When the urgent notice was written; 0 without one. The news of another week don't make it new.</summary>
    public static long UrgentOf(ServerOptions options) => IsUrgent(options) ? Seconds(File.GetLastWriteTimeUtc(options.NoticeFile)) : 0;

    /// <summary>Something is to be read before anybody plays on.</summary>
    public static bool IsUrgent(ServerOptions options) => new FileInfo(options.NoticeFile) is { Exists: true, Length: > 0 };

    /// <summary>The first line is the title.</summary>
    public static string WriteUrgent(ServerOptions options)
    {
        if (!IsUrgent(options))
            return "";
        var lines = File.ReadLines(options.NoticeFile).Select(line => WebUtility.HtmlEncode(line[..Math.Min(line.Length, MostLetters)].Trim())).Where(line => line.Length > 0).Take(40).ToList();
        return string.Concat(lines.Select((line, place) => place == 0 ? $"<h1>{line}</h1>\n" : $"<p>{line}</p>\n"));
    }

    /// <param name="language">As addresses name it: "ko".</param>
    public static string Write(AccountStore accounts, string? language)
    {
        var isKorean = language == "ko";
        var tip = Tips[Calendar.At(SeasonKind.League, accounts.Now).Number % Tips.Length];
        var points = isKorean ? "스타 포인트" : "star points";
        var best = accounts.People.Best(accounts.Now, StarPoints.OfPlayers(accounts)).Take(Leaders).Placed(one => one.StarPoints)
            .Select(one => $"<p>{one.Place}. {WebUtility.HtmlEncode(accounts.People.Find(one.Row.Number)?.Name)}, {one.Row.StarPoints:N0} {points}</p>\n");
        return Pages.Read("news", language)!.Replace("{best}", string.Concat(best), StringComparison.Ordinal).Replace("{tip}", isKorean ? tip.Korean : tip.English, StringComparison.Ordinal);
    }

    static long Seconds(DateTime time) => new DateTimeOffset(time, TimeSpan.Zero).ToUnixTimeSeconds();
}
