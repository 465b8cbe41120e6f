using System.Globalization;

namespace Career;

/// <summary>The milestones of a career beside the plan. Each figure has limits within which players have fun.</summary>
sealed class Report(int pace)
{
    /// <summary>The plan's table of milestones, for those who play 40 minutes a day.</summary>
    static readonly (int day, int matches, int level, int opponents, int points, int strength)[] _plan =
        [(1, 8, 4, 5, 40, 5), (3, 26, 7, 9, 420, 11), (7, 62, 11, 14, 1000, 24), (30, 269, 24, 24, 2450, 57), (90, 809, 46, 34, 4800, 110)];

    static readonly (int day, int least, int most)[] _levels = [(1, 3, 5), (7, 9, 13), (30, 20, 28), (90, 40, 54)];

    readonly List<Day> _days = [];

    public bool IsWithinLimits { get; private set; } = true;

    public void Add(Day day) => _days.Add(day);

    public void Print()
    {
        Line($"{"after",-8} {"matches",9} {"won",5} {"level",7} {"arcade",8} {"points",12} {"strength",10}  level, gear, gym, clothes, chips");
        foreach (var (day, matches, level, opponents, points, strength) in _plan.Where(plan => plan.day <= _days.Count))
        {
            var (now, until) = (_days[day - 1], _days.Take(day).ToList());
            var (fought, won, beaten, strong) = (until.Sum(d => d.Matches), until.Sum(d => d.Won), until.Sum(d => d.Opponents), now.Strength.Total);
            var share = Percent(won, fought);
            var sources = string.Join(", ", now.Strength.Sources.Values.Select(value => $"{Percent(value, strong)} %"));
            Line($"{$"day {day}",-8} {fought,4}/{matches,-4} {share,4}% {now.Level,3}/{level,-3} {beaten,4}/{opponents,-3} {now.StarPoints,6}/{points,-5} {strong,5:0}/{strength,-4}  {sources}");
        }

        Line($"\nwon in the first week: {Won(_days.Take(7))}");
        if (_days.Count > 7)
            Line($"and after it: {Won(_days.Skip(7))}");

        Line($"\nheld alone at night, and gold that went: {string.Join(" ", _days.Select(day => $"{day.Night.Won}/{day.Night.Bouts}{(day.Night.Gold > 0 ? $" (-{day.Night.Gold})" : "")}"))}");

        Line($"\nplace in the group of the week, and star points, each evening: {string.Join(" ", _days.Select(day => $"{day.Place} ({day.StarPoints})"))}");

        Line($"\nlevels of the training pass and of the season pass, each evening: {string.Join(" ", _days.Select(day => $"{day.Passes.training}/{day.Passes.season}"))}");

        var last = _days[^1];
        PrintMoney("gold", money => money.gold);
        PrintMoney("diamonds", money => money.diamonds);
        Line($"\nin hand: {last.Gold:n0} gold, {last.Diamonds:n0} diamonds; boxers: {last.Boxers}\n");

        foreach (var (day, least, most) in _levels.Where(row => row.day <= _days.Count && (pace == 40 || row.day > 1)))
            Check($"level after day {day}", _days[day - 1].Level, least, most);
        if (_days.Count >= 7)
            Check("bouts won in the first week, %", Percent(_days.Take(7).Sum(d => d.Won), _days.Take(7).Sum(d => d.Matches)), 65, 82);

        // Players win 60 to 70, and luck alone moves one of them by some.
        if (_days.Count >= 14)
            Check("bouts won after it, %", Percent(_days.Skip(7).Sum(d => d.Won), _days.Skip(7).Sum(d => d.Matches)), 60, 74);
        if (_days.Count >= 7)
            Check("greatest share of one source of strength, %", last.Strength.Sources.Values.Max(value => Percent(value, last.Strength.Total)), 0, 55);
        Check("sessions in which nothing grew, %", Percent(_days.Count(d => !d.HasGrown), _days.Count), 0, 2);
        Check("days until the next arcade opponent, first month", LongestWait(), 0, 5);
        if (_days.Count >= 30)
        {
            Check("gold in hand, in days of income", last.Gold / (double)CommonLogicFunc.GetGoldOfDay(last.Level), 0, 2);
            Check("greatest source of gold, %", GreatestShare(money => money.gold), 0, 45);
            Check("greatest sink of gold, %", GreatestShare(money => -money.gold), 0, 45);

            // The first one brings more, the longer it is.
            Check("diamonds a day, from the second on", _days.Skip(1).Sum(d => d.Money.ByPath.Values.Sum(money => Math.Max(0, money.diamonds))) / (_days.Count - 1.0), 35, 60);
        }
        Check("minutes stopped by energy on the first day", _days[0].Stopped, 0, 0);
    }

    /// <summary>By kind of match.</summary>
    static string Won(IEnumerable<Day> days) => string.Join(", ", days.SelectMany(day => day.Fought).GroupBy(entry => entry.Key, entry => entry.Value)
        .Select(kind => $"{kind.Key} {Percent(kind.Sum(fought => fought.won), kind.Sum(fought => fought.matches))} % of {kind.Sum(fought => fought.matches)}"));

    /// <summary>Long waits are rare: one in twenty may be longer.</summary>
    int LongestWait()
    {
        var beaten = _days.Take(30).Where(day => day.Opponents > 0).Select(day => day.Number).ToList();
        var waits = beaten.Zip(beaten.Skip(1), (one, next) => next - one).Order().ToList();
        return waits.Count == 0 ? 0 : waits[(int)(0.95 * (waits.Count - 1))];
    }

    IEnumerable<(string path, long amount)> Sum(Func<(long gold, long diamonds), long> of) => _days.SelectMany(day => day.Money.ByPath)
        .GroupBy(entry => entry.Key, (path, entries) => (path, entries.Sum(entry => of(entry.Value)))).OrderByDescending(entry => Math.Abs(entry.Item2));

    double GreatestShare(Func<(long gold, long diamonds), long> of)
    {
        var all = Sum(of).Where(entry => entry.amount > 0).ToList();
        return all.Count == 0 ? 0 : Percent(all[0].amount, all.Sum(entry => entry.amount));
    }

    void PrintMoney(string what, Func<(long gold, long diamonds), long> of)
    {
        Line($"\n{what}");
        foreach (var (path, amount) in Sum(of).Where(entry => entry.amount != 0))
            Line($"{amount,12:n0}  {path}");
    }

    void Check(string what, double value, double least, double most)
    {
        var isFine = value >= least && value <= most;
        IsWithinLimits &= isFine;
        Line($"{what,-52} {value,6:0.#}   {least:0} to {most:0}{(isFine ? "" : "   <-- outside")}");
    }

    static double Percent(double part, double whole) => whole > 0 ? Math.Round(100 * part / whole) : 0;

    static void Line(FormattableString text) => Console.WriteLine(text.ToString(CultureInfo.InvariantCulture));
}
