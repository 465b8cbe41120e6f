using System.Text.RegularExpressions;

namespace ContentBuilder.Tables;

/// <summary>Whatever nobody has said in a language yet is said in English.</summary>
static partial class Languages
{
    const string English = "en_USTable";

    /// <summary>Letters that say nothing: "{0} of {1}".</summary>
    const int Few = 2;

    /// <summary>A fault in these texts is told where their own table is packed.</summary>
    public static en_USContainer ReadEnglish(IEnumerable<SourceFile> sources)
    {
        var texts = new en_USContainer();
        foreach (var source in sources.Where(source => source.Path.Split('/')[1] == English))
        {
            try
            {
                TableSource.Fill(texts, source.ReadYaml());
            }
            catch (ContentException)
            {
            }
        }
        return texts;
    }

    /// <summary>
    /// Texts that one of two languages has alone, or that leave other places for values in each. A player of the other one would read a
    /// foreign word, a sentence without its number, or with an English one missing, an error.
    /// </summary>
    public static IEnumerable<string> Gaps(object table, en_USContainer english)
    {
        if (table is not StringBaseContainer texts || texts is en_USContainer)
            return [];

        var (own, other) = (Keys(texts.Items), Keys(english.Items));
        return
        [
            .. Keys(english.Items.Where(HasWords)).Except(own, own.Comparer).Select(key => $"{texts.Language}Table: there is no text '{key}'"),
            .. own.Except(other, own.Comparer).Select(key => $"{English}: there is no text '{key}', which {texts.Language} has"),
            .. from text in texts.Items
               join said in english.Items on text.Key.ToUpperInvariant() equals said.Key.ToUpperInvariant()
               where PlacesOf(text) != PlacesOf(said)
               select $"{texts.Language}Table: the text '{text.Key}' has the places '{PlacesOf(text)}', in English '{PlacesOf(said)}'",
            .. Copies(texts, english),
            .. Copies(english, texts),
        ];

        static HashSet<string> Keys(IEnumerable<StringItem> texts) => texts.Select(text => text.Key).ToHashSet(StringComparer.OrdinalIgnoreCase);
    }

    /// <summary>Texts that say what the one above says, though in another language both have nothing in common: somebody copied a line and forgot to change it.</summary>
    static IEnumerable<string> Copies(StringBaseContainer texts, StringBaseContainer others)
    {
        var said = others.Items.ToLookup(text => text.Key, text => text.Item, StringComparer.OrdinalIgnoreCase);
        return from pair in texts.Items.Zip(texts.Items.Skip(1))
               where pair.First.Item == pair.Second.Item && Marks().Replace(pair.First.Item, "").Count(char.IsLetter) > Few
                   && !Beginnings(said[pair.First.Key]).Overlaps(Beginnings(said[pair.Second.Key]))
               select $"{texts.Language}Table: the text '{pair.Second.Key}' says the same as '{pair.First.Key}', but something else in {others.Language}";
    }

    /// <summary>Of all words, so that one in its plural is the same.</summary>
    static HashSet<string> Beginnings(IEnumerable<string> texts) =>
        texts.SelectMany(text => Word().Matches(Marks().Replace(text, " "))).Select(word => word.Value[..Math.Min(4, word.Length)]).ToHashSet(StringComparer.OrdinalIgnoreCase);

    [GeneratedRegex(@"\w+")] private static partial Regex Word();

    static string PlacesOf(StringItem text) => string.Join(' ', Place().Matches(text.Item).Select(place => place.Value).Distinct().Order(StringComparer.Ordinal));

    /// <summary>A number with its colour and its sign is the same in all languages.</summary>
    static bool HasWords(StringItem text) => Marks().Replace(text.Item, "").Any(char.IsLetter);

    [GeneratedRegex(@"\{[^}]*\}|\[[^\]]*\]")] private static partial Regex Marks();

    [GeneratedRegex(@"(?<=\{)\d+")] private static partial Regex Place();

    public static void Complete(object table, en_USContainer english)
    {
        if (table is not StringBaseContainer texts)
            return;

        // Of two texts under one key nobody would see the first.
        var known = new HashSet<string>(StringComparer.OrdinalIgnoreCase);
        if (texts.Items.Find(text => !known.Add(text.Key)) is { } again)
            throw new ContentException($"{texts.Language}: the text {again.Key} stands in two places");
        if (texts is en_USContainer)
            return;

        texts.Items.AddRange(english.Items.Where(text => !known.Contains(text.Key)));
    }
}
