using System.Text.RegularExpressions;

namespace Game.Data;

/// <summary>Looks for numbers that name a row that doesn't exist, and for rows that nothing names: one of both has a slip, or a row is lost.</summary>
public sealed class NumberCheck : IContentCheck
{
    public IEnumerable<string> Faults()
    {
        if (!TableList.areWhole)
            return [];
        var laws = TableLaws.all;
        var columns = (from list in TableList.All() from column in list.Columns select (Name: $"{list.Name}.{column.Name}", Numbers: list.NumbersOf(column).ToHashSet()))
            .Concat(from value in Settings() select (value.Name, Numbers: new HashSet<long> { value.Number })).ToList();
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
}
