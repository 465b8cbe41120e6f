using System.Text.RegularExpressions;

namespace Game.Data;

/// <summary>
/// Looks for the one row that breaks what all its neighbours keep without being told: their names carry their numbers, two of their numbers lie equally far apart,
/// their lists rise and are equally long, there are as many of them for each of something.
/// </summary>
public sealed partial class OddRowCheck : LawCheck
{
    /// <summary>Fewer rows keep nothing but by chance, and fewer parts or texts.</summary>
    const int Many = 6, Few = 3;

    /// <summary>A digit too many.</summary>
    const double Leap = 7;

    /// <summary>Such a number tells one row from all others.</summary>
    const int Name = 100;

    protected override IEnumerable<string> Find() => TableList.All().Where(list => list.Rows.Count >= Many).SelectMany(FaultsOf).Concat(Texts());

    static IEnumerable<string> FaultsOf(TableList list)
    {
        var numbers = list.Columns.Where(column => column.Type == typeof(int)).Select(column => (column.Name, Values: list.Rows.Select(row => (int)column.Get(row)!).ToList())).ToList();
        return
        [
            .. from column in list.Columns
               where column.Type == typeof(string)
               let words = list.Rows.Select(row => (string?)column.Get(row) ?? "").ToList()
               from own in numbers
               where own.Values.TrueForAll(number => number >= Name) && own.Values.Distinct().Count() > Many
               from odd in OddOf(list.Rows.Count, row => words[row].Length == 0 ? null : Number().Matches(words[row]).Any(number => number.Value == $"{own.Values[row]}"))
               select $"{list.NameOf(list.Rows[odd])}: its {column.Name} is '{words[odd]}', without its {own.Name} {own.Values[odd]}, which all others have there",
            .. from one in numbers
               from other in numbers
               where string.CompareOrdinal(one.Name, other.Name) < 0 && one.Values.Distinct().Count() > Many && one.Values.Exists(number => number >= Name)
               let usual = one.Values.Zip(other.Values, (left, right) => right - left).CountBy(step => step).MaxBy(step => step.Value).Key
               from odd in OddOf(list.Rows.Count, row => one.Values[row] <= 0 || other.Values[row] <= 0 ? null : other.Values[row] - one.Values[row] == usual)
               select $"{list.NameOf(list.Rows[odd])}: from its {one.Name} {one.Values[odd]} to its {other.Name} {other.Values[odd]} it is another way than in all other rows",
            .. from column in list.Columns
               where column.Type.IsAssignableTo(typeof(IList)) || column.Type == typeof(string)
               let lists = list.Rows.Select(row => TableList.NumbersIn(row, column)).ToList()
               where lists.Exists(values => values.Count > 2)
               from odd in OddOf(list.Rows.Count, row => lists[row].Count < 3 ? null : IsSteady(lists[row]))
               select $"{list.NameOf(list.Rows[odd])}: its {column.Name} goes up and down, {string.Join(' ', lists[odd])}",
            .. from column in numbers
               where column.Name.EndsWith("ID", StringComparison.OrdinalIgnoreCase)
               let parts = column.Values.Where(number => number > 0).CountBy(number => number).ToList()
               where parts.Count > Few
               let usual = parts.CountBy(part => part.Value).MaxBy(size => size.Value).Key
               where usual > 2
               from odd in OddOf(parts.Count, part => parts[part].Value >= usual, Few)
               select $"{list.Name}: the {column.Name} {parts[odd].Key} has {parts[odd].Value} rows, and others {usual}",
            .. from column in list.Columns
               where column.Type == typeof(int) || column.Type == typeof(float) || column.Type == typeof(double) || column.Type == typeof(long)
               where !column.Name.Contains("ID", StringComparison.OrdinalIgnoreCase)
               let values = list.ValuesOf(column.Name)
               let most = values.Where(value => value is > 0 and < int.MaxValue).Distinct().OrderDescending().Take(2).ToList()
               where most.Count == 2 && most[0] >= Leap * most[1] && values.Count(value => value > 0) >= Many && values.Count(value => value == most[0]) == 1
               let odd = values.IndexOf(most[0])
               select $"{list.NameOf(list.Rows[odd])}: its {column.Name} is {most[0]}, and all others have {most[1]} at most",
        ];
    }

    /// <summary>Texts that are called alike but for numbers, and say these.</summary>
    static IEnumerable<string> Texts() =>
        from text in StringTable.Instance.GetTable(LangId.en_US)!
        where Number().IsMatch(text.Key)
        group text by Number().Replace(text.Key, "#") into alike
        let texts = alike.ToList()
        where texts.Count > 2
        from odd in OddOf(texts.Count, row => Number().Matches(texts[row].Key).All(number =>
            number.Value == "1" || Number().Matches(Marks().Replace(texts[row].Value, "")).Any(said => said.Value == number.Value)), Few)
        select $"en_USTable: '{texts[odd].Key}' says '{texts[odd].Value}'";

    /// <summary>The one of many that doesn't keep what all others do; those without an answer have no say.</summary>
    static IEnumerable<int> OddOf(int count, Func<int, bool?> keeps, int few = Many)
    {
        var answers = Enumerable.Range(0, count).Select(row => (Row: row, Keeps: keeps(row))).Where(row => row.Keeps != null).ToList();
        var odd = answers.FindAll(row => row.Keeps == false);
        return answers.Count >= few && odd.Count == 1 ? [odd[0].Row] : [];
    }

    static bool IsSteady(List<double> values) =>
        values.Zip(values.Skip(1)).All(pair => pair.First <= pair.Second) || values.Zip(values.Skip(1)).All(pair => pair.First >= pair.Second);

    [GeneratedRegex(@"\{[^}]*\}|\[[^\]]*\]")] private static partial Regex Marks();

    [GeneratedRegex(@"\d+")] private static partial Regex Number();
}
