using System.Diagnostics;

namespace Game.App.Startup;

// ContainerLoader.OnDemand.cs   single tables that the full load leaves out

/// <summary>
/// Reads the tables that the game works with. The files are read on other threads while the title goes on drawing; the tables are
/// built from them in the main thread, a few in each frame.
/// </summary>
public sealed partial class ContainerLoader : MonoSingleton<ContainerLoader>
{
    /// <summary>The longest piece of the build's report that the log gets at once.</summary>
    public const int TABLE_BUILD_LOG_SIZE = 2048;

    public const string ExtensionName = "ffs";

    /// <summary>How long a frame builds before it lets the screen move.</summary>
    static readonly TimeSpan _slice = TimeSpan.FromMilliseconds(60);

    static EarlyTables? _early;
    static bool _hasBegun;

    public delegate void OnLoadDone();

    /// <summary>The files are read, and the build begins.</summary>
    public static event Action? OnXMLTableBuild;

    /// <summary>The folder of the packed tables: what was downloaded, else that of the program itself.</summary>
    [AllowNull]
    public static string TablePath
    {
        get => field ?? (available ? instance.downloaded : null) ?? Path.Combine(Device.contentFolder, "files", "tables");
        set;
    }

    /// <summary>Where the patch put the tables; none before it ran.</summary>
    [Runtime] public string? downloaded { get; set; }

    /// <summary>Opens the table files. The server that gives them out tells it.</summary>
    public static string lastResourceKey { get; private set; } = "";

    /// <summary>All tables are read and built.</summary>
    [Runtime] public bool isLoaded { get; private set; }

    public override bool destroyOnLoad => false;

    public static string GetTablePathName(string filename) => Path.Combine(TablePath, Path.ChangeExtension(filename, ExtensionName));

    /// <summary>Reads and builds all tables at once, with the program's own key. The game does not start on half its data.</summary>
    public static void ReadAll()
    {
        XmlUtil.ParallelDecryptDeserializeAll(TablePath, ExtensionName, UsingFlags.All, File.ReadAllText(Path.Combine(TablePath, "key.txt")).Trim(), out var message);
        XmlUtil.TableBuildAll(message, checkValidity: true);
        RefuseFaults();
    }

    /// <summary>Ends in an exception when a table is damaged.</summary>
    public IEnumerator Load(string resourceKey, Action? onLoadResult = null)
    {
        (isLoaded, lastResourceKey) = (false, resourceKey);
        if (StringTable.Language == LangId.None)
            Configuration.SetLanguage(QuorinsLocale.userLanguage);
        StringTable.ShowErrorStringId = false;

        var early = Interlocked.Exchange(ref _early, null);
        var reading = Task.Run(async () => early != null && await early.Take(TablePath, resourceKey) is { } told ? told : ReadFiles(TablePath, resourceKey));
        while (!reading.IsCompleted)
            yield return null;
        var message = reading.GetAwaiter().GetResult();

        OnXMLTableBuild?.Invoke();
        var begun = Stopwatch.GetTimestamp();
        using (var steps = XmlUtil.TableBuildAllAsync(message, checkValidity: false))
        {
            while (steps.MoveNext())
            {
                if (Stopwatch.GetElapsedTime(begun) < _slice)
                    continue;
                yield return null;
                begun = Stopwatch.GetTimestamp();
            }
        }
        RefuseFaults();
        foreach (var part in Cut($"{message}"))
            Debug.WriteLine(part);

        isLoaded = true;
        onLoadResult?.Invoke();
    }

    /// <summary>Reads the tables that the program brought along, before anybody knows which ones count. Mostly a server gives out the same.</summary>
    public static void ReadEarly()
    {
        if (!GameLoop.isHeadless && !_hasBegun)
            _early = new(Path.Combine(Device.contentFolder, "files", "tables"));
        _hasBegun = true;
    }

    /// <summary>The report in pieces that a log can take.</summary>
    public static IEnumerable<string> Cut(string report) => report.Chunk(TABLE_BUILD_LOG_SIZE).Select(piece => new string(piece));

    public override void OnReset()
    {
        isLoaded = false;
        ForgetSingleTables();
    }

    static StringBuilder ReadFiles(string folder, string resourceKey)
    {
        StringBuilder message;
        if (resourceKey.Length == 0)
            XmlUtil.DeserializeAll(folder, UsingFlags.Client, out message);
        else
            XmlUtil.ParallelDecryptDeserializeAll(folder, ExtensionName, UsingFlags.Client, resourceKey, out message);
        RefuseFaults();
        ReadPlain();
        return message;
    }

    /// <summary>Screens read these later, when it would be too late to tell that one is damaged.</summary>
    static void ReadPlain()
    {
        XmlContainer<GameSceneContainer>.Load(GameSceneTable.XmlFileName);
        XmlContainer<MenuStyleContainer>.Load(MenuStyleTable.XmlFileName);
        XmlContainer<NotificationContainer>.Load(NotificationTable.XmlFileName);
        XmlContainer<PartsContainer>.Load(PartsAsset.FileName);
        XmlContainer<FacialExpressionContainer>.Load("FacialExpressionTable");
    }

    static void RefuseFaults()
    {
        if (XmlUtil.Faults is [var first, ..])
            throw new InvalidDataException(first);
    }

    /// <summary>Tables that are read while the title opens.</summary>
    sealed class EarlyTables
    {
        readonly string _folder, _key;
        readonly Task<StringBuilder> _reading;

        public EarlyTables(string folder)
        {
            (_folder, _key) = (folder, File.ReadAllText(Path.Combine(folder, "key.txt")).Trim());
            _reading = Task.Run(() => ReadFiles(folder, _key));
        }

        /// <summary>The report, if those are wanted; none if others are.</summary>
        public async Task<StringBuilder?> Take(string folder, string resourceKey)
        {
            await ((Task)_reading).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            return _reading.IsCompletedSuccessfully && resourceKey == _key && Directory.EnumerateFiles(folder, $"*.{ExtensionName}").AsParallel().All(IsTheSame) ? _reading.Result : null;
        }

        bool IsTheSame(string file) => new FileInfo(Path.Combine(_folder, Path.GetFileName(file))) is { Exists: true } own
            && own.Length == new FileInfo(file).Length && File.ReadAllBytes(own.FullName).AsSpan().SequenceEqual(File.ReadAllBytes(file));
    }
}
