namespace Rules.Texts;

/// <summary>Words that nobody wants to read. Read on demand, before the first text is masked.</summary>
[XmlOption(Server | Optional)]
public sealed class BannedWordContainer : TableContainer
{
    public List<string> Items = [];
}

/// <summary>Masks banned words in what players write.</summary>
public sealed class BannedWordTable : BaseTable<string, string, BannedWordContainer, BannedWordTable>
{
    /// <summary>
    /// In the order of the file, since a masked word can hide another one. One with blanks around it, " arse ", counts only where it stands alone:
    /// people are called Larsen.
    /// </summary>
    OrderedDictionary<string, bool> words = [];

    public override int Count => words.Count;

    public override void Release() => words = [];

    public bool ContainsBannedWord(string s) => words.Keys.Any(word => Find(s, word, 0) >= 0);

    /// <summary>The text with a sign for each letter of a banned word, as long as before.</summary>
    [return: NotNullIfNotNull(nameof(src))]
    public string? Replace(string? src, char replacement)
    {
        if (string.IsNullOrEmpty(src))
            return src;

        foreach (var word in words.Keys)
        {
            var length = LengthOf(word);
            for (var place = Find(src, word, 0); place >= 0; place = Find(src, word, place + length))
                src = src[..place] + MakeString(replacement, length) + src[(place + length)..];
        }
        return src;
    }

    public string MakeString(char ch, int count) => new(ch, count);

    /// <summary>An empty word would stand everywhere, so it is dropped.</summary>
    protected override bool Build(StringBuilder message, BannedWordContainer container, bool checkValidity)
    {
        var all = new OrderedDictionary<string, bool>();
        foreach (var word in container.Items.Where(word => word.Trim().Length > 0))
            all.TryAdd(word, true);
        words = all;
        return true;
    }

    static int LengthOf(string word) => word.Trim().Length;

    /// <returns>Where the word begins; -1 if it does not stand there from a place on.</returns>
    static int Find(string text, string word, int from)
    {
        var (bare, isAlone) = (word.Trim(), word[0] == ' ' && word[^1] == ' ');
        var place = text.IndexOf(bare, from, StringComparison.OrdinalIgnoreCase);
        while (place >= 0 && isAlone && (IsLetter(place - 1) || IsLetter(place + bare.Length)))
            place = text.IndexOf(bare, place + 1, StringComparison.OrdinalIgnoreCase);
        return place;

        bool IsLetter(int at) => at >= 0 && at < text.Length && char.IsLetter(text[at]);
    }
}
