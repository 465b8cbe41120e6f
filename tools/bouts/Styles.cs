namespace Bouts;

/// <summary>The players of a table, whose fingers follow a rule: see <see cref="Fingers.Of"/>.</summary>
sealed class Styles
{
    const string Readers = "reader:250:15,reader:200:5";

    const int Width = 16;

    /// <summary>Names that stand for several.</summary>
    static readonly Dictionary<string, string> _groups = new()
    {
        ["readers"] = Readers,
        ["all"] = $"{Readers},jab,hook,upper,two,random,guard,dodge",
        ["habits"] = "jab,hook,upper,two,random,guard,dodge,turn:JU,turn:JHU,turn:JJH,turn:HE,wait:HJ,lead:HJ,late:H,into:U,reader:250:15",
        ["losers"] = "jab,hook,upper,two,random,guard,dodge,into:HHU,wait:J,turn:JH,reader:500:60,reader:350:30",
    };

    readonly int _width;

    /// <param name="names">With commas between them.</param>
    public Styles(string names)
    {
        All = [.. names.Split(',').SelectMany(name => _groups.GetValueOrDefault(name, name).Split(',')).Distinct()];
        _width = All.Max(style => Math.Max(Width, style.Length + 1));
        try
        {
            All.ForEach(static style => Fingers.Of(style, 1));
        }
        catch (ArgumentException unknown)
        {
            throw new WrongOrder(unknown.Message);
        }
    }

    /// <summary>In the order in which they were named, each once.</summary>
    public List<string> All { get; }

    /// <summary>Somebody alone also gets a table of his moves.</summary>
    public bool IsOne => All.Count == 1;

    /// <summary>The first cell of a row, or of its heading.</summary>
    public string Cell(string text) => text.PadRight(_width);
}
