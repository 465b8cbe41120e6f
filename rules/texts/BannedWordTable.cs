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
    /// <summary>In the order of the file, since a masked word can hide another one.</summary>
    readonly OrderedDictionary<string, bool> words = [];

    public override int Count => words.Count;

    public override void Release() => words.Clear();

    public bool ContainsBannedWord(string s) => words.Keys.Any(word => s.Contains(word, StringComparison.OrdinalIgnoreCase));

    /// <summary>The text with a sign for each letter of a banned word, as long as before.</summary>
    [return: NotNullIfNotNull(nameof(src))]
    public string? Replace(string? src, char replacement)
    {
        if (string.IsNullOrEmpty(src))
            return src;

        foreach (var word in words.Keys)
            src = src.Replace(word, MakeString(replacement, word.Length), StringComparison.OrdinalIgnoreCase);
        return src;
    }

    public string MakeString(char ch, int count) => new(ch, count);

    /// <summary>An empty word would stand everywhere, so it is dropped.</summary>
    protected override bool Build(StringBuilder message, BannedWordContainer container, bool checkValidity)
    {
        words.Clear();
        foreach (var word in container.Items.Where(word => word.Length > 0))
            words.TryAdd(word, true);
        return true;
    }
}
