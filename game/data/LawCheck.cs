using System.Text.RegularExpressions;

namespace Game.Data;

/// <summary>Looks through all tables for what can't be meant. What is meant all the same stands in TableLaws.yaml.</summary>
public abstract partial class LawCheck : IContentCheck
{
    /// <summary>One slip in a computed cell spoils many rows. So many show where it lies.</summary>
    const int MostAlike = 3;

    public IEnumerable<string> Faults()
    {
        // Whoever wrote a table that can't be read wants to know that, and not what others miss there.
        if (XmlUtil.Faults.Count > 0)
            return [];
        var meant = TableLaws.all.meant;
        return from fault in Find().Distinct()
               where !Array.Exists(meant, words => fault.StartsWith(words, StringComparison.Ordinal))
               group fault by Number().Replace(fault, "") into alike
               from fault in alike.Count() > MostAlike + 1 ? alike.Take(MostAlike).Append($"{alike.Last()}, and {alike.Count() - MostAlike - 1} more like these") : alike
               select $"{fault} (meant? TableLaws.yaml)";
    }

    /// <summary>Each begins with the table and the row.</summary>
    protected abstract IEnumerable<string> Find();

    [GeneratedRegex(@"-?\d+([.]\d+)?")] private static partial Regex Number();
}
