namespace Game.App.Startup;

public sealed partial class ContainerLoader
{
    readonly Dictionary<IDataTable, CustomTableLoader> loadings = [];

    /// <summary>A single table is being read, which takes its real time.</summary>
    public bool isReading => loadings.Values.Any(loading => !loading.Done);

    /// <summary>Loads one table. Whoever asks for one that is on its way hears of the same end.</summary>
    public void Load(IDataTable table, OnLoadDone? callback)
    {
        if (loadings.TryGetValue(table, out var loading))
        {
            loading.onDone += callback;
            return;
        }

        loading = new(table, GetTablePathName(table.XmlFileName), lastResourceKey);
        loading.onDone += callback;
        loadings[table] = loading;
        StartRoutine(Follow(loading));
    }

    IEnumerator Follow(CustomTableLoader loading)
    {
        while (!loading.Done)
            yield return null;

        loadings.Remove(loading.Table);
        if (loading.Error is { } fault)
        {
            Log.Error($"{loading.Table.XmlFileName} can't be loaded", fault);
            Prompts.current.ShowSystemError("SYSTEM_POPUP_TITLE_WARNING", "ZR_LOADING_CONTAINERLOADER_FAIL", restart: true);
            yield break;
        }
        loading.Tell();
    }

    /// <summary>Loads that still run end unheard.</summary>
    void ForgetSingleTables()
    {
        StopRoutines();
        loadings.Clear();
    }

    /// <summary>One table on a thread of its own. It must not be read before the end is told.</summary>
    sealed class CustomTableLoader
    {
        readonly Task _work;

        public CustomTableLoader(IDataTable table, string filePathName, string resourceKey)
        {
            Table = table;
            _work = Task.Run(() => Read(table, filePathName, resourceKey));
        }

        public event OnLoadDone? onDone;

        public IDataTable Table { get; }

        public bool Done => _work.IsCompleted;

        public Exception? Error => _work.Exception?.InnerException;

        public void Tell() => onDone?.Invoke();

        static void Read(IDataTable table, string filePathName, string resourceKey)
        {
            var container = resourceKey.Length == 0
                ? XmlUtil.Deserialize(table.Container, Path.ChangeExtension(filePathName, "xml"))
                : XmlUtil.DecryptDeserialize(table.Container, filePathName, resourceKey) ?? throw new InvalidDataException($"{table.XmlFileName} does not fit");
            var message = new StringBuilder();
            if (!table.Build(message, container, checkValidity: false))
                throw new InvalidDataException($"{message}");
        }
    }
}
