namespace ContentBuilder.Tables;

/// <summary>Whatever nobody has said in a language yet is said in English.</summary>
static class Languages
{
    const string English = "en_USTable";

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

    public static void Complete(object table, en_USContainer english)
    {
        if (table is not StringBaseContainer texts || texts is en_USContainer)
            return;

        var known = texts.Items.Select(text => text.Key).ToHashSet(StringComparer.OrdinalIgnoreCase);
        texts.Items.AddRange(english.Items.Where(text => !known.Contains(text.Key)));
    }
}
