using System.Globalization;

namespace Bouts;

/// <summary>What was asked for does not exist. The message is all that anybody needs to hear.</summary>
sealed class WrongOrder(string message) : Exception(message);

/// <summary>Reads what stands behind an order, so that whoever errs hears of it before anybody fights.</summary>
static class Arguments
{
    public static int Whole(string text, int least = 1) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) && number >= least ? number
            : throw new WrongOrder($"'{text}' should be a whole number, at least {least}.");

    /// <param name="text">With commas between them.</param>
    public static List<int> Numbers(string text) => [.. text.Split(',').Select(static one => Whole(one)).Distinct()];

    /// <summary>Numbers of things that exist.</summary>
    public static List<int> Known(string text, string what, Func<int, bool> exists)
    {
        var all = Numbers(text);
        return all.All(exists) ? all : throw new WrongOrder($"There is no {what} {all.First(one => !exists(one))}.");
    }

    /// <summary>Those whose names begin with one of the texts that stand there, with commas between them; all when nothing does.</summary>
    public static List<T> Named<T>(string text, IEnumerable<T> all, Func<T, string> name)
    {
        var (begins, known) = (text.Split(','), all.ToList());
        return begins.FirstOrDefault(begin => !known.Exists(one => Fits(one, begin))) is { } unknown ? throw new WrongOrder($"Nothing begins with '{unknown}'.")
            : known.FindAll(one => begins.Any(begin => Fits(one, begin)));

        bool Fits(T one, string begin) => name(one).StartsWith(begin, StringComparison.Ordinal);
    }

    /// <summary>Places on the ladder of the arcade; the whole of it by itself.</summary>
    public static List<int> Opponents(string first = "1", string? last = null)
    {
        var count = ArcadeNpcTable.Instance.opponentCount;
        var (from, to) = (Whole(first), last == null ? count : Whole(last));
        return from <= to && to <= count ? [.. Enumerable.Range(from, to - from + 1)]
            : throw new WrongOrder($"From {from} to {to} there is nobody: the opponents are 1 to {count}.");
    }

    /// <summary>The files of accounts that tools/career has kept.</summary>
    /// <param name="folders">With commas between them.</param>
    public static List<string> Accounts(string folders)
    {
        // The folder of "./play --user" has others.
        List<string> files = [.. folders.Split(',').Where(Directory.Exists).SelectMany(static folder => Directory.GetFiles(folder, "*.json"))
            .Where(static file => File.ReadAllText(file).Contains("haracter_id\":", StringComparison.Ordinal))];
        return files.Count > 0 ? files : throw new WrongOrder($"Nobody has been kept in {folders}. tools/career --meetings FOLDER does so.");
    }
}
