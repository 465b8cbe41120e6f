using System.Text.RegularExpressions;

namespace Game.Data;

/// <summary>Looks for numbers that name a row that doesn't exist, and for rows that nothing names: one of both has a slip, or a row is lost.</summary>
public sealed partial class NumberCheck : IContentCheck
{
    /// <summary>Smaller numbers meet by chance.</summary>
    const int Large = 1000;

    const double Few = 0.2;

    /// <summary>Things of many kinds, which have their own check.</summary>
    static readonly string[] _mixed =
    [
        "ShopItemTable.Items.ITEM_ID", "BoxTable.BoxDataGroup.ItemID", "RotationProductTable.RotationProduct.ItemID", "GearSelectTable.GearSelectList.ItemID",
        "ItemObtainRouteTable.ItemObtainRoute.ItemID",
    ];

    public IEnumerable<string> Faults()
    {
        if (!TableList.areWhole)
            return [];
        var laws = TableLaws.all;
        var columns = (from list in TableList.All()
                       from column in list.Columns
                       let numbers = list.NumbersOf(column).ToHashSet()
                       select new Column($"{list.Name}.{column.Name}", numbers, Repeats(list, column), numbers.Count == list.Rows.Count))
            .Concat(from value in Settings() select new Column(value.Name, [value.Number], null, true)).ToList();
        var names = TableLaws.RowsOf(laws.names, '~').ToList();
        return
        [
            .. from law in names
               let there = columns.Where(column => law[1].Split(' ').Contains(column.Name)).SelectMany(column => column.Numbers).ToHashSet()
               from column in columns
               where Regex.IsMatch(column.Name, law[0])
               from number in column.Numbers
               where number > 0 && !there.Contains(number)
               select $"{column.Name}: there is no {law[1].Split('.')[^1]} {number}",
            .. from column in columns
               let name = column.Name.Split('.')[^1]
               where name.StartsWith("Set_", StringComparison.Ordinal) && !names.Exists(law => Regex.IsMatch(column.Name, law[0]))
               let there = columns.Where(other => other.Name.EndsWith($".{name[4..]}", StringComparison.Ordinal)).ToList()
               where there.Count > 0
               from number in column.Numbers
               where number > 0 && !there.Exists(other => other.Numbers.Contains(number))
               select $"{column.Name}: there is no {name[4..]} {number}",
            .. Strays(columns),
            .. from column in columns
               where column.Repeats != null
               select $"{column.Repeats}: its {column.Name.Split('.')[^1]} name something twice",
            .. from key in laws.alike
               let holders = columns.Where(column => KeyOf(column.Name) == key).GroupBy(column => column.Name[..column.Name.LastIndexOf('.')])
                   .ToDictionary(rows => rows.Key, rows => rows.SelectMany(column => column.Numbers).Where(number => number > 0).ToHashSet())
               from number in holders.Values.SelectMany(numbers => numbers).Distinct()
               from holder in holders
               where holder.Value.Count > 0 && !holder.Value.Contains(number)
               select $"{holder.Key}: lacks the {key.Split('.')[1]} {number}, which other rows of the table have",
            .. from name in laws.used
               let named = columns.Where(column => column.Name != name).SelectMany(column => column.Numbers).Concat(ByPlace()).ToHashSet()
               from number in columns.Where(column => column.Name == name).SelectMany(column => column.Numbers)
               where !named.Contains(number)
               select $"{name}: nothing leads to {number}",
        ];
    }

    /// <summary>Days, and packages to choose from. Effects can come twice.</summary>
    static string? Repeats(TableList list, TableColumn column) => ListOfChoices().IsMatch(column.Name) ? list.Each().FirstOrDefault(row =>
        row.NumbersOf(column).Where(number => number > 0).ToList() is { Count: > 1 } numbers && numbers.Distinct().Count() < numbers.Count)?.Name : null;

    /// <summary>Where nearly all numbers of a column are those of one other, it names what stands there, and the few that are not lead nowhere.</summary>
    static IEnumerable<string> Strays(List<Column> columns)
    {
        var large = columns.Where(column => NameOfRow().IsMatch(column.Name)).Select(column => column with { Numbers = [.. column.Numbers.Where(number => number >= Large)] })
            .Where(column => column.Numbers.Count > 3).ToList();
        return from column in large.Where(column => !column.IsKey && !_mixed.Contains(column.Name))
               let home = large.Where(other => other.Name != column.Name).MaxBy(other => column.Numbers.Count(other.Numbers.Contains))
               let strays = column.Numbers.Where(number => !home.Numbers.Contains(number)).ToList()
               where strays.Count <= Few * column.Numbers.Count
               from number in strays
               select $"{column.Name}: {number} is nowhere in {home.Name}, as all others are";
    }

    /// <summary>"GachaTable.GachaItemIdx" for the column "GachaTable.GachaPool.GachaItemIdx".</summary>
    static string KeyOf(string column)
    {
        var name = column.Split('.')[^1];
        return $"{column.Split('.')[0]}.{(name.StartsWith("Set_", StringComparison.Ordinal) ? name[4..] : name).TrimEnd("0123456789".ToCharArray()).TrimEnd('_')}";
    }

    /// <summary>Tables of names and values: each name stands for a column of its own.</summary>
    static IEnumerable<(string Name, long Number)> Settings() =>
    [
        .. from value in ConstantTable.Items select ($"ConstantTable.{value.Key}", (long)value.Value),
        .. from value in GameCustomTable.Items.Values
           let number = long.TryParse(value.ItemValue, CultureInfo.InvariantCulture, out var known) ? known : 0
           select ($"GameCustomTable.{value.ItemKey}", number),
    ];

    /// <summary>Packages of a boss: the rules count them from his number on.</summary>
    static IEnumerable<long> ByPlace() =>
        from boss in BossBattleTable.Instance.GetBossBattleListDataDict().Keys
        from package in BossBattleGifts.StepsOf(boss).Select(step => step.RewardPackageID).Concat(BossBattleGifts.RanksOf(boss).Select(rank => rank.RewardPackageID))
        select (long)package;

    [GeneratedRegex("Day$|RewardID$")] private static partial Regex ListOfChoices();

    [GeneratedRegex("I[Dd]s?(List)?(_?[0-9])?$")] private static partial Regex NameOfRow();

    sealed record Column(string Name, HashSet<long> Numbers, string? Repeats, bool IsKey);
}
